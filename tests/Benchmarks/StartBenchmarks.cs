using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Desktop;
using Engine;
using Modules;

namespace Benchmarks;

/// <summary>From the start of the program to the first picture of the street: less than 2 seconds and 300 MB.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 5, warmupCount: 0, iterationCount: 1)]
public class StartBenchmarks
{
    [Benchmark]
    public void ToTheFirstPicture()
    {
        GameModule.LoadAll();
        using var graphics = new GraphicsContext("start", 720, 1280, offscreen: true);
        using var window = new GameWindow(new World(ContentIndex.Locate()), graphics);
        window.World.Scenes.Load("BootScene");
        while (window.World.FindAny<LoginScene.LoginUIForm>() == null)
            window.World.Tick();

        window.Draw();
        graphics.Present();
        graphics.Finish();
        Console.WriteLine($"// {Process.GetCurrentProcess().PeakWorkingSet64 / 1_000_000} MB");
    }
}

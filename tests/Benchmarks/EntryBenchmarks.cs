/*
 * Times scene changes in a fresh process, without warm-up, so that first-time loading counts.
 * OpenTheStreet starts the game with network and guide off and leaves off in LoginScene, where
 * both benchmarks begin. Each change goes through Visit, which loads the scene, lets it run and
 * draws some of it.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Desktop;
using Engine;
using Gloabal;
using Modules;
using QVFW;
using Log = Engine.Log;

namespace Benchmarks;

/// <summary>From the street into the hub: less than 2 seconds. Ten times through all scenes and back: less than 400 MB.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 3, warmupCount: 0, iterationCount: 1)]
public class EntryBenchmarks
{
    private const string Hub = "Davo3V";
    private const int Rounds = 10;

    private GraphicsContext graphics = null!;
    private GameWindow window = null!;

    private World World => window.World;

    [GlobalSetup]
    public void OpenTheStreet()
    {
        GameModule.LoadAll();
        graphics = new GraphicsContext("entry", 720, 1280, offscreen: true);
        window = new GameWindow(new World(ContentIndex.Locate(), new ManualClock()), graphics);
        Log.Level = LogLevel.Error;
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        SysConfig.NetOn = false;
        SysConfig.GuideOn = false;
        Regular.Load();
        Visit("LoginScene");
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    /// <summary>
    /// Only the first call in a process comes from LoginScene. Another would load the hub from the
    /// hub.
    /// </summary>
    [Benchmark]
    public void IntoTheHub() => Visit(Hub);

    [Benchmark]
    public void ThroughAllScenes()
    {
        // The hub is left out because it follows each of the others. With 3 other scenes, ten
        // rounds make 60 visits.
        string[] scenes = [.. World.Content.All(ContentKind.Scene).Where(scene => scene != Hub)];
        for (int round = 0; round < Rounds; round++)
        {
            foreach (string scene in scenes)
            {
                Visit(scene);
                Visit(Hub);
            }
        }

        Console.WriteLine($"// {Process.GetCurrentProcess().WorkingSet64 / 1_000_000} MB after {Rounds} times {scenes.Length + 1} scenes");
    }

    private void Visit(string scene)
    {
        World.Scenes.LoadNow(scene);
        for (int tick = 0; tick < 30; tick++)
        {
            World.Tick();
            // Draws at ticks 0, 10 and 20, so a visit has three pictures, the first right after
            // loading.
            if (tick % 10 != 0)
                continue;

            window.Draw();
            graphics.Present();
        }

        graphics.Finish();
    }
}

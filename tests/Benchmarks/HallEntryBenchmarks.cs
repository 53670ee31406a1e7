using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Desktop;
using Engine;
using LocalServer;
using Modules;

namespace Benchmarks;

/// <summary>
/// From the start of the program into the hall's house, for a player who taps as soon
/// as they can: less than 3 seconds. No picture on the way may take longer than 100 ms.
/// </summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 3, warmupCount: 0, iterationCount: 1)]
public class HallEntryBenchmarks
{
    // Taps that come sooner after a new screen are dropped.
    private const double Reaction = 0.35;

    [Benchmark]
    public void IntoTheHouse()
    {
        GameModule.LoadAll();
        using var graphics = new GraphicsContext("hall", 720, 1280, offscreen: true);
        var content = ContentIndex.Locate();
        var clock = new SystemClock();
        var files = new MemoryPlayerFiles();
        var platform = new PlatformServices(files, new Device(files) { Channel = "PC" })
        {
            Network = new GameServer(content, files, clock)
        };
        using var window = new GameWindow(new World(content, clock) { Platform = platform }, graphics);
        var world = window.World;
        world.Scenes.Load("HallStartScene");
        long start = Stopwatch.GetTimestamp(), last = start, shown = 0;
        double longest = 0;
        string where = "";
        while (world.Scenes.Active?.Name != "ZodiziHouseScene" || world.Find("LoaderCanvas") is { Active: true })
        {
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            if (!window.PassTime(passed))
                continue;

            window.Draw();
            graphics.Present();
            graphics.Finish();
            double took = Stopwatch.GetElapsedTime(now).TotalMilliseconds;

            if (shown == 0)
            {
                // The first pictures belong to the start of the program.
                if (world.Find("btnGuestLogin") != null)
                    shown = Stopwatch.GetTimestamp();

                continue;
            }

            if (took > longest)
            {
                longest = took;
                where = world.Scenes.Active!.Name;
            }

            if (Stopwatch.GetElapsedTime(shown).TotalSeconds < Reaction || world.Find("LoaderCanvas") is { Active: true })
                continue;

            world.Find("btnGuestLogin")?.Get<Button>()!.Clicked.Call();
            shown = Stopwatch.GetTimestamp();
        }

        Console.WriteLine($"// the longest picture: {longest:0} ms, in {where}");
    }
}

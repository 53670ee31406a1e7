/*
 * Measures a mini-game opened over the hub, by its tick alone and by a tick with a picture drawn
 * offscreen. The base class opens the game, visits it fifty times while printing the memory in
 * use, and leaves it open for the benchmarks. A derived class names the scene, brings it to its
 * heavy moment in Prepare and holds it there in KeepBusy, which runs before each measured tick.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using Gallery;
using MiniGames;
using PinBallScene;

namespace Benchmarks;

/// <summary>
/// A mini-game's heaviest moment at 720 x 1280: a tick must stay under 4 ms, a picture under 16.7, the opening under 500.
/// </summary>
[MemoryDiagnoser]
public abstract class DrawnGameBenchmarks(string sceneName)
{
    private readonly HubBenchmarks hub = new();

    private GraphicsContext graphics = null!;
    private GameWindow window = null!;

    [GlobalSetup]
    public void Open()
    {
        hub.Open();
        long start = Stopwatch.GetTimestamp();
        Enter();
        Console.WriteLine($"// First opening: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

        // The game is open at the start of each round and opened again at its end, so Prepare
        // finds a fresh one each time, also after the loop.
        for (int visit = 1; visit <= 50; visit++)
        {
            Prepare();
            GameForm.Leave();
            World.Current.Tick();
            // Passing true waits for a collection first, so the two figures show what is still
            // held: growth from 5 to 50 hints at visits that are not let go.
            if (visit is 5 or 50)
                Console.WriteLine($"// Memory after {visit} visits: {GC.GetTotalMemory(true) >> 10} KB");

            Enter();
        }

        Prepare();
        graphics = new GraphicsContext(sceneName, 720, 1280, offscreen: true);
        window = new GameWindow(World.Current, graphics);
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Benchmark]
    public void Tick()
    {
        KeepBusy();
        World.Current.Tick();
    }

    [Benchmark]
    public void Picture()
    {
        Tick();
        window.Draw();
        // Waits for the drawing to be done, so that it counts in the measured time.
        graphics.Finish();
    }

    protected abstract void Prepare();

    protected abstract void KeepBusy();

    private void Enter()
    {
        ArcadeSamples.Play(sceneName);
        World.Current.Tick();
    }
}

/// <summary>The fullest map, with a rival that never stops trying shots.</summary>
public class PinBallBenchmarks() : DrawnGameBenchmarks("PinBallScene")
{
    protected override void Prepare()
    {
        World.Current.Advance(1.1);
        PinBallSamples.Map(30);
    }

    protected override void KeepBusy()
    {
        var duel = GameMgr.Instance;
        // Set back before each tick, so that the duel does not move on to another state between
        // measurements.
        duel.curState = GameState.Wait;
        if (World.Current.Time.Ticks % 20 == 0)
            duel.SimulationProcess(duel.AiBallArray[3], AILevel.Max);
    }
}

/// <summary>Fifteen eggs that never come to rest.</summary>
public class CatchDollBenchmarks() : DrawnGameBenchmarks("CatchDollScene")
{
    protected override void Prepare() => World.Current.Advance(2);

    /// <summary>
    /// Given anew before each tick, as the physics may have slowed the eggs since the last one.
    /// </summary>
    protected override void KeepBusy() =>
        CatchDollScene.CatchDollSceneMain.Instance.eggsPool.ForEach(egg => egg.Get<Body2D>()!.Spin = 200);
}

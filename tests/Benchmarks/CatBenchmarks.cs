using BenchmarkDotNet.Attributes;
using Engine;
using Gallery;
using Gloabal;
using Modules;
using QVFW;
using Log = Engine.Log;

namespace Benchmarks;

/// <summary>The hub with 27 cats, 50 toys and every seat taken: a tick is to stay under 0.5 ms.</summary>
[MemoryDiagnoser]
public class CatBenchmarks
{
    private World world = null!;

    [GlobalSetup]
    public void Open() => world = OpenFullHub();

    [GlobalCleanup]
    public void End() => world.Dispose();

    [IterationSetup]
    public void Refill() => HubCatSamples.FillSeats();

    /// <summary>Half a minute at a time, so that it holds the events too.</summary>
    [Benchmark(OperationsPerInvoke = 1800)]
    public void Tick() => world.Advance(30);

    internal static World OpenFullHub()
    {
        GameModule.LoadAll();
        var world = new World(ContentIndex.Locate(), new ManualClock());
        Log.Level = LogLevel.Error;
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        SysConfig.NetOn = false;
        SysConfig.GuideOn = false;
        Regular.Load();
        CafePlayer.Furnish(1);
        CafePlayer.Invite();
        HubCatSamples.Adopt();
        world.Scenes.LoadNow("Davo3V");
        world.Advance(5);
        UIManager.GetInstance().DestroyAllDialog();
        HubCatSamples.CallAll();
        HubCatSamples.FillSeats();
        world.Advance(30);
        return world;
    }
}

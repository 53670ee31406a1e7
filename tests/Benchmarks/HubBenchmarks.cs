using BenchmarkDotNet.Attributes;
using Engine;
using Gloabal;
using Modules;
using QVFW;
using Log = Engine.Log;

namespace Benchmarks;

/// <summary>
/// The hub without guests: a tick at rest takes 2 µs and no memory but for the texts that count seconds; a hundred of a drag take 15 ms.
/// </summary>
[MemoryDiagnoser]
public class HubBenchmarks
{
    private World world = null!;
    private float way;

    [GlobalSetup]
    public void Open()
    {
        GameModule.LoadAll();
        world = new World(ContentIndex.Locate(), new ManualClock());
        Log.Level = LogLevel.Error;
        Facade.GetInstance().SendDisposableCommand<StartupCommand>();
        SysConfig.NetOn = false;
        SysConfig.GuideOn = false;
        Regular.Load();
        world.Scenes.LoadNow("Davo3V");
        UIManager.GetInstance().DestroyAllDialog();
        world.Advance(5);
        UIManager.GetInstance().DestroyAllDialog();
        world.Tick();
    }

    [GlobalCleanup]
    public void End() => world.Dispose();

    [Benchmark]
    public void Rest() => world.Tick();

    [IterationSetup(Target = nameof(Drag))]
    public void Press()
    {
        world.Input.Press(540, 900);
        world.Tick();
    }

    [Benchmark]
    public void Drag()
    {
        for (int i = 0; i < 100; i++)
        {
            way = (way + 7) % 400;
            world.Input.Move(340 + way, 900);
            world.Tick();
        }
    }
}

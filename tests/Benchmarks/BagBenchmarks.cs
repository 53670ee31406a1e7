using BenchmarkDotNet.Attributes;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Log = Engine.Log;

namespace Benchmarks;

/// <summary>
/// Changes of a well-filled bag, each with its saves: less than 2 ms, of
/// which the disk takes all but a twentieth. A busy disk takes longer.
/// </summary>
[MemoryDiagnoser]
public class BagBenchmarks
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private World world = null!;
    private Buyer buyer = null!;

    [Params(false, true)]
    public bool IsProtected { get; set; }

    /// <summary>Without the disk there is only our own work.</summary>
    [Params(false, true)]
    public bool IsOnDisk { get; set; }

    [GlobalSetup]
    public void FillBag()
    {
        world = new World(ContentIndex.Locate())
        {
            Platform = new PlatformServices(IsOnDisk ? new DiskPlayerFiles(folder) : new MemoryPlayerFiles())
        };
        SysConfig.EnableEncrypt = IsProtected;
        Log.Level = LogLevel.Error;
        Logon.LoadPresetResource();
        Logon.LoadResource();
        new CreateDummyCommand().Execute(new LogicCommand(""));
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, int.MaxValue);
        buyer = new SceneObject("buyer").Add<Buyer>();
    }

    [GlobalCleanup]
    public void End()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    [Benchmark]
    public void OneKind() => Run(bag => bag.AddCount(GoodsBigType.Snacks, "1"));

    /// <summary>Money, the count of what was spent, and the goods.</summary>
    [Benchmark]
    public void APurchase() => Run(bag =>
    {
        bag.UpdateMoney(MoneyType.Diamond, -1);
        bag.AddCount(GoodsBigType.Snacks, "1");
    });

    private void Run(Action<BagProxy> change)
    {
        buyer.Change = change;
        world.Tick();
    }

    private sealed class Buyer : Component
    {
        [NotASetting]
        public Action<BagProxy>? Change { get; set; }

        protected override void Tick() => Change?.Invoke(ProxyCollection.bagProxy);
    }
}

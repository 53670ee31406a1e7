using BenchmarkDotNet.Attributes;
using Engine;
using Gloabal;
using KVX.Rule;
using Log = Engine.Log;
using Task = KVX.Rule.Task;

namespace Benchmarks;

/// <summary>
/// Every red dot of the hub, worked out anew for a rich player: less than 1 ms, and no memory unless something was saved.
/// </summary>
[MemoryDiagnoser]
public class RedDotBenchmarks
{
    private World world = null!;

    [GlobalSetup]
    public void SignIn()
    {
        world = new World(ContentIndex.Locate());
        Log.Level = LogLevel.Error;
        Logon.LoadPresetResource();
        Logon.LoadResource();
        new CreateDummyCommand().Execute(new LogicCommand(""));
        ProxyCollection.playerProxy.UpdateShopLevel(30);
        Task.UnlockShopTask();
    }

    [GlobalCleanup]
    public void End() => world.Dispose();

    [Benchmark]
    public bool NothingChanged()
    {
        bool isAny = false;
        for (var place = RedDot.DesktopPlace.ShopInfo; place < RedDot.DesktopPlace.Email; place++)
        {
            isAny |= RedDot.CheckReddot(place);
        }

        return isAny | RedDot.GetBoxReddot() | RedDot.GetCardReddot() | RedDot.GetRMBShopReddot() | RedDot.IsMainUIReddotShow();
    }

    /// <summary>With a save in between, after which the tasks are looked at again.</summary>
    [Benchmark]
    public bool AfterASave()
    {
        ProxyCollection.taskProxy.Save();
        return NothingChanged();
    }
}

using Gloabal;
using QVFW;
using static CatchDollScene.ProConst.ConstValue;
using static CatchDollScene.ProConst.NotifyType;

namespace CatchDollScene;

/// <summary>The rules of the houses and the pool. It announces changes to the form and leaves saving to its callers.</summary>
public sealed partial class CatchDollDataProxy() : BaseDataProxy(NAME, new CatchDollData())
{
    public new const string NAME = nameof(CatchDollDataProxy);

    private const int SecondsPerCollection = 45;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static CatchDollDataProxy Current => (CatchDollDataProxy)Facade.GetInstance().RetrieveProxy(NAME)!;

    public CatchDollData CatchDoll_Data => (CatchDollData)Data!;

    /// <summary>Draws one of an egg's rewards, but no collection that the player has. Null when nothing is left.</summary>
    public static EggReward? GetRandomEggReward(string? rewards)
    {
        var open = EggReward.ParseAll(rewards)
            .Where(reward => reward.goodBigType != GoodsBigType.Collections || Bag.GetCount(reward.goodBigType, $"{reward.id}") == 0);
        return CatchDollEggsDataProxy.Draw([.. open], reward => reward.PR);
    }

    public void CatchDollShowMainUIData(CatchDollData record)
    {
        Data = record;
        Announce(COMMAND_ShowUI);
    }

    public CatchEggHouseInfo? GetEggByHouseID(int id) => CatchDoll_Data.eggHouseInfo.Find(house => house.houseID == id);

    /// <summary>The house that takes the next egg.</summary>
    public CatchEggHouseInfo? FreeHouse =>
        CatchDoll_Data.eggHouseInfo.Find(house => house is { bLock: false, eggTypeID: CatchEggHouseInfo.NoEgg });

    public CatchDollEgg? GetEggByUUID(string uuid) => CatchDoll_Data.eggPoolInfo.Find(egg => egg.uuidn == uuid);

    /// <summary>Moves an egg into the first free house. The more the player has collected, the longer it takes to open.</summary>
    public bool HouseEgg(string uuid)
    {
        if (FreeHouse is not { } house || GetEggByUUID(uuid) is not { } egg)
            return false;

        int collections = Bag.GetCollectionsCount();
        Log.Info("NowCollectionsCount:" + collections);
        int basetime = CatchDollEggsDataProxy.Current.GetEggByTypeID($"{egg.eggTypeID}")!.basetime;
        house.eggTypeID = egg.eggTypeID;
        house.openTime = KVX.Rule.Time.current + (SecondsPerCollection * collections) + basetime;
        CatchDoll_Data.eggPoolInfo.Remove(egg);
        return true;
    }

    public void ShowCatch() => Announce(COMMAND_CatchAnEgg);

    public void OpenEgg(int id) => GetEggByHouseID(id)?.Empty();

    public void SpeedUpOpenEgg(int id) => GetEggByHouseID(id)?.openTime = 0;

    public void UnLockAnEggHouse(int id)
    {
        GetEggByHouseID(id)?.bLock = false;
        Announce(COMMAND_UnLockResult);
    }

    /// <summary>Seconds until the next pool; the whole period when the clock is outside of it.</summary>
    public long GetResetTime() =>
        CatchDoll_Data.lastResetTime + Time_ResetEggspool - KVX.Rule.Time.current is >= 1 and < Time_ResetEggspool and var left
            ? left
            : Time_ResetEggspool;

    public void ResetEggspool() => Announce(COMMAND_ResetEggspool);

    public void UpdateResetEggspoolData(List<CatchDollEgg> pool, long time)
    {
        CatchDoll_Data.eggPoolInfo = pool;
        CatchDoll_Data.lastResetTime = time;
        ResetEggspool();
    }

    private void Announce(string type) => SendNotification(ProConst.Notify.COMMAND_ShowMainUI, Data, type);
}

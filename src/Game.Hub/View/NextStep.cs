using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using LevelScene;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// Finds what the panel of the tasks names while only gold is missing for the shop's next level. It names each deed once before any comes
/// again, so that whoever follows it has a varied evening: first what lies ready, then what brings most gold, then tickets and hearts
/// that were saved up for nothing, then a level, the stall and a cat.
/// </summary>
internal sealed class NextStep
{
    private static readonly PerWorld<List<Deed>> done = new(() => []);

    private readonly Lazy<LevelSourceInfo?> nextLevel = new(FindNextLevel);

    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static long Hearts => Bag.GetMoney(MoneyType.Heart);

    /// <summary>The player does this now, whether the panel has led there or not.</summary>
    public static void Note(Deed deed)
    {
        done.Value.Remove(deed);
        done.Value.Add(deed);
    }

    public GoldWay Find()
    {
        ForgetCollected();
        if (FindNew() is { } way)
            return way;

        // All was named. Only the last deed would be tiresome right now.
        done.Value.RemoveRange(0, Math.Max(0, done.Value.Count - 1));
        return FindNew() ?? GoldWay.Guests;
    }

    /// <summary>Where all gold was collected, the next that comes is news.</summary>
    private static void ForgetCollected()
    {
        var open = GoldWay.ListOpen().Select(way => way.Deed).ToList();
        done.Value.RemoveAll(deed => GoldWay.IsReady(deed) && !open.Contains(deed));
    }

    private GoldWay? FindNew() => GoldWay.ListOpen().Concat(ListPastimes()).FirstOrDefault(way => !done.Value.Contains(way.Deed));

    private IEnumerable<GoldWay> ListPastimes()
    {
        if (Awaited.HasLorryBack)
            yield return new GoldWay(Deed.Lorries, "小货车等着卸货", RedirectionType.Purchase);

        // With so many plays at once, gold is nearly always among the prizes.
        long tickets = Bag.GetMoney(MoneyType.LotteryTicket);
        if (tickets >= FruitMachineOpenFiveCommand.Draws && ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LuckyWheel)
            && FruitMachineRule.HasDrawsLeft)
            yield return new GoldWay(Deed.Wheel, $"{tickets}张摇奖券还没用", RedirectionType.DestinyBox);

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Customer) && CanRaiseRegulars())
            yield return new GoldWay(Deed.Regulars, $"{Calculate.TextOfGiven(Hearts)}爱心能送给常客", RedirectionType.Customer);

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Level) && nextLevel.Value is { } level
            && SceneNews.CountPower() >= level.userPower)
            yield return new GoldWay(Deed.Level, $"下一关“{level.smallLevelName}”", RedirectionType.Level);

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch))
            yield return new GoldWay(Deed.Stall, "去争个好摊位", RedirectionType.StallMatch);

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign) && FindLineOfDay() is { } line)
            yield return new GoldWay(Deed.DailyTasks, line, RedirectionType.DailyTask);

        if (World.Current.FindAny<CatCyc3D>() is { HasSpeaker: true })
            yield return new GoldWay(Deed.Cat, "有只猫想跟你说话", RedirectionType.HouseYard, RedirectInfo.SpeakingCat);

        yield return GoldWay.Guests;
    }

    private static string? FindLineOfDay()
    {
        var tasks = Task.GetDailyTask();
        return tasks.Exists(task => task.state == TaskState.Completed) ? "每日任务有奖励没领"
            : tasks.Exists(task => task.state == TaskState.None) ? "今天还有任务没做"
            : null;
    }

    /// <summary>The level that comes next on the map that was played last. Null while its chapter is closed, or when all are won.</summary>
    private static LevelSourceInfo? FindNextLevel()
    {
        int map = ProxyCollection.GetFacade().InstanceProxy<MapLevelDataArchiveProxy>().GetLastPlayMap();
        int chapter = Math.Max(1, MapLevelDataArchiveProxy.GetNewestBigLv(map));
        var row = new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null).GetBigLevelInfo(map, chapter);
        if (row == null || row.unlockLevel > ShopUnlock.Level || row.unlockIndex > Calculate.GetShopScore())
            return null;

        var results = LevelDataArchiveProxy.LoadArchive(map, chapter)?.levelList ?? [];
        return new LevelSourceDataProxy(LevelSourceDataProxy.NAME, null).GetSmallLevelSourceList(map, chapter).datas
            .Find(level => !results.Exists(result => result.smallLevel == level.smallLevel && result.finishState == FinishLevelState.Win));
    }

    /// <summary>Whether the hearts are enough to make a regular's tip and thanks grow so much that the way is worth it.</summary>
    private static bool CanRaiseRegulars()
    {
        const int LevelsWorthTheWay = 4;
        var levels = Facade.GetInstance().InstanceProxy<CustomerLevelSourceDataProxy>();
        return Bag.data.ownedCustomer.datas
            .Exists(guest => guest.level + LevelsWorthTheWay <= ShopUnlock.Level && PriceOf(guest) <= Hearts);

        long PriceOf(CustomerOwnedInfo guest) =>
            Enumerable.Range(guest.level, LevelsWorthTheWay).Sum(level => levels.GetLevelDataById(level).heart) - guest.likable;
    }
}

/// <summary>What the panel of the tasks can name while only gold is missing for the shop's next level.</summary>
internal enum Deed
{
    TakePayment, DoneTasks, CoffeeCoins, ColdCoins, DailyTasks, Takeout, Stall, Lorries, Wheel, Regulars, Level, Cat, HelpStaff,
}

using Gloabal;
using KVX.Rule;
using LevelScene;
using PurchaseScene;

namespace Davo3VScene;

/// <summary>What waits for the player in the shop and its yard, as a cat tells it when they come and when they leave.</summary>
internal static class Awaited
{
    /// <summary>The one that came with the shop, and likes to talk.</summary>
    private const string FirstCat = "2";

    private static List<OwnedTakeoutInfo> Orders => ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.goodsList;

    private static IEnumerable<PurchaseTimeInfo> Lorries =>
        PurchaseDataArchiveProxy.Instance.Purchase_DataArchive.purchaseTimeInfoList.Where(route => route.cardId.Length > 0);

    public static bool HasLorryBack => Lorries.Any(IsBack);

    private static bool HasCalendar
    {
        get
        {
            var calendar = ProxyCollection.GetFacade().InstanceProxy<OwnedSignInDataProxy>().data;
            return calendar.loginTimestamp.Length > 0 && calendar.statusList.LastOrDefault(1) == 0;
        }
    }

    /// <summary>What has come while the player was away.</summary>
    public static IEnumerable<string> ListNews()
    {
        if (Orders.Exists(HasArrived))
            yield return "外卖钱到！";

        if (HasLorryBack)
            yield return "货车到啦！";
    }

    /// <summary>
    /// What the first cat says to a player who is about to leave, each day something else: what they will find, and what happens next.
    /// Null while it doesn't live here.
    /// </summary>
    public static string? Farewell()
    {
        if (ProxyCollection.bagProxy.data.ownedCat.GetData(FirstCat) is not { } cat)
            return null;

        string? best = CheckDot.IsShopCanUpgrade() == CheckDot.CanUpgrade ? "小馆可以升级了。\n锤子我叼来了。" : OfToday(ListWaiting());
        string words = string.Join('\n', new[] { best, OfToday(ListOpenStories()) }.OfType<string>());
        return $"{ProxyCollection.bagProxy.NameOfCat(cat.id)}：{words}";
    }

    /// <summary>Each day another one of these words; null when there are none.</summary>
    public static string? OfToday(IEnumerable<string> words)
    {
        var all = words.ToList();
        return all.Count > 0 ? all[Time.currentTime.DayOfYear % all.Count] : null;
    }

    private static IEnumerable<string> ListOpenStories()
    {
        foreach (var riddle in ProxyCollection.GetFacade().InstanceProxy<FarewellDataProxy>().datas)
        {
            if (ShopUnlock.IsBetween(riddle.fromLevel, riddle.toLevel))
                yield return riddle.word;
        }

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Level) && FindNextLevel() is { } next)
            yield return $"下一关叫“{next.smallLevelName.Replace('“', '‘').Replace('”', '’')}”。打完了讲给我听。";
    }

    /// <summary>The level that comes next on the map that was played last. Null while its chapter is closed, or when all are won.</summary>
    public static LevelSourceInfo? FindNextLevel()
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

    private static IEnumerable<string> ListWaiting()
    {
        bool hasMoney = Orders.Exists(order => order.status is TakeoutStatus.OnItsWay or TakeoutStatus.Delivered);
        if (hasMoney)
            yield return "外卖的钱，我替你看着。";

        if (HasLorryBack)
            yield return "小货车回来了。\n货我不会卸，等你。";
        else if (Lorries.Any())
            yield return "小货车还在路上。\n我给它留着门。";

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Email) && ProxyCollection.emailProxy.IsUnreadSince(0))
            yield return "有你一封信。\n我闻过了，没拆。";

        if (HasCalendar)
            yield return "明天的日历上有礼物。\n我看过了。";

        if (!hasMoney && !Lorries.Any())
            yield return "店我看着，你睡你的。";
    }

    private static bool HasArrived(OwnedTakeoutInfo order) => order.status == TakeoutStatus.Delivered
        || (order.status == TakeoutStatus.OnItsWay && Takeout.GetLeftSendTime(order.makeTimestamp, order.sendTime) == 0);

    private static bool IsBack(PurchaseTimeInfo route) =>
        route.starTimeStamp == 0 || PurchaseScene.Rule.GetTime(route.starTimeStamp) >= PurchaseScene.Rule.CardOf(route.cardId)?.time;
}

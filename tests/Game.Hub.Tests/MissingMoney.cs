/*
 * Checks an answer to missing money, a LinkViewData, against what the game's records can really
 * pay. FaultsOf yields a sentence for each fault, and an answer without faults yields none. Pays
 * decides for each suggested way whether it brings the money now, and NamesNext judges the words
 * that stand in when no way is left. UseUpToday produces that second case by marking the sources
 * of the day as taken.
 */
using System.Text.RegularExpressions;
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Hub;

/// <summary>Holds what a player hears who lacks money against the records.</summary>
internal static partial class MissingMoney
{
    private static readonly SellPlaceType[] shelves = [SellPlaceType.DiamondShop, SellPlaceType.SmallDriedFishShop, SellPlaceType.RankGame];

    private static IEnumerable<RMBShopServerItemData> Packs =>
        ProxyCollection.rmbShopProxy.data.rmbShopGiftServerDataList.SelectMany(group => group.dataList);

    /// <summary>Takes all that the paid shop, the tasks, the orders, the shelves and the wheel have for today.</summary>
    public static void UseUpToday()
    {
        foreach (var pack in Packs)
            Pay.CountActivityGiftBuy(pack.id);

        // The result isn't needed here. The call comes first so that the lists read below are
        // those of today.
        KVX.Rule.Task.GetDailyTask();
        foreach (var task in ProxyCollection.taskProxy.data.ownedDailys.Concat(ProxyCollection.taskProxy.data.ownedShops))
            task.state = TaskState.Received;

        Takeout.CheckTakeOutData(true).ForEach(order => order.status = TakeoutStatus.Expired);
        foreach (var shelf in shelves)
            GoodsShop.CheckGoodsShopData((int)shelf).goodsList.ForEach(goods => goods.isBuy = true);

        // A free draw and an advert draw just made, no adverts left and, below, no tickets: that
        // leaves the wheel nothing to give for free.
        var wheel = FruitMachineRule.CheckFruitMachineData();
        wheel.lastFreeTime = wheel.lastAdTime = Time.currentStamp;
        wheel.adCount = 0;
        Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.FishIncome = 0;
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, 0);
    }

    /// <summary>
    /// Runs only while the caller enumerates it, so the records are read at that time and not at
    /// the call.
    /// </summary>
    public static IEnumerable<string> FaultsOf(LinkViewData answer, MoneyType money)
    {
        if (answer.title.Length == 0 || answer.missing == 0)
            yield return "doesn't say what is missing";

        foreach (var way in answer.list.Where(way => !Pays(way.redirectInfo, money, answer.missing)))
            yield return $"{way.name} brings nothing";

        // The words about later count only when the list is empty; beside a way that pays they
        // aren't checked.
        if (answer.list.Count == 0 && !NamesNext(answer.later))
            yield return $"says \"{answer.later}\"";
    }

    /// <summary>
    /// A way must both bring the money and be unlocked at the shop's level. A type without an entry
    /// in the unlock table gets 0 and so passes that second test, while a type without a case here
    /// is a fault. A paid pack must cover the whole gap: when 100 are missing, a cheapest pack with
    /// 60 doesn't count, even if a dearer one has more.
    /// </summary>
    private static bool Pays(RedirectInfo way, MoneyType money, long missing) => way.type switch
    {
        // Of each money there is only the smallest pack, once a day.
        RedirectionType.RmbShop_2 => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBShop)
            && Packs.Where(pack => pack.giftGoodsList.Exists(goods => IsOf(goods, money))).MinBy(pack => pack.newPrice) is { } pack
            && PaidGifts.BoughtToday(pack.id) == 0 && pack.giftGoodsList.Find(goods => IsOf(goods, money))!.num >= missing,
        RedirectionType.Delivery => Takeout.CheckTakeOutData(true).Exists(order => order.status != TakeoutStatus.Expired),
        RedirectionType.DailyTask => IsOwedBy(KVX.Rule.Task.GetDailyTask(), money),
        RedirectionType.ShopInfo => IsOwedBy(KVX.Rule.Task.GetShopTask(ShopUnlock.Level), money),
        RedirectionType.DiamondShop => GoodsShop.HasToday(way.placeType[0], money),
        RedirectionType.DestinyBox => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LuckyWheel) && CheckDot.IsLuckyBox(),
        RedirectionType.GradeGame => ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Match_Tickect) > 0,
        RedirectionType.StallMatch => ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch),
        RedirectionType.ColdYard => FedCats.HaveLeftFish,
        RedirectionType.RmbShop_3 => !ProxyCollection.userProxy.isVip,
        RedirectionType.WaiterDesign => RedDot.HasNew_EmployeeDesign(),
        RedirectionType.ZodiziHouse_desk => true,
        _ => false,
    } && Definition.Global.g_UnlockRedirection.GetValueOrDefault(way.type) <= ShopUnlock.Level;

    /// <summary>
    /// A task that isn't finished yet counts too, as its reward can still be earned today.
    /// </summary>
    private static bool IsOwedBy(List<TaskOutput> tasks, MoneyType money) =>
        tasks.Exists(task => task.state != TaskState.Received && task.rewards.Exists(reward => IsOf(reward, money)));

    /// <summary>
    /// Goods hold the kind of money as text, so the enum's number is written out in digits for the
    /// comparison.
    /// </summary>
    private static bool IsOf(BigRewardOutput goods, MoneyType money) => goods.type == GoodsBigType.Money && goods.id == $"{money:D}";

    /// <summary>A level must be ahead, and a day must be named.</summary>
    private static bool NamesNext(string later) => LevelAhead().Match(later) is { Success: true } level
        ? int.Parse(level.Groups[1].Value) is var next && next > ShopUnlock.Level && next <= 50
        : NextTime().IsMatch(later);

    /// <summary>
    /// The level must open the sentence. At shop level 11, "店铺12级" passes and "店铺11级" fails, and a
    /// sentence that fails so isn't tried as a day.
    /// </summary>
    [GeneratedRegex(@"^店铺(\d+)级")]
    private static partial Regex LevelAhead();

    /// <summary>
    /// One of these words anywhere in the sentence is enough.
    /// </summary>
    [GeneratedRegex("明天|后天|周[一二三四五六日]|再过|猫粮")]
    private static partial Regex NextTime();
}

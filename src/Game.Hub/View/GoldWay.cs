using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// A way to gold for the shop's next level: what lies ready, or a takeout order, which pays more for a minute than other work. Where
/// there's nothing of that, guests always bring some.
/// </summary>
/// <param name="Deed">What the player does there.</param>
/// <param name="Line">The same in a few words.</param>
/// <param name="Place">What exactly to show there, see <see cref="RedirectInfo.placeType"/>.</param>
internal sealed record GoldWay(Deed Deed, string Line, RedirectionType To, params int[] Place)
{
    /// <summary>Some coins lie on the tables at all times. They are worth the way from this part of the next level's price on.</summary>
    private const int TablesShare = 100;

    private static readonly GoldWay payment = new(Deed.TakePayment, "外卖的报酬还没收", RedirectionType.Delivery);
    private static readonly GoldWay daily = new(Deed.DailyTasks, "每日任务还没领", RedirectionType.DailyTask);
    private static readonly GoldWay stall = new(Deed.Stall, "摊位的金币还没收", RedirectionType.StallMatch);
    private static readonly GoldWay orders = new(Deed.Takeout, "做份外卖，回头收钱", RedirectionType.Delivery);

    private static readonly PerWorld<StallMatchSourceDataProxy> stallFloors = new(() => new(StallMatchSourceDataProxy.NAME, null));

    /// <summary>The way that is always open.</summary>
    public static GoldWay Guests { get; } = new(Deed.HelpStaff, "去吧台帮把手", RedirectionType.ZodiziHouse_bar);

    /// <summary>The way to take first.</summary>
    public static GoldWay Best => ListReadyFirst().FirstOrDefault() ?? Guests;

    public RedirectInfo Redirection => new(To) { placeType = [.. Place] };

    /// <summary>What has been paid and only has to be collected there, on tables or for takeout.</summary>
    private long ReadyGold => Deed switch
    {
        Deed.TakePayment => GoldOfDelivered(Takeout.CheckTakeOutData(true).FindAll(order => order.rewardType == 0)),
        Deed.CoffeeCoins => CoinsIn(ShopType.Zodizi),
        Deed.ColdCoins => CoinsIn(ShopType.Cold),
        _ => 0,
    };

    /// <summary>The open ways. Nobody should work for gold while a fair part of what is missing lies ready, or even all of it.</summary>
    public static IEnumerable<GoldWay> ListReadyFirst()
    {
        const int FairPart = 4;
        long missing = ShopUnlock.PriceOfNextLevel - ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
        return ListOpen().OrderByDescending(way => way.ReadyGold > missing / FairPart);
    }

    /// <summary>The ways that bring gold now, from the one that brings most. Those that aren't open yet bring nothing.</summary>
    public static IEnumerable<GoldWay> ListOpen()
    {
        var paidInGold = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Delivery)
            ? Takeout.CheckTakeOutData(true).FindAll(order => order.rewardType == 0)
            : [];
        (GoldWay Way, long Gold)[] ways =
        [
            (payment, GoldOfDelivered(paidInGold)),
            (daily, ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign) ? GoldOfDailyTasks() : 0),
            (stall, ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch) ? GoldOfStall() : 0),
            (ToTablesOf(ShopType.Zodizi), GoldOnTables(ShopType.Zodizi)),
            (ToTablesOf(ShopType.Cold), GoldOnTables(ShopType.Cold)),
            (orders, GoldOfBestOrder(paidInGold)),
        ];
        return ways.Where(way => way.Gold > 0).OrderByDescending(way => way.Gold).Select(way => way.Way);
    }

    /// <summary>Names the shop when it isn't the one that the player sees.</summary>
    private static GoldWay ToTablesOf(ShopType shop)
    {
        string tables = ProxyCollection.yardProxy.data.shopType == shop ? "桌上" : shop == ShopType.Cold ? "冷饮店" : "咖啡店";
        var deed = shop == ShopType.Cold ? Deed.ColdCoins : Deed.CoffeeCoins;
        return new GoldWay(deed, tables + "的金币还没收", RedirectionType.ZodiziHouse_desk, RedirectInfo.CoinsOfShop, (int)shop);
    }

    private static long GoldOfDelivered(List<OwnedTakeoutInfo> takeout) => takeout
        .Where(order => order.status == TakeoutStatus.Delivered)
        .Sum(order => Takeout.GetRealCount(order.orderMoney1, order.score));

    private static long GoldOfBestOrder(List<OwnedTakeoutInfo> takeout) => takeout
        .Where(order => order.status == TakeoutStatus.Open)
        .Select(order => order.orderMoney1).DefaultIfEmpty().Max();

    private static long GoldOfDailyTasks() => Task.GetDailyTask().Where(task => task.state == TaskState.Completed)
        .SelectMany(task => task.rewards)
        .Where(reward => reward.type == GoodsBigType.Money && reward.id == $"{MoneyType.Gold:D}")
        .Sum(reward => reward.num);

    /// <summary>What the stall has earned, once it was left for hours. Before that it's better to let it go on.</summary>
    private static long GoldOfStall()
    {
        const int EarningTime = 4 * Time.TIME_ONE_HOUR;
        var tower = Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().data;
        long away = Time.current - tower.PK_time;
        if (tower.PK_time <= 0 || away <= EarningTime)
            return 0;

        var floor = stallFloors.Value.GetStallMatchSourceInfo(Math.Max(1, tower.PK_floor));
        return floor == null ? 0 : StallIncome.PerHour(floor) * Math.Min(away, StallIncome.LongestEarning) / Time.TIME_ONE_HOUR;
    }

    private static long GoldOnTables(ShopType shop)
    {
        long coins = CoinsIn(shop);
        return coins >= ShopUnlock.PriceOfNextLevel / TablesShare ? coins : 0;
    }

    /// <summary>The shop with most coins on its tables.</summary>
    public static ShopType ShopWithCoins => CoinsIn(ShopType.Cold) > CoinsIn(ShopType.Zodizi) ? ShopType.Cold : ShopType.Zodizi;

    private static long CoinsIn(ShopType shop) =>
        Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.GetStoreSurplusOfStoreId((int)shop);
}

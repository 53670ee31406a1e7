using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// A way to gold for the shop's next level: what lies ready, the day's tasks, or takeout, which pays more for a minute than other work.
/// Where there's nothing of that, guests always bring some.
/// </summary>
/// <param name="Deed">What the player does there.</param>
/// <param name="Line">The same in a few words, with the gold that it brings.</param>
/// <param name="Place">What exactly to show there, see <see cref="RedirectInfo.placeType"/>.</param>
internal sealed record GoldWay(Deed Deed, string Line, RedirectionType To, params int[] Place)
{
    /// <summary>Some coins lie on the tables at all times. They are worth the way from this part of the missing gold on.</summary>
    private const int TablesShare = 10;

    /// <summary>The same for the stall, whose gold stops growing after some hours.</summary>
    private const int StallShare = 25;

    /// <summary>The way that is always open.</summary>
    public static GoldWay Guests { get; } = new(Deed.HelpStaff, "去吧台帮把手", RedirectionType.ZodiziHouse_bar);

    /// <summary>The way to take first.</summary>
    public static GoldWay Best => ListOpen().FirstOrDefault() ?? Guests;

    public RedirectInfo Redirection => new(To) { placeType = [.. Place], wantedGold = ShopUnlock.PriceOfNextLevel };

    /// <summary>Whether the gold of a deed has been paid, and only has to be collected.</summary>
    public static bool IsReady(Deed deed) => deed is Deed.TakePayment or Deed.DoneTasks or Deed.CoffeeCoins or Deed.ColdCoins;

    /// <summary>
    /// The ways that bring gold now, from the one that brings most. But nobody should work for gold while a fair part of what is missing
    /// lies ready, or even all of it. Ways that aren't open yet bring nothing.
    /// </summary>
    public static IEnumerable<GoldWay> ListOpen()
    {
        const int PartsOfMissing = 4;
        var paidInGold = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Delivery)
            ? Takeout.CheckTakeOutData(true).FindAll(order => order.rewardType == 0)
            : [];
        var tasks = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign) ? Task.GetDailyTask() : [];
        long doneTasks = GoldOf(tasks, TaskState.Completed);
        long atStall = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch) ? GoldOfStall() : 0;
        (GoldWay Way, long Gold)[] ways =
        [
            Bring(GoldOfDelivered(paidInGold), gold => new(Deed.TakePayment, $"外卖的{gold}还没收", RedirectionType.Delivery)),
            Bring(doneTasks, gold => new(Deed.DoneTasks, $"每日任务的{gold}还没领", RedirectionType.DailyTask)),
            Bring(GoldOf(tasks, TaskState.None), gold => new(Deed.DailyTasks, $"每日任务还能赚{gold}", RedirectionType.DailyTask)),
            Bring(FromShare(StallShare, atStall), gold => new(Deed.Stall, $"摊位的{gold}还没收", RedirectionType.StallMatch)),
            Bring(GoldOfOrders(paidInGold), gold => new(Deed.Takeout, $"做外卖还能赚{gold}", RedirectionType.Delivery)),
            (ToTablesOf(ShopType.Zodizi), FromShare(TablesShare, CoinsIn(ShopType.Zodizi))),
            (ToTablesOf(ShopType.Cold), FromShare(TablesShare, CoinsIn(ShopType.Cold))),
        ];
        long fairPart = ShopUnlock.MissingGold / PartsOfMissing;
        return ways.Where(way => way.Gold > 0)
            .OrderByDescending(way => (IsReady(way.Way.Deed) ? way.Gold : 0) > fairPart)
            .ThenByDescending(way => way.Gold)
            .Select(way => way.Way);

        static (GoldWay Way, long Gold) Bring(long gold, Func<string, GoldWay> name) => (name(Calculate.TextOfGiven(gold)), gold);
    }

    /// <summary>The same way, with the coins that still lie there while the player takes them.</summary>
    public GoldWay Renew() =>
        Place is [RedirectInfo.CoinsOfShop, var shop] && CoinsIn((ShopType)shop) > 0 ? ToTablesOf((ShopType)shop) : this;

    /// <summary>Names the shop when it isn't the one that the player sees.</summary>
    private static GoldWay ToTablesOf(ShopType shop)
    {
        string tables = ProxyCollection.yardProxy.data.shopType == shop ? "桌上" : shop == ShopType.Cold ? "冷饮店" : "咖啡店";
        var deed = shop == ShopType.Cold ? Deed.ColdCoins : Deed.CoffeeCoins;
        string line = $"{tables}的{Calculate.TextOfGiven(CoinsIn(shop))}还没收";
        return new GoldWay(deed, line, RedirectionType.ZodiziHouse_desk, RedirectInfo.CoinsOfShop, (int)shop);
    }

    private static long GoldOfDelivered(List<OwnedTakeoutInfo> takeout) => takeout
        .Where(order => order.status == TakeoutStatus.Delivered)
        .Sum(order => Takeout.GetRealCount(order.orderMoney1, order.score));

    private static long GoldOfOrders(List<OwnedTakeoutInfo> takeout) => takeout
        .Where(order => order.status == TakeoutStatus.Open)
        .Sum(order => order.orderMoney1);

    private static long GoldOf(List<TaskOutput> tasks, TaskState state) => tasks.Where(task => task.state == state)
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

        var floor = StallIncome.Floors.GetStallMatchSourceInfo(Math.Max(1, tower.PK_floor));
        return floor == null ? 0 : (long)floor.inCome * Math.Min(away, StallIncome.LongestEarning) / Time.TIME_ONE_HOUR;
    }

    private static long FromShare(int share, long gold) => gold >= ShopUnlock.MissingGold / share ? gold : 0;

    /// <summary>The shop with most coins on its tables.</summary>
    public static ShopType ShopWithCoins => CoinsIn(ShopType.Cold) > CoinsIn(ShopType.Zodizi) ? ShopType.Cold : ShopType.Zodizi;

    private static long CoinsIn(ShopType shop) =>
        Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.GetStoreSurplusOfStoreId((int)shop);
}

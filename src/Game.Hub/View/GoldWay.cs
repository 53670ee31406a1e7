using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// Where the player gets most gold for the shop's next level right now: by collecting what lies ready, or with a takeout order, which pays
/// more for a minute than other work. Where there's nothing of that, guests always bring some.
/// </summary>
/// <param name="Line">What to do there, in a few words.</param>
internal sealed record GoldWay(string Line, RedirectionType To)
{
    /// <summary>Some coins lie on the tables at all times. They are worth the way from this part of the next level's price on.</summary>
    private const int TablesShare = 100;

    private static readonly GoldWay payment = new("外卖的报酬还没收", RedirectionType.Delivery);
    private static readonly GoldWay daily = new("每日任务还没领", RedirectionType.DailyTask);
    private static readonly GoldWay stall = new("摊位的金币还没收", RedirectionType.StallMatch);
    private static readonly GoldWay tables = new("桌上的金币还没收", RedirectionType.ZodiziHouse_desk);
    private static readonly GoldWay orders = new("做份外卖赚得多", RedirectionType.Delivery);
    private static readonly GoldWay guests = new("去吧台帮把手", RedirectionType.ZodiziHouse_bar);

    private static readonly PerWorld<StallMatchSourceDataProxy> stallFloors = new(() => new(StallMatchSourceDataProxy.NAME, null));

    /// <summary>The way that brings most. Those that aren't open yet bring nothing.</summary>
    public static GoldWay Best
    {
        get
        {
            var paidInGold = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Delivery)
                ? Takeout.CheckTakeOutData(true).FindAll(order => order.rewardType == 0)
                : [];
            (GoldWay Way, long Gold)[] ways =
            [
                (payment, GoldOfDelivered(paidInGold)),
                (daily, ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign) ? GoldOfDailyTasks() : 0),
                (stall, ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch) ? GoldOfStall() : 0),
                (tables, GoldOnTables()),
                (orders, GoldOfBestOrder(paidInGold)),
            ];
            var best = ways.MaxBy(way => way.Gold);
            return best.Gold > 0 ? best.Way : guests;
        }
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

    private static long GoldOnTables()
    {
        long coins = CoinsIn(ShopWithCoins);
        return coins >= ShopUnlock.PriceOfNextLevel / TablesShare ? coins : 0;
    }

    /// <summary>The shop with most coins on its tables.</summary>
    public static ShopType ShopWithCoins => CoinsIn(ShopType.Cold) > CoinsIn(ShopType.Zodizi) ? ShopType.Cold : ShopType.Zodizi;

    private static long CoinsIn(ShopType shop) =>
        Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.GetStoreSurplusOfStoreId((int)shop);
}

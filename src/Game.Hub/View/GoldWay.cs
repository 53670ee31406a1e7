using Dialog3D;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// Where the player earns most for the shop's next level right now. Gold that lies ready comes first, then the takeout orders, which pay
/// more for a minute than anything else, and the guests, who always bring some.
/// </summary>
/// <param name="Line">What to do there, in a few words.</param>
internal sealed record GoldWay(string Line, RedirectionType To)
{
    private static readonly GoldWay payment = new("外卖的报酬还没收", RedirectionType.Delivery);
    private static readonly GoldWay daily = new("每日任务还没领", RedirectionType.DailyTask);
    private static readonly GoldWay stall = new("摊位的金币还没收", RedirectionType.StallMatch);
    private static readonly GoldWay orders = new("做份外卖来钱快", RedirectionType.Delivery);
    private static readonly GoldWay guests = new("去吧台帮把手", RedirectionType.ZodiziHouse_bar);

    public static GoldWay Best
    {
        get
        {
            bool delivers = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Delivery);
            if (delivers && HasOrder(TakeoutStatus.Delivered))
                return payment;
            if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.DailyTaskDesign) && IsGoldWaiting())
                return daily;
            if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.StallMatch) && HasStallEarned())
                return stall;

            return delivers && HasOrder(TakeoutStatus.Open) ? orders : guests;
        }
    }

    private static bool HasOrder(int status) => Takeout.CheckTakeOutData(true).Exists(order => order.status == status);

    /// <summary>Whether the stall was left for as long as it earns. Those of members go on for longer.</summary>
    private static bool HasStallEarned()
    {
        const int EarningTime = 4 * Time.TIME_ONE_HOUR;
        long left = Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().data.PK_time;
        return left > 0 && Time.current > left + EarningTime;
    }

    private static bool IsGoldWaiting() => Task.GetDailyTask().Exists(task => task.state == TaskState.Completed
        && task.rewards.Exists(reward => reward.type == GoodsBigType.Money && reward.id == $"{MoneyType.Gold:D}"));
}

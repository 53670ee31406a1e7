/*
 * Moves the clock of a hub across midnight and checks what changes with the date. Each stage opens
 * at 23 o'clock. Where a reset is expected, UseUpTheDay first spends the day's allowances, so that
 * a renewed count can be told from one that was full anyway. One test keeps a dialog open over
 * midnight, one keeps a finished task, and one counts only after the date has changed.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Tests.Hub.YardStage;
using Forms = Davo3VScene.Define.UI;
using Names = Dialog3D.Define.UIName;
using Time = KVX.Rule.Time;

namespace Game.Tests.Hub;

/// <summary>What belongs to a day follows midnight while a dialog shows it, and is counted for the day on which it happens.</summary>
public sealed class MidnightTests
{
    /// <summary>
    /// Passing 3585 seconds and then 20 makes 3605, more than the hour that is left at 23 o'clock,
    /// so the date changes while the dialog is open.
    /// </summary>
    private const int UntilMidnight = 3595;
    private const string Pack = "1";

    private static readonly Dictionary<string, Action<HubStage>> dialogs = new()
    {
        ["pond"] = hub =>
        {
            Pond.harvestTimestamp = $"{Time.current - 7200}";
            hub.TapInYard("Fishing/fishTouch");
        },
        ["pond at rest"] = hub =>
        {
            Pond.harvestTimestamp = $"{Time.current - 1800}";
            hub.TapInYard("Fishing/fishTouch");
        },
        ["gold for an advert"] = hub => hub.Open(Names.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad }),
        ["calendar's next day"] = hub =>
        {
            hub.Open("SignInUIForm");
            // The list counts from zero, so the number of days signed in is the index of the next
            // one: after 1 day, entry 1 is the second day.
            int days = Proxy<OwnedSignInDataProxy>().data.loginDay;
            hub.Open(Forms.SignInDetailDialog, Proxy<SignInViewDataProxy>().data.signInList[days]);
        },
    };

    [Theory]
    [InlineData("pond", "今日剩余：1/3", "今日剩余：3/3")]
    [InlineData("pond at rest", "今日剩余：1/3", "今日剩余：3/3")]
    [InlineData("gold for an advert", "明天再来", "剩余5/5次")]
    [InlineData("calendar's next day", "天来小馆时可以领取", "领取")]
    public void An_open_dialog_shows_the_new_day(string dialog, string yesterday, string today)
    {
        using var hub = new HubStage(hour: 23, before: UseUpTheDay);
        hub.Clock.Pass(UntilMidnight - 10);
        hub.World.Advance(1);
        dialogs[dialog](hub);
        Assert.Contains(yesterday, hub.Words);
        hub.Clock.Pass(20);
        hub.World.Advance(3);
        Assert.DoesNotContain(yesterday, hub.Words);
        Assert.Contains(today, hub.Words);
    }

    [Fact]
    public void Yesterdays_tasks_can_be_paid_until_something_counts_for_the_new_day()
    {
        using var hub = new HubStage(hour: 23);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Harvest_Fishing, 2);
        hub.Clock.Pass(UntilMidnight - 10);
        hub.Open(Names.Task, TaskStyle.Daily);
        // Held from before midnight, so the later checks watch the same button and not one of a
        // reopened dialog.
        var reward = hub.Seen("get");
        hub.Clock.Pass(20);
        Assert.True(Activity.CalculateReddot(RedDot.DesktopPlace.DailyTask));
        Assert.True(reward.Active);

        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Receive_Customer_Zodizi, 1);
        Assert.False(reward.Active);
    }

    [Fact]
    public void What_arrives_after_midnight_is_counted_for_the_new_day()
    {
        using var hub = new HubStage(hour: 23, before: UseUpTheDay);
        hub.Clock.Pass(UntilMidnight + 10);
        YardGroundTool.Current!.Fishing.CountDoubleAdvert();
        ProxyCollection.playerProxy.BuyPower(1);
        Pay.CountActivityGiftBuy(Pack);
        // Both counts were 1. The new day sets them to 3 and the advert takes one from the first;
        // without a reset it would be 0 and 1.
        Assert.Equal(2, Pond.doubleAdCount);
        Assert.Equal(3, Pond.oneHourAdCount);
        // Nine purchases of yesterday are forgotten. A count that went on would show 10, and the
        // pack's would show 2.
        Assert.Equal(1, ProxyCollection.playerProxy.Player_DataArchive!.addPowerTimes);
        Assert.Equal(1, ProxyCollection.rmbShopProxy.GetActivityGiftLimitData(Pack).count);
    }

    private static T Proxy<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();

    private static void UseUpTheDay()
    {
        Pond.isDefault = false;
        Pond.doubleAdCount = 1;
        Pond.oneHourAdCount = 1;
        // The stamp makes the spent counts belong to today.
        Pond.resetAdTime = Time.currentStamp;
        var income = Proxy<IncomeDataProxy>().data;
        income.refreshCount_Business = 0;
        income.refreshCountTime_Business = Time.current;
        ProxyCollection.playerProxy.UpdateAddPowerTimes(9);
        Pay.CountActivityGiftBuy(Pack);
    }
}

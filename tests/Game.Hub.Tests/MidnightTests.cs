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
    private const int UntilMidnight = 3595;
    private const string Pack = "1", Kitchen = "cooking_zodizi";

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

    /// <summary>The tasks' red dot may begin the day, and nothing is counted at that moment.</summary>
    [Fact]
    public void The_list_of_tasks_offers_none_of_yesterdays_rewards()
    {
        using var hub = new HubStage(hour: 23);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Harvest_Fishing, 2);
        hub.Clock.Pass(UntilMidnight - 10);
        hub.Open(Names.Task, TaskStyle.Daily);
        var reward = hub.Seen("get");
        hub.Clock.Pass(20);
        Assert.True(reward.Active);
        RedDot.CalculateChildReddot(RedDot.DesktopPlace.DailyTask);
        Assert.False(reward.Active);
    }

    /// <summary>Some of the gold is spent before the player hears where it came from.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(Names.Task)]
    [InlineData(Names.CatDesign2)]
    [InlineData(Kitchen)]
    public void What_yesterdays_tasks_still_owe_is_told_once_and_never_missing_on_a_counter(string place)
    {
        const string Told = "之前没领的任务奖励";
        var files = new MemoryPlayerFiles();
        DateTimeOffset closed;
        using (var hub = new HubStage(hour: 23, files: files))
        {
            PlayerProgress.SetMoney(MoneyType.Gold, 0);
            FinishDailyTasks();
            if (place == Kitchen)
                hub.World.Scenes.LoadNow(Kitchen);
            else if (place.Length > 0)
                hub.Open(place, place == Names.Task ? TaskStyle.Daily : null);

            hub.Clock.Pass(UntilMidnight + 10);
            KVX.Rule.Task.CheckDailyTaskTime();
            Assert.True(Count(MoneyType.Gold) > 0);

            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, -Count(MoneyType.Gold) / 2);
            if (place == Kitchen)
                hub.World.Scenes.LoadNow("Davo3V");

            hub.World.Advance(3);
            while (!hub.Words.Contains(Told))
                CloseFront(hub);

            AssertCounters(hub);
            CloseFront(hub);
            Assert.DoesNotContain(Told, hub.Words);
            hub.World.Scenes.LoadNow("Davo3V");
            AssertCounters(hub);
            hub.World.Advance(5);
            Assert.DoesNotContain(Told, hub.Words);
            closed = hub.Clock.Now;
        }

        using var next = new HubStage(files: files, clock: new ManualClock { Now = closed }, before: () => Logon.isFromLogon = true);
        AssertCounters(next);
        next.World.Advance(5);
        Assert.DoesNotContain(Told, next.Words);
        Assert.DoesNotContain("上次离开前刚得到的", next.Words);
    }

    [Fact]
    public void What_yesterdays_tasks_still_owe_is_told_at_the_next_start_if_the_game_was_closed_before()
    {
        var files = new MemoryPlayerFiles();
        DateTimeOffset closed;
        using (var hub = new HubStage(hour: 23, files: files))
        {
            FinishDailyTasks();
            hub.Clock.Pass(UntilMidnight + 10);
            KVX.Rule.Task.CheckDailyTaskTime();
            closed = hub.Clock.Now;
        }

        using var next = new HubStage(files: files, clock: new ManualClock { Now = closed });
        AssertCounters(next);
        Assert.Contains("之前没领的任务奖励", next.Words);
    }

    private static void CloseFront(HubStage hub)
    {
        Assert.NotEmpty(hub.Dialogs);
        hub.PressBack();
        hub.World.Advance(2);
    }

    private static void FinishDailyTasks()
    {
        foreach (var task in KVX.Rule.Task.GetDailyTask())
            KVX.Rule.Task.MakeStatistics((TaskType)task.taskType, 1_000_000);
    }

    private static void AssertCounters(HubStage hub)
    {
        Assert.Equal(MoneyCostOutput.ToText(Count(MoneyType.Gold)), hub.Read("btn_goldCoin"));
        Assert.Equal(MoneyCostOutput.ToText(Count(MoneyType.Diamond)), hub.Read("btn_stone"));
    }

    private static long Count(MoneyType money) => ProxyCollection.bagProxy.GetMoney(money);

    [Fact]
    public void What_arrives_after_midnight_is_counted_for_the_new_day()
    {
        using var hub = new HubStage(hour: 23, before: UseUpTheDay);
        hub.Clock.Pass(UntilMidnight + 10);
        YardGroundTool.Current!.Fishing.CountDoubleAdvert();
        ProxyCollection.playerProxy.BuyPower(1);
        Pay.CountActivityGiftBuy(Pack);
        Assert.Equal(2, Pond.doubleAdCount);
        Assert.Equal(3, Pond.oneHourAdCount);
        Assert.Equal(1, ProxyCollection.playerProxy.Player_DataArchive!.addPowerTimes);
        Assert.Equal(1, ProxyCollection.rmbShopProxy.GetActivityGiftLimitData(Pack).count);
    }

    private static T Proxy<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();

    private static void UseUpTheDay()
    {
        Pond.isDefault = false;
        Pond.doubleAdCount = 1;
        Pond.oneHourAdCount = 1;
        Pond.resetAdTime = Time.currentStamp;
        var income = Proxy<IncomeDataProxy>().data;
        income.refreshCount_Business = 0;
        income.refreshCountTime_Business = Time.current;
        ProxyCollection.playerProxy.UpdateAddPowerTimes(9);
        Pay.CountActivityGiftBuy(Pack);
    }
}

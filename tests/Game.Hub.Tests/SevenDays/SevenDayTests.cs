/*
 * Drives the seven-day task dialog on a simulated hub and checks what it shows against the proxies
 * behind it. Most tests go through Open, where SevenDaySamples.Reach prepares the day and the
 * number of received rewards before the dialog is opened. Taps then act on named objects, and time
 * moves only through the stage.
 */
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class SevenDayTests
{
    [Fact]
    public void The_fourth_task_opens_the_first_box_which_pays_once()
    {
        using var hub = Open(day: 1, received: 3);
        hub.TapSeen("Body/get", 1);
        hub.PressBack();
        Assert.Contains("4/28", hub.Words);

        // The balance is read after the fourth task has paid, so the difference holds the box
        // alone. The button is tapped twice, yet exactly 50 may come in.
        long diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        var button = hub.Seen("getButton");
        hub.TapAt(button, 1);
        hub.PressBack();
        hub.TapAt(button);
        Assert.Equal(diamonds + 50, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        Assert.True(ProxyCollection.openProxy.data.rewardStateList[0]);
        Assert.Empty(KVX.Rule.Task.GetCompleted7DayTask(day: 0));
    }

    [Fact]
    public void A_day_to_come_is_shown_locked_and_opens_at_its_midnight()
    {
        using var hub = Open(day: 1, received: 0);
        hub.TapSeen("day2");
        Assert.False(hub.Seen("Body/go").Get<Button>()!.Interactive);
        // The tap goes to a button that isn't interactive; the unchanged list of dialogs shows
        // that it led nowhere.
        hub.TapSeen("Body/go");
        Assert.Equal([Define.UIName.Open7DayActivity], hub.Dialogs);

        // One midnight passes with the dialog open, so day 2 must unlock without reopening while
        // day 3 keeps its lock.
        hub.Clock.PassUntil(hour: 1);
        hub.World.Advance(2);
        Assert.True(hub.Seen("Body/go").Get<Button>()!.Interactive);
        Assert.False(hub.Find("day2").Need("lock").Active);
        Assert.True(hub.Find("day3").Need("lock").Active);
    }

    [Theory]
    [InlineData(9, "1天13:59")]
    [InlineData(12, "0天00:00:00")]
    public void After_the_seventh_day_its_tab_is_chosen(int day, string left)
    {
        using var hub = Open(day, received: 0);
        Assert.True(hub.Find("day7").Get<Toggle>()!.Checked);
        Assert.Contains(left, hub.Words);
    }

    [Fact]
    public void The_entrance_stays_in_the_list_after_the_end()
    {
        using var hub = new HubStage(shopLevel: 12, before: () => SevenDaySamples.Reach(day: 12, received: 3));
        hub.Open("ActivityDialog");
        hub.TapSeen("Open7Day", 1);
        Assert.Equal(["ActivityDialog", "Open7DayActivityDialog"], hub.Dialogs);
        Assert.Contains("礼物照样能领", hub.Words);
    }

    [Fact]
    public void A_task_that_is_done_meanwhile_lights_the_tab_of_its_day()
    {
        using var hub = Open(day: 3, received: 0);
        var dot = hub.Find("day2").Need("reddot");
        Assert.False(dot.Active);
        // Day 2 is already past on day 3. Reporting needNum at once completes its task, and the
        // dot has to light within that call, as no time is advanced before the check.
        var task = KVX.Rule.Task.GetOpen7DayTask(day: 2)[0];
        KVX.Rule.Task.MakeStatistics((TaskType)task.taskType, task.needNum);
        Assert.True(dot.Active);
    }

    [Fact]
    public void The_way_to_the_stalls_is_open_from_the_first_level()
    {
        using var hub = Open(day: 5, received: 0);
        var task = hub.Find("taskScrollView").GetAllBelow<Text>().First(text => text.Text.Contains("杂货铺", StringComparison.Ordinal));
        hub.TapAt(task.Object.Parent!.Need("go"), 2);
        Assert.Equal([Davo3VScene.Define.UI.GoodsShopDialog], hub.Dialogs);
    }

    /// <summary>The yard and the list of staff are open long before toys and training.</summary>
    [Theory]
    [InlineData("件玩具", "店铺9级起")]
    [InlineData("位店员", "店铺12级后")]
    public void A_task_that_the_shop_is_too_small_for_leads_to_where_the_level_is_named(string words, string level)
    {
        // Level 8 lies below both levels that the cases name, 9 and 12.
        using var hub = Open(day: 6, received: 0, shopLevel: 8);
        var task = hub.Find("taskScrollView").GetAllBelow<Text>().First(text => text.Text.Contains(words, StringComparison.Ordinal));
        hub.TapAt(task.Object.Parent!.Need("go"), 2);
        Assert.DoesNotContain(Define.UIName.Open7DayActivity, hub.Dialogs);
        Assert.Contains(level, hub.Words);
    }

    /// <summary>
    /// The caller owns the stage and has to dispose of it.
    /// </summary>
    private static HubStage Open(int day, int received, int shopLevel = 6)
    {
        var hub = new HubStage(shopLevel, before: () => SevenDaySamples.Reach(day, received));
        hub.Open(Define.UIName.Open7DayActivity);
        return hub;
    }
}

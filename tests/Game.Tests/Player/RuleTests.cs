/*
 * Checks rules of the game that hang on the clock, the shop level or the tables: day changes,
 * rewards, limits for minors, idle income and the details of goods. Each test gets a new
 * PlayerStage, puts the player's data or the calendar into a known state and then asks the static
 * rule classes. Those read the same proxies that the test has just changed, so the state has to be
 * set before the question.
 */
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;
using Task = KVX.Rule.Task;

namespace Game.Tests.Player;

public sealed class RuleTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_clock_follows_the_server_and_never_runs_back()
    {
        // The calendar is set years behind the server's time on purpose and must not pull the
        // clock down. The 100.6 seconds that pass count as 100, since the clock shows whole
        // seconds.
        ProxyCollection.phoneProxy.SyncTime("2000000000", true);
        stage.SetCalendar(new(2020, 1, 1, 0, 0, 0, TimeSpan.FromHours(8)));
        stage.Pass(100.6);
        Assert.Equal(2000000100, Time.current);

        // The machine was started again.
        stage.Uptime = 1000;
        // With the uptime reset, the hundred seconds are no longer counted and the clock stands at
        // the last synchronised time. It leaves that only when the calendar is ahead, as with
        // 2000005000 below.
        Assert.Equal(2000000000, Time.current);
        stage.SetCalendar(DateTimeOffset.FromUnixTimeSeconds(2000005000));
        Assert.Equal(2000005000, Time.current);
    }

    [Fact]
    public void Days_weeks_and_months_end_at_the_players_midnight()
    {
        var zone = TimeSpan.FromHours(8);

        // Gives the Unix time of a moment in 2026 at UTC+8 as text, the form in which the rules
        // take their time stamps.
        string At(int month, int day, int hour = 0, int minute = 0) =>
            new DateTimeOffset(2026, month, day, hour, minute, 0, zone).ToUnixTimeSeconds().ToString();

        stage.SetCalendar(new(2026, 3, 2, 0, 0, 0, zone)); // a Monday

        Assert.True(Time.IsNewDay(At(3, 1, 23, 59)));
        Assert.False(Time.IsNewDay(At(3, 2)));
        // A stamp of zero or an empty text counts as a day long past, so whatever was never
        // recorded is due.
        Assert.True(Time.IsNewDay(0));
        Assert.True(Time.IsNewDay(""));
        Assert.True(Time.IsNewWeek(At(3, 1, 23, 59)));
        Assert.False(Time.IsNewWeek(At(3, 2)));
        Assert.True(Time.IsNewMonth(At(2, 28, 23)));
        Assert.False(Time.IsNewMonth(At(3, 1)));
        // Both dates lie less than 30 days back, 29.5 and 29, yet only the first is over a month.
        // January is two calendar months before March, February one.
        Assert.True(Time.IsOverOneMonth(At(1, 31, 12)));
        Assert.False(Time.IsOverOneMonth(At(2, 1)));
        // The ends of the week and month are given as the midnight at which their last day begins:
        // Sunday 8 March and Tuesday 31 March.
        Assert.Equal(At(3, 8), Time.thisSunday.ToString());
        Assert.Equal(At(3, 31), Time.thisMonthLastDay.ToString());
        Assert.Equal(86400, Time.todayRemainTime);
    }

    [Fact]
    public void Another_player_begins_with_nothing_of_the_last()
    {
        // These three calls fill proxies that outlive a login. Deleting the files alone would
        // leave their contents in memory, so loading has to replace them.
        ProxyCollection.GetFacade().InstanceProxy<LimitGiftBoxDataProxy>().AddLimitGiftBoxData("1");
        Bag.AddCount(GoodsBigType.Snacks, "1");
        RedDot.HighLight(RedDot.DesktopPlace.TV);
        stage.Files.Delete("data");
        stage.Files.Delete("GameData");

        Logon.LoadPresetResource();
        Logon.LoadResource();

        Assert.Empty(ProxyCollection.GetFacade().InstanceProxy<LimitGiftBoxDataProxy>().data.list);
        Assert.Equal(0, Bag.GetCount(GoodsBigType.Snacks));
        Assert.False(RedDot.reddotDic[RedDot.DesktopPlace.TV]);
    }

    [Fact]
    public void Each_day_counts_its_tasks_anew()
    {
        // At this level there are daily tasks to hand out. Without any, the checks on the list
        // would say nothing.
        ProxyCollection.playerProxy.UpdateShopLevel(20);
        Task.MakeStatistics(TaskType.Count_Cook, 3);
        // The list is taken before midnight and examined after it, so the new day has to reset
        // these very tasks.
        var today = ProxyCollection.taskProxy.data.ownedDailys;
        Assert.NotEmpty(today);
        ProxyCollection.taskProxy.CompleteTask(TaskStyle.Daily, today[0].id);

        stage.Pass(86400);
        Task.MakeStatistics(TaskType.Count_Cook, 2);

        Assert.All(today, task => Assert.Equal(TaskState.None, task.state));
        var row = ProxyCollection.taskSourceProxy.data.daily.Find(task => (TaskType)task.type == TaskType.Count_Cook);
        // The statistics run on over midnight, 3 + 2 = 5. A daily task instead keeps the count at
        // which its day began, here 3, so that 5 - 3 = 2 belong to today. If the table has no
        // daily task for cooking, both sides are null.
        Assert.Equal(5, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Cook).count);
        Assert.Equal(row == null ? null : 3, today.Find(task => task.id == row?.id)?.baseRecord?.count);
    }

    /// <summary>
    /// Rewards are separated by # and consist of type, id and count, where a missing count means
    /// one: 6,3 becomes one cat with the id 3. Parentheses in place of the id can yield several
    /// rewards: (2,5,5) gives two, both with the id 5 and the count 4.
    /// </summary>
    [Theory]
    [InlineData("5,1,20#6,3", "Money 1 20|Cat 3 1")]
    [InlineData("5,9,A-1-100", "Money 9 156")]
    [InlineData("5,9,A-2-100-2", "Money 9 400")]
    [InlineData("3,(2,5,5),4", "Snacks 5 4|Snacks 5 4")]
    [InlineData("1#9", "None 0 30")]
    public void Rewards_are_read_and_grow_with_the_shop(string text, string expected)
    {
        // Amounts that begin with A depend on the shop level, so it is fixed here: at level 2,
        // A-1-100 comes to 156.
        ProxyCollection.playerProxy.UpdateShopLevel(2);

        Assert.Equal(expected, string.Join('|', Task.ParseRewards(text).Select(reward => $"{reward.type} {reward.id} {reward.num}")));
    }

    /// <summary>
    /// The night rule covers entering the game or a scene, but not a recharge alone, and only
    /// players known to be minors. At 21:59 play is still allowed, while 23:59 and 7:59 are
    /// refused. An unknown player meets no night limit but cannot pay, at noon either.
    /// </summary>
    [Theory]
    [InlineData(23, true, false, Certification.CheckPoint.Recharge | Certification.CheckPoint.StartGame, "当前时段禁止游戏")]
    [InlineData(7, true, false, Certification.CheckPoint.Scene, "当前时段禁止游戏")]
    [InlineData(21, true, false, Certification.CheckPoint.Scene, null)]
    [InlineData(23, true, true, Certification.CheckPoint.Scene, null)]
    [InlineData(23, true, false, Certification.CheckPoint.Recharge, null)]
    [InlineData(12, false, false, Certification.CheckPoint.Recharge | Certification.CheckPoint.Scene, "支付失败，提示：请在游戏首页先完成实名认证")]
    [InlineData(23, false, false, Certification.CheckPoint.Scene, null)]
    public void Minors_sleep_at_night_and_strangers_do_not_pay(int hour,
        bool isKnown, bool isAdult, Certification.CheckPoint point, string? message)
    {
        var user = ProxyCollection.userProxy.data;
        user.isIDValidated = isKnown;
        user.isAdult = isAdult;
        stage.SetCalendar(new(2026, 3, 2, hour, 59, 0, TimeSpan.FromHours(8)));
        // While the switch is off, the same player at the same hour passes, which shows that the
        // message below comes from the switch.
        Assert.Null(Certification.CheckOnlyData(point));

        QVFW.SysConfig.AntiAddictionOn = true;

        Assert.Equal(message, Certification.CheckOnlyData(point)?.msg);
    }

    [Fact]
    public void The_cafe_earns_by_itself()
    {
        Assert.Equal(0, Calculate.GetHungupCoinIncome());
        Assert.Equal(0, Calculate.GetHungupHeartIncome());
        Assert.Equal(0, Calculate.GetHungupFishIncome());
        Bag.BuyCustomer("1");
        Bag.data.ownedCustomer.datas[0].tip = 100;
        Bag.data.ownedCustomer.datas[0].heart = 40;
        Bag.data.ownedFoodMenu.datas.Add(new FoodOwnedInfo { id = "50", price = 100, star = 3, isUsed = true });

        // 100 of tips and 130 of sales, divided by 4.96; a favourite on the menu would add 20.
        Assert.Equal(130, Calculate.GetFoodPrice(1, 100, 3));
        // (100 + 130) / 4.96 is 46.4, paid as 46 whole coins. With the dolls below, the tips grow
        // to 130 and 260 / 4.96 gives 52.
        Assert.Equal(46, Calculate.GetHungupCoinIncome());
        Assert.Equal(4, Calculate.GetHungupHeartIncome());
        Assert.Equal(Calculate.GetShopScore(), Archive.shopScore);
        Assert.Equal(1, Archive.shopScoreLevel);

        foreach (var doll in ProxyCollection.collectionsSourceProxy.data.datas)
        {
            Bag.AddCount(GoodsBigType.Collections, doll.id);
        }

        // All 90 dolls add 30 percent to the tips.
        Assert.Equal(52, Calculate.GetHungupCoinIncome());
    }

    [Fact]
    public void Every_kind_of_goods_has_a_name_and_a_picture()
    {
        var all = ProxyCollection.typeDic
            .SelectMany(kind => kind.Value.Select(row => (kind.Key, row.id, Info: Rule.GetGoodsDetailInfo((int)kind.Key, row.id))))
            .ToList();
        // Goods of the kind FoodRule need only a name, so no picture is looked up for them.
        var missing = all.Where(goods => goods.Info.name.Length == 0
            || (goods.Key != GoodsBigType.FoodRule && Rule.LoadGoodsIcon(goods.Key, goods.Info.spriteName) == null));
        // Two rows of one kind that agree in name, description and picture could not be told apart
        // by the player.
        var alike = all.GroupBy(goods => (goods.Key, goods.Info.name, goods.Info.description, goods.Info.spriteName))
            .Where(same => same.Count() > 1);

        // Up to twenty entries are compared with nothing, so a failure names the rows at fault
        // without flooding the report.
        Assert.Empty(missing.Select(goods => $"{goods.Key} {goods.id} {goods.Info.spriteName}").Take(20));
        Assert.Empty(alike.Select(same => $"{same.Key.Key} {string.Join(' ', same.Select(goods => goods.id))}").Take(20));
        Assert.NotNull(Rule.LoadHeadSpriteById(ProxyCollection.userProxy.data.headUrl));
        // A name without a picture of its own still has to yield an icon.
        Assert.NotNull(ProConst.LoadCommonHeadIcon("nobody"));
    }
}

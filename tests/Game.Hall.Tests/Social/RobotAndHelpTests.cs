/*
 * Tests the robots that play the part of friends, and the popups for asking help, giving thanks
 * and ranking. Robots act through messages planned in the friend book with a time: a test plans
 * them, lets the clock pass, and then calls RobotFUpdate or PerformRobotMessage3 to carry out what
 * is due. Friends kept by the server go through requests instead, which CutLine can make fail. The
 * player stands at day 40 unless a test says otherwise, and that decides who can help and how the
 * ranks fall.
 */
using ClientDefine;
using Engine;
using QVFW;
using Review;
using Zodizi;
using static FriendRobot;

namespace Game.Tests.Hall;

public sealed class RobotAndHelpTests : SocialStage
{
    private static FriendRobot Robots => FriendRobot.Instance;

    [Fact]
    public void A_robot_accepts_after_a_while_and_plans_its_first_day_once()
    {
        // Puts the last update far in the past, so that the plan for the day is due; the stage had
        // set it to now.
        Player.robotUpdateTimestamp = "0";
        Robots.RobotMessageOfApplyFriend(new() { id = "555", isRobot = 1, robotType = (int)RobotType.Sprint, day = 50 });
        // After 58 seconds the answer is not due yet; after 961 in all it is.
        Pass(58);
        Robots.RobotFUpdate();
        Assert.Empty(Book.friends);

        Pass(903);
        Robots.RobotFUpdate();
        var friend = Assert.Single(Book.friends);
        // The friend gets an id of the book's own, while the id used in the request is kept as
        // robotServerId.
        Assert.Equal("100001", friend.id);
        Assert.Equal("555", friend.robotServerId);
        Assert.True(Book.hasNewFriend);
        Assert.Equal(1, Count(RobotMessageType.GivePower));
        Assert.All(Book.robotMessage, message => Assert.True(Robots.IsRobotMessageInRobot(message)));
        // A second update on the same day must add no messages, or each one would bring more
        // gifts.
        int planned = Book.robotMessage.Count;
        Robots.RobotFUpdate();
        Assert.Equal(planned, Book.robotMessage.Count);
    }

    [Theory]
    [InlineData(3, 1, 8)]
    [InlineData(328, 323, 330)]
    public void Strangers_are_about_as_far_as_the_player(int day, int least, int most)
    {
        // The range is five days either way, cut to 1 and 330: day 3 gives 1 to 8, and day 328
        // gives 323 to 330. Two hundred strangers are enough for both ends to turn up.
        Player.day_progress = day;
        List<Store.UserFriend> robots = [.. Enumerable.Range(0, 200).Select(i => new Store.UserFriend { id = $"{i}" })];
        GameRule.Friend.GenerateRobotFriends(ref robots);
        Assert.Equal(least, robots.Min(robot => robot.day));
        Assert.Equal(most, robots.Max(robot => robot.day));
        Assert.All(robots, robot =>
        {
            Assert.Equal(1, robot.isRobot);
            Assert.Equal((int)FriendType.Stranger, robot.type);
        });
    }

    [Fact]
    public void Of_three_sprinters_who_were_asked_two_find_a_place()
    {
        // All three are asked before any has answered, so the limit has to hold when the answers
        // are carried out.
        foreach (string id in (string[])["1", "2", "3"])
            Robots.RobotMessageOfApplyFriend(new() { id = id, isRobot = 1, robotType = (int)RobotType.Sprint });

        Pass(Hour);
        Robots.RobotFUpdate();
        Assert.Equal(2, Book.friends.Count);
        Assert.Equal(2, Book.robots.Count);
        // Two places are taken and 13 are left. A friend marked as deleted gives the place back,
        // though the entry is still in the list.
        Assert.Equal(13, Robots.GetAllLastRobotFriendType().Count);
        Book.friends[0].isDeleted = 1;
        Assert.Contains((int)RobotType.Sprint, Robots.GetAllLastRobotFriendType());
    }

    // A follower who is ahead has no luck in its growth.
    [Theory]
    [InlineData(1, 100, 100, 101)]
    [InlineData(3, 100, 102, 103)]
    [InlineData(30, 100, 104, 105)]
    [InlineData(30, 328, 330, 330)]
    public void A_robot_makes_up_for_a_few_days_at_once_and_passes_todays_later(int daysAway, int day, int atOnce, int later)
    {
        // The days missed before today are made up at once, four at most: 3 days away give 102, 30
        // days give 104. Today's step follows later, and day 330 is the end.
        var robot = MakeRobots(day)[0];
        robot.robotType = (int)RobotType.Follow;
        Pass(daysAway * Day);
        Robots.RobotFUpdate();
        Assert.Equal(atOnce, robot.day);
        Assert.InRange(Count(RobotMessageType.GivePower), 0, Math.Min(daysAway, 5));
        // Today's step is planned as a message with its own time, so the clock must pass before
        // the second update carries it out.
        Pass(800);
        Robots.RobotFUpdate();
        Assert.Equal(later, robot.day);
        Assert.Equal(GameRule.Business.GetShopLevelByDay(later), robot.shopLevel);
    }

    [Fact]
    public void The_furthest_friends_can_be_asked_and_their_help_holds_for_that_day()
    {
        // Days 40 to 70 with ids from 100001, so the furthest friend, at day 70, is 100031 and
        // stands at the top.
        var friends = MakeRobots(Enumerable.Range(40, 31));
        var popup = Open(Popups.ShowWantHelpDialog());
        var rows = Rows<WantHelpItemController>(popup);
        Assert.Equal("100031", rows[0].Name);
        Assert.Equal(6, rows.Count(row => row.Need("Panel/remind").Active));
        // Asks one friend alone. The button for all then adds 20 more, days 50 to 69, and does not
        // ask this one twice.
        TapOn(rows[0].Need("Panel/help"));
        Assert.True(rows[0].Need("Panel/helped").Active);
        Assert.Equal(1, Count(RobotMessageType.Help));
        Press(popup, "btn_send");
        Assert.Equal(Enumerable.Range(50, 21), friends.Where(friend => friend.isAskedHelp == 1).Select(friend => friend.day));
        Assert.Equal(21, Count(RobotMessageType.Help));
        // The calls are planned but not yet due, so no help comes before the clock has passed.
        Assert.Empty(Robots.PerformRobotMessage3(true));
        Assert.Equal(40, Player.helpDay);

        Pass(600);
        Assert.Equal(21, Robots.PerformRobotMessage3(true).Count);
        // Help is bound to helpDay, here 40. On day 41 it does not count, and back on day 40 it is
        // there again.
        Player.day_progress++;
        Assert.Empty(Robots.PerformRobotMessage3(true));
        Player.day_progress--;
        // With true the messages are only looked at and stay in the book; with false they are used
        // up.
        Assert.Equal(21, Robots.PerformRobotMessage3(false).Count);
        Assert.Equal(0, Count(RobotMessageType.Help));
    }

    [Fact]
    public void A_failed_call_for_help_can_be_repeated_and_so_can_yesterdays()
    {
        Player.day_progress = 1;
        // This one was asked already, but a day passes below, so the mark must not keep it from
        // being asked again.
        MakeRobots(50)[0].isAskedHelp = 1;
        Befriend("1001");
        Pass(Day);
        var popup = Open(Popups.ShowWantHelpDialog());
        // The call fails as a whole: no row may show the friend as asked, and the button must work
        // a second time.
        CutLine();
        Press(popup, "btn_send");
        Assert.DoesNotContain("已求助", Words(popup.Object));
        CutLine(false);
        Press(popup, "btn_send");
        // Both friends are marked, but just the robot gets a planned message; the neighbour is
        // asked through the server.
        Assert.Equal(2, Book.friends.Count(friend => friend.isAskedHelp == 1));
        Assert.Equal(1, Count(RobotMessageType.Help));

        Pass(Hour);
        ResqusetTool.Instance.RequestHelpResult(thank => Popups.ShowHelpThankDialog().InitData(thank!));
        World.Advance(1);
        // The neighbour was added after the robot and is therefore the second friend.
        Assert.Contains($"{Book.friends[1].nickname} 帮助你通过了第1天", Words(World.FindAll<HelpThankDialog>().Single().Object));
    }

    [Fact]
    public void Midnight_lets_friends_be_asked_again_in_the_open_list()
    {
        MakeRobots(50, 60);
        var popup = Open(Popups.ShowWantHelpDialog());
        Press(popup, "btn_send");
        Assert.False(popup.btnSend.Interactive);
        // The popup stays open over midnight, and the two seconds after it let the popup notice
        // the new day by itself.
        Pass(Day);
        World.Advance(2);
        Assert.True(popup.btnSend.Interactive);
        Assert.DoesNotContain("已求助", Words(popup.Object));
    }

    [Fact]
    public void Friends_who_are_no_further_cannot_help()
    {
        // One is behind the player, one is level, and the one who is ahead is deleted, so nobody
        // is left to ask.
        MakeRobots(39, 40, 90)[2].isDeleted = 1;
        var popup = Open(Popups.ShowWantHelpDialog());
        Assert.True(popup.noBodyText.Active);
        Assert.False(popup.btnSend.Object.Active);
    }

    /// <summary>
    /// The first id is shown by a name, the second, for which no name is found, by the id itself.
    /// </summary>
    [Theory]
    [InlineData("100001", " 栗子妈妈 ")]
    [InlineData("1042", " ID:1042 ")]
    public void A_day_passed_for_somebody_names_them_even_if_they_are_a_friend_no_more(string id, string name)
    {
        Gallery.SocialSamples.Helped(id, 1860);
        Assert.Contains($"{name} 顺利通过了 36 天 收入  1860", Words(World.FindAll<HelpWinResultDialog>().Single().Object));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_is_ranked_among_friends_and_with_a_server_in_the_town(bool isOnline)
    {
        SysConfig.NetOn = isOnline;
        // The player at day 40 comes between 50 and 30. The friend at day 90 is deleted and must
        // not push them down to third.
        MakeRobots(30, 50, 90)[2].isDeleted = 1;
        var popup = Popups.ShowRankingDialog();
        popup.InitData((int)RankingDialog.BigTabType.Master);
        Open(popup);
        Assert.Equal(["ID:100002", "我", "ID:100001"], Rows<RankingItemController>(popup).Select(row => row.Need<Text>("Panel/name").Text));
        Assert.Contains("我的排名 2", Words(popup.Object));
        Press(popup, "tabs/btn_place");
        // Without a server the town's list stays empty and the title falls back to the plain one,
        // with no further popup to report an error.
        Assert.Equal(isOnline, Rows<RankingItemController>(popup).Count > 0);
        Assert.Equal(!isOnline, Words(popup.Object).Contains("未入榜"));
        Assert.Equal(isOnline ? Records.UserData!.citys : "排  名", popup.title.Text);
        Assert.Equal(1, BaseDialog.DialogCount);
    }

    [Fact]
    public void Each_tab_of_the_later_rankings_is_asked_for_whenever_it_is_shown()
    {
        MakeRobots(30, 50);
        var popup = Popups.ShowRankingDialog1();
        popup.InitData((int)PlayerRankings.BigTabType.Friend);
        Open(popup);
        Assert.Equal(["ID:100002", "我", "ID:100001"], Rows<RankingItemController>(popup).Select(row => row.Need<Text>("Panel/name").Text));
        Press(popup, "tabs/btn_master");
        Assert.Equal("排  名", popup.title.Text);
        Assert.True(popup.masterRankingPanel.Need("list").Active);
        // Kept to compare with the town's tab, which gets the same names from the server here,
        // under another title and with the warning shown.
        var masters = Rows<RankingItemController>(popup).ConvertAll(row => row.Need<Text>("Panel/name").Text);
        Press(popup, "tabs/btn_place");
        Assert.Equal(Records.UserData!.citys, popup.title.Text);
        Assert.True(popup.warning.Active);
        Assert.Equal(masters, Rows<RankingItemController>(popup).ConvertAll(row => row.Need<Text>("Panel/name").Text));

        // The masters were already loaded once. That they are gone after the cut shows that the
        // tab asks again and does not show old rows.
        CutLine();
        Press(popup, "tabs/btn_master");
        Assert.Contains("未入榜", Words(popup.Object));
        Assert.True(popup.btn_master.Interactive);
        var row = popup.placeRankingPanel.GetAllBelow<RankingItemController>()[0];
        // Filled by hand to check how a place is written: grade 3 becomes 白银, level 4 becomes IV,
        // and 12 drinks become X12.
        row.InitData(Book.friends[0], 3, pGrade: 3, pLevel: 4, pZodiziCount: 12);
        Assert.Equal(["白银", "IV", "X12"], row.Object.Need("Panel/masterPanel").GetAllBelow<Text>().Select(text => text.Text));
    }

    // Of five days or more, the last four missed ones can still bring a gift.
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 1, 1)]
    [InlineData(3, 1, 3)]
    [InlineData(40, 1, 5)]
    [InlineData(40, 2, 4)]
    public void A_robot_sends_at_most_a_gift_for_each_of_a_few_days(int daysAway, int mode, int most)
    {
        var robot = MakeRobots(50)[0];

        // Of this kind each draw but one in a hundred brings something.
        robot.robotType = 9;
        Pass(daysAway * Day);
        Robots.RobotToGivePowerOfDay(robot, mode);
        Assert.InRange(Count(RobotMessageType.GivePower), 1, most);
        // The oldest gift lies within the allowed days too: with 5 at most, none is as old as six
        // days.
        Assert.True(Book.robotMessage.Min(gift => long.Parse(gift.timestamp, null)) > GameRule.Time.current - ((most + 1) * Day));
        // The form without a robot goes over the same days again, and the sum may still not exceed
        // the limit.
        Robots.RobotToGivePowerOfDay(mode);
        Assert.InRange(Count(RobotMessageType.GivePower), 1, most);
    }

    [Fact]
    public void A_robot_whose_deletion_was_cut_off_sends_nothing_after_the_next_one()
    {
        var robot = MakeRobots(50)[0];
        Robots.RobotMessageOfGivePower(robot, changeTime: false, 0, 0);
        // Deleting a robot must take its planned messages along, or the gift would still arrive
        // from a friend who is gone.
        Robots.DelFriendRobot(robot);
        Assert.Equal(0, Count(RobotMessageType.GivePower));
    }

    [Fact]
    public void A_message_is_found_by_its_key_whoever_names_it()
    {
        // A gift at time 1000 has the key of robot id and time, such as 100002,1000. Each robot
        // also gets a call for help with a time of its own.
        foreach (var robot in MakeRobots(20, 30, 40))
        {
            Robots.RobotMessageOfGivePower(robot, changeTime: false, 0, 1000);
            Robots.RobotMessageOfHelp(robot);
        }

        // The same deletion by three ways: a whole message, one that carries just the key, and a
        // list of keys.
        Robots.DelRobotMessage(Book.robotMessage[0], RobotMessageType.GivePower);
        Robots.DelRobotMessage(new Store.FriendMessage { id = "100002,1000" }, RobotMessageType.GivePower);
        // This is the key of a gift, looked for among the calls for help. Key and kind must both
        // fit, so nothing is deleted.
        Robots.DelRobotMessage(["100003,1000"], RobotMessageType.Help);
        Assert.Equal(1, Count(RobotMessageType.GivePower));
        Assert.Equal(3, Count(RobotMessageType.Help));
        Assert.Equal("100003", Book.robotMessage.Single(message => message.messageType == (int)RobotMessageType.GivePower).robotId);
    }

    private static int Count(RobotMessageType type) => Book.robotMessage.Count(message => message.messageType == (int)type);
}

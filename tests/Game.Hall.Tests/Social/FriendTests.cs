/*
 * Works the friend popup through its buttons: giving and taking bottles, finding, adding and
 * removing friends, and answering messages. Show opens a new popup on one tab, and the tests then
 * compare its rows and toast with the counters in Player and the lists in Book. Friends are either
 * robots, handled in the local records, or other people, for whom the server must answer. CutLine
 * breaks the connection and CutLine(false) restores it, so a single press can succeed for the
 * robots and fail for the rest. Many tests then press again to prove that nothing is done twice.
 */
using ClientDefine;
using Engine;
using KVX;
using QVFW;
using Review;
using Zodizi;
using ZodiziHouseScene;
using Kind = FriendRobot.RobotMessageType;

namespace Game.Tests.Hall;

public sealed class FriendTests : SocialStage
{
    /// <summary>
    /// A person known to the server, unlike the robots of MakeRobots, whose ids count up from
    /// 100001.
    /// </summary>
    private const string Neighbour = "1001";
    /// <summary>
    /// Tab numbers, used both in the button path that Show builds and as the argument of
    /// OnclickTab.
    /// </summary>
    private const int Mine = 1, Add = 2, Messages = 3;

    /// <summary>
    /// Null until Show has run, so Toast and Press need a Show before them. Each Show replaces it,
    /// and rows fetched earlier belong to the old popup.
    /// </summary>
    private FriendDialog popup = null!;

    private string Toast => popup.Object.Need<Text>("Image/Text").Text;

    /// <summary>
    /// The day's limit is 20 bottles. After 15 there is enough for all five friends, after 18 only
    /// two are left to give, and after 20 none.
    /// </summary>
    [Theory]
    [InlineData(15, "11111", "发送体力成功")]
    [InlineData(18, "00011", "已随机向2位好友赠送小体力瓶")]
    [InlineData(20, "00000", "体力瓶赠送已达上限")]
    public void Bottles_for_all_go_first_to_those_who_got_most(int sentToday, string given, string toast)
    {
        // The counts rise from 0 to 4 along the list, so the last two friends come first. Giving
        // in list order would yield 11000 where 00011 is expected.
        foreach (var (i, robot) in MakeRobots(50, 50, 50, 50, 50).Index())
            robot.givenCount = i;

        Player.giveFriendCount = sentToday;
        Show(Mine);
        Press(popup, "myFriendPanel/buttonPanel/sendButton");
        Assert.Equal(given, string.Concat(Book.friends.Select(friend => friend.isGiven)));
        Assert.Equal(toast, Toast);
        Assert.Equal(20, Player.giveFriendCount);
        Assert.Contains("明天再送", Words(popup.Object));
    }

    [Fact]
    public void Robots_have_got_their_bottles_also_when_the_line_to_the_others_breaks()
    {
        const string Send = "myFriendPanel/buttonPanel/sendButton";
        MakeRobots(50, 50);
        Befriend(Neighbour);
        Show(Mine);
        // Cut only after the popup is filled, so that just the sending fails.
        CutLine();
        Press(popup, Send);
        Assert.Equal(["100001", "100002"], Book.friends.Where(friend => friend.isGiven == 1).Select(friend => friend.id));
        AssertToldOfFailure();
        // The failure is told in its own message, and no toast may claim success beside it.
        Assert.Empty(Toast);
        Assert.Equal(2, Player.giveFriendCount);

        CutLine(false);
        Press(popup, Send);
        Assert.All(Book.friends, friend => Assert.Equal(1, friend.isGiven));
        Assert.Equal("发送体力成功", Toast);
        // The second press reaches only the neighbour: the count goes from 2 to 3, while giving to
        // the robots again would make it 5.
        Assert.Equal(3, Player.giveFriendCount);
    }

    [Fact]
    public void A_friend_gets_one_bottle_a_day_and_a_neighbour_gives_back()
    {
        Befriend(Neighbour);
        Show(Mine);
        TapOn(Rows<MyFriendItemController>(popup)[0].Need("Panel/Button"));
        // A second tap on the same row must send nothing: one request and one bottle are expected
        // below.
        TapOn(Rows<MyFriendItemController>(popup)[0].Need("Panel/Button"));
        Assert.Equal(1, TimesAsked("vimmany"));
        Assert.Equal(1, Player.giveFriendCount);
        Assert.Equal(1, Book.friends[0].givenCount);
        Assert.Contains("已赠送", Words(popup.Object));
        Assert.Contains("明天再送", Words(popup.Object));

        Pass(Day);
        // The friends' data is brought to the new day before the broadcast goes out, because the
        // popup that is still open is expected to follow it without being shown again.
        GameRule.Friend.CheckFriendEveryTimestamp();
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
        World.Advance(0.5);
        Assert.DoesNotContain("已赠送", Words(popup.Object));
        Assert.Contains("一键赠送", Words(popup.Object));
        Show(Mine);
        Assert.True(popup.Object.Need("buttonPanel/Button3/Image").Active);
        Press(popup, "buttonPanel/Button3");
        Assert.False(popup.Object.Need("buttonPanel/Button3/Image").Active);
        int before = Bottles;
        // Only a row with an active take button holds a bottle; other messages, such as
        // applications, are passed over.
        var gift = Rows<MessageItemController>(popup).First(row => row.Need("Panel/buttonPanel/getBtn").Active);
        // Kept before the tap, since the row is expected to be gone afterwards.
        string id = gift.Name;
        TapOn(gift.Need("Panel/buttonPanel/getBtn"));
        // Opening the inbox anew checks that the message is gone from the data as well, not just
        // from the rows on the screen.
        Show(Messages);
        Assert.Equal(before + 1, Bottles);
        Assert.Equal(1, Player.getFriendCount);
        Assert.DoesNotContain(Rows<MessageItemController>(popup), row => row.Name == id);
    }

    [Fact]
    public void Those_ticked_leave_the_list_once_the_server_agrees_and_robots_go_at_once()
    {
        Book.robots.AddRange(MakeRobots(50, 60));
        Book.robots.ForEach(robot => robot.robotType = (int)FriendRobot.RobotType.Follow);
        Befriend(Neighbour);
        Show(Mine);
        Press(popup, "myFriendPanel/buttonPanel/deleteButton");
        // Row 1 is tapped twice and so ends unticked. Rows 0 and 2 stay chosen, which are the
        // robot 100001 and the neighbour.
        foreach (int row in (int[])[0, 1, 2, 1])
            TapOn(Rows<MyFriendItemController>(popup)[row].Need("Panel/checkBox"));

        // The new hour strikes between ticking and deleting, and the ticks must outlive it.
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
        CutLine();
        Press(popup, "myFriendPanel/deleteButtonPanel/deleteButton");
        // Of three friends only robot 100001 is gone. The neighbour stays listed until the server
        // has agreed.
        Assert.Equal(2, Rows<MyFriendItemController>(popup).Count);
        Assert.Single(Book.robots);
        AssertToldOfFailure();

        CutLine(false);
        // Nothing is ticked again: the neighbour must still be chosen from the first try.
        Press(popup, "myFriendPanel/deleteButtonPanel/deleteButton");
        Assert.Equal("100002", Rows<MyFriendItemController>(popup).Single().Name);
        Assert.Equal("100002", Book.robots.Single().id);
        Assert.Contains("1人", Words(popup.Object));
    }

    [Fact]
    public void A_list_that_is_left_while_it_fills_is_complete_later()
    {
        Show(Mine);
        popup.OnclickTab(Add);
        // Waits for the first row only, so that the tab is left while the rest are still being
        // added.
        Await(() => Rows<RemindFriendItemController>(popup).Count > 0);
        popup.OnclickTab(Mine);
        World.Advance(1);
        popup.OnclickTab(Add);
        World.Advance(1);
        Assert.Equal(9, Rows<RemindFriendItemController>(popup).Count);
        // Leaving halfway must not keep the button locked, or the list could not be changed any
        // more.
        Assert.True(popup.Object.Need<Button>("addFriendPanel/buttonPanel/changeButton").Interactive);
    }

    [Fact]
    public void Other_people_are_recommended_from_the_first_one_on()
    {
        Show(Add);
        World.Advance(1);
        var list = popup.Object.Need<ScrollView>("addFriendPanel/ScrollView");
        list.ScrollToEnd();
        // Proves that the list really had moved; otherwise the zero at the end would say nothing
        // about the jump back to the top.
        Assert.NotEqual(0, list.Scrolled.Y);
        Press(popup, "addFriendPanel/buttonPanel/changeButton");
        World.Advance(1);
        Assert.Equal(9, Rows<RemindFriendItemController>(popup).Count);
        Assert.Equal(0, list.Scrolled.Y);
    }

    [Fact]
    public void All_nine_who_were_recommended_become_friends_after_a_while()
    {
        Show(Add);
        Press(popup, "addFriendPanel/buttonPanel/addButton");
        Assert.Equal("发送成功", Toast);
        Assert.Equal(9, Player.addFriendCount);
        // Six of the nine were robots. The other three are people, whose agreement comes from the
        // server.
        Assert.Equal(6, Book.robots.Count);
        // All nine were asked and left the list, so these are nine others who took their place.
        Assert.Equal(9, Rows<RemindFriendItemController>(popup).Count);
        Press(popup, "buttonPanel/Button1");
        Assert.Contains("申请已经送到了", Words(popup.Object));

        // Those who were asked agree only as time passes, and the list is opened again to show
        // them.
        Pass(2 * Hour);
        Show(Mine);
        Assert.Contains("9人", Words(popup.Object));
        Assert.Equal(Enumerable.Range(100001, 6).Select(id => $"{id}"),
            Book.friends.Where(friend => friend.isRobot == 1).Select(friend => friend.id));
    }

    /// <summary>
    /// There is room for 200 friends and an allowance of 100 requests a day, and the smaller
    /// remainder decides. With 198 friends two are asked, so 90 becomes 92 and 7 rows stay. With 97
    /// already asked only three fit, and 6 rows stay.
    /// </summary>
    [Theory]
    [InlineData(198, 90, 92, "发送成功")]
    [InlineData(0, 97, 100, "发送成功")]
    [InlineData(200, 0, 0, "您的好友数量已达上限")]
    [InlineData(0, 100, 100, "超过每日好友添加上线")]
    public void No_more_are_asked_than_there_is_room_and_allowance_for(int friends, int before, int after, string toast)
    {
        MakeRobots(Enumerable.Repeat(50, friends));
        Player.addFriendCount = before;
        Show(Add);
        Press(popup, "addFriendPanel/buttonPanel/addButton");
        Assert.Equal(after, Player.addFriendCount);
        Assert.Equal(toast, Toast);
        Assert.Equal(9 - (after - before), Rows<RemindFriendItemController>(popup).Count);
        // The hint to come back tomorrow belongs to the used-up allowance alone, not to a full
        // list of friends.
        Assert.Equal(after == 100, Words(popup.Object).Contains("明天再加"));
    }

    [Theory]
    [InlineData("20001", "无法添加自己为好友")]
    [InlineData("7", "该玩家账号不存在")]
    [InlineData(Neighbour, "ta已经是您的好友")]
    [InlineData("1002", "发送成功")]
    public void A_player_is_found_by_their_id(string id, string toast)
    {
        Befriend(Neighbour);
        Show(Add);
        popup.Object.Need<InputField>("addFriendPanel/searchPanel/InputField").Text = id;
        Press(popup, "addFriendPanel/searchPanel/Button");
        // Some ids are turned down by the search and leave no row, others only when they are
        // added. Tapping whatever rows there are covers both.
        Rows<RemindFriendItemController>(popup).ForEach(row => TapOn(row.Need("mainPanel/add")));
        Assert.Equal(toast, Toast);
        Assert.Empty(Rows<RemindFriendItemController>(popup));
        Press(popup, "addFriendPanel/deleteButtonPanel/backButton");
        // Going back from a search must bring the recommendations back.
        Assert.NotEmpty(Rows<RemindFriendItemController>(popup));
    }

    [Fact]
    public void A_player_is_listed_once_though_the_enter_key_is_pressed_twice()
    {
        Show(Add);
        var field = popup.Object.Need<InputField>("addFriendPanel/searchPanel/InputField");
        field.Text = "1002";
        field.Submitted.Call(field.Text);
        // No time passes between the two calls, so the second search starts before the first has
        // been answered.
        field.Submitted.Call(field.Text);
        World.Advance(1);
        Assert.Single(Rows<RemindFriendItemController>(popup));
    }

    /// <summary>
    /// Ten bottles may be taken a day. After 8, two of the three are taken and one row stays; after
    /// 10, none are taken and all three stay.
    /// </summary>
    [Theory]
    [InlineData(8, 2)]
    [InlineData(10, 0)]
    public void Taking_all_stops_at_the_days_limit_and_accepts_all_who_applied(int takenToday, int taken)
    {
        MakeRobots(50, 50, 50).ForEach(robot => Send(Kind.GivePower, robot, ago: 0));
        Player.getFriendCount = takenToday;
        int before = Bottles;
        Show(Messages);
        // Makes sure there is an application at the start, as the last check depends on its being
        // accepted.
        Assert.Contains("请求成为好友", Words(popup.Object));
        Press(popup, "messageFriendPanel/buttonPanel/Button");
        Assert.Equal(before + taken, Bottles);
        Assert.Equal(10, Player.getFriendCount);
        // The gift dialog joins the popup only if at least one bottle was taken.
        Assert.Equal(taken > 0 ? 2 : 1, BaseDialog.DialogCount);
        Assert.Equal(3 - taken, Rows<MessageItemController>(popup).Count);
        Show(Mine);
        // Applications fall under no limit for bottles, so the person is a friend in both rows.
        Assert.Contains(Book.friends, friend => friend is { isRobot: 0, isDeleted: 0, nickname.Length: > 0 });
    }

    [Fact]
    public void The_bottles_of_robots_are_taken_once_also_when_the_line_to_the_others_breaks()
    {
        const string TakeAll = "messageFriendPanel/buttonPanel/Button";
        Befriend(Neighbour);
        Show(Mine);
        // The bottle given today is what brings one back from the neighbour on the next day.
        TapOn(Rows<MyFriendItemController>(popup)[0].Need("Panel/Button"));
        Pass(Day);
        // Counts the robots' update as done, so that the two bottles sent below are the only ones
        // the robots bring.
        Player.robotUpdateTimestamp = GameRule.Time.currentStamp;
        MakeRobots(50, 50).ForEach(robot => Send(Kind.GivePower, robot, ago: 0));
        int before = Bottles;
        Show(Messages);
        CutLine();
        Press(popup, TakeAll);
        Assert.Equal(before + 2, Bottles);
        Assert.Equal(2, Player.getFriendCount);
        Assert.DoesNotContain(Rows<MessageItemController>(popup), row => row.Name.StartsWith("100001"));
        Shown<Review.masterGameGiftDialog>().Dismiss();
        World.Advance(1);

        CutLine(false);
        Press(popup, TakeAll);
        // Only the neighbour's bottle is added now. Taking those of the robots once more would
        // give five instead of three.
        Assert.Equal(before + 3, Bottles);
        Assert.Equal(3, Player.getFriendCount);
    }

    [Fact]
    public void The_red_dot_of_an_application_leads_to_the_inbox()
    {
        Show(Mine);
        Assert.True(popup.Object.Need("buttonPanel/Button3/Image").Active);
        Press(popup, "buttonPanel/Button3");
        Assert.Contains("请求成为好友", Words(popup.Object));
        Press(popup, "buttonPanel/Button1");
        // Looking at the inbox is enough to put the dot out, even though the application has not
        // been answered.
        Assert.False(popup.Object.Need("buttonPanel/Button3/Image").Active);
    }

    [Theory]
    [InlineData("agreeBtn", 1)]
    [InlineData("refuseBtn", 0)]
    public void An_application_that_is_answered_does_not_come_again(string button, int friends)
    {
        Show(Messages);
        string id = Rows<MessageItemController>(popup)[0].Name;
        TapOn(Rows<MessageItemController>(popup)[0].Need("Panel/buttonPanel/" + button));
        Show(Messages);
        Assert.DoesNotContain(Rows<MessageItemController>(popup), row => row.Name == id);
        // Entries marked as deleted may still be in the list, so only the others count as friends.
        Assert.Equal(friends, Book.friends.Count(friend => friend.isDeleted == 0));
    }

    /// <summary>
    /// Helping takes more than 1 power. With 1 the power dialog is asked for and the call stays in
    /// the list; with 2 the level is asked for and the call is used up. Ignoring removes it without
    /// telling anybody.
    /// </summary>
    [Theory]
    [InlineData("helpBtn", 1, MainViewMediator.MSG_KEY_SHOW_DIALOG_POWER, 1)]
    [InlineData("helpBtn", 2, MainViewMediator.MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL, 0)]
    [InlineData("ignoreBtn", 2, null, 0)]
    public void A_call_for_help_leads_into_the_friends_day_if_there_is_power(string button, int power, int? told, int callsLeft)
    {
        // 150 seconds are shown as 2 minutes, rounded down. The 36 is the robot's day, which Send
        // copies into the level of the message.
        Send(Kind.ApplyHelp, MakeRobots(36)[0], ago: 150);
        Player.power = power;
        Show(Messages);
        var row = Rows<MessageItemController>(popup).Single(row => Words(row).Contains("ID:100001 求大神帮忙! 2分钟前 36天 简单"));
        TapOn(row.Need("Panel/buttonPanel/" + button));
        // Gives null when nothing was told and throws when more than one message was, so each row
        // allows one at most.
        Assert.Equal(told, Told.Select(message => (int?)message.what).SingleOrDefault());
        Assert.Equal(callsLeft, Book.robotMessage.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_server_the_stored_friends_are_there_and_nobody_waits(bool isNetOn)
    {
        MakeRobots(50);
        SysConfig.NetOn = isNetOn;
        CutLine();
        Show(Mine);
        Press(popup, "myFriendPanel/buttonPanel/sendButton");
        // The only friend is a robot, so sending succeeds without a server.
        Assert.Equal("发送体力成功", Toast);
        Press(popup, "buttonPanel/Button2");
        Assert.Contains("街上静悄悄的", Words(popup.Object));
        Press(popup, "buttonPanel/Button3");
        Assert.Contains("暂时没有新消息", Words(popup.Object));
        Press(popup, "btn_close");
        // A waiting dialog left behind by one of the failed requests would be counted here.
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void Each_of_the_days_five_brings_a_bottle_once_and_then_the_popup_goes()
    {
        int before = Bottles;
        var five = Open(Popups.ShowRemindFriendDialog());
        CutLine();
        Press(five, "btn_send");

        // The robots among them have heard, and won't be asked twice.
        Assert.Equal(before, Bottles);
        // Three of the five are robots and are noted at once, but no bottle is paid while the
        // server is out of reach.
        Assert.Equal(3, Book.robots.Count);

        CutLine(false);
        TapOn(Rows<RemindFriendItemController>(five)[0].Need("mainPanel/add"), wait: 1);
        Assert.Equal(before + 1, Bottles);
        Assert.Equal(4, Rows<RemindFriendItemController>(five).Count);
        Press(five, "btn_send");
        // Pressed again without a pause. The sum must still end at five bottles, one for each
        // person.
        Press(five, "btn_send");
        World.Advance(1);
        Assert.Equal(before + 5, Bottles);
        Assert.Equal(1, Player.addFriendCount);
        // Still three, so the robots noted while the line was cut were not added a second time.
        Assert.Equal(3, Book.robots.Count);
        Assert.True(five.IsDestroyed);
    }

    /// <summary>
    /// Writes the message straight into the book, dated the given number of seconds back. The id
    /// joins kind, robot and time, so two of one kind from one robot in the same second would share
    /// it.
    /// </summary>
    private static void Send(Kind kind, Store.UserFriend robot, int ago)
    {
        string time = $"{GameRule.Time.current - ago}";
        Book.robotMessage.Add(
            new() { id = $"{kind:D},{robot.id},{time}", messageType = (int)kind, robotId = robot.id, timestamp = time, level = robot.day });
    }

    /// <summary>
    /// Looks through the whole world, as the message need not be part of the popup, and skips texts
    /// that are not active.
    /// </summary>
    private void AssertToldOfFailure() =>
        Assert.Contains(World.FindAll<Text>(), text => text.Object.Active && text.Text.Contains("无法连接服务器"));

    /// <summary>
    /// Dismisses whatever is open and gives it half a second to go, so that searches and dialog
    /// counts meet only the new popup.
    /// </summary>
    private void Show(int tab)
    {
        foreach (var open in World.FindAll<BaseDialog>())
            open.Dismiss();

        World.Advance(0.5);
        popup = Open(Popups.ShowFriendDialog());
        Press(popup, $"buttonPanel/Button{tab}");
    }
}

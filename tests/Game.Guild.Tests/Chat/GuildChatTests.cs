/*
 * Plays the guild chat through its screens against a neighbours' server whose answers can be
 * changed or dropped. Most tests start with Join or FoundGuild, find a message with Await, act on
 * it with Tap or Say, and then read the shared message list, the words on the screen or the open
 * dialogs. The proxy behind Guild and List is looked up at each use, so they show the state of the
 * current stage and need a HubStage first. Time passes in two ways: World.Advance plays it, while
 * Pass skips most of it on the clock. The player is uid 7 throughout.
 */
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Guild.Tests.Chat;

/// <summary>A member among the neighbours of their guild.</summary>
public sealed class GuildChatTests
{
    private static GuildProxy Guild => Facade.GetInstance().InstanceProxy<GuildProxy>();

    private static List<GuildChatSimpleMsg> List => Guild.Guild_Data.listMsg;

    [Fact]
    public void Members_talk_with_the_player_and_fill_a_request_for_power()
    {
        using var hub = Join();
        Assert.Contains(List, message => message.tipstype == GuildMessageKind.Text && message.uid != "7");
        Assert.Equal("G#1", RiroduZiduIF.Instance.roomid);

        Say(hub, "大家好");
        Pass(hub, 20);
        // The first and last index of the player's messages must agree, which proves that the sent
        // words stand in the list once and are not doubled by an echo from the room. Whatever
        // follows that index is an answer to them.
        int own = List.FindIndex(message => message.uid == "7");
        Assert.Equal("大家好", List[own].contents);
        Assert.Equal(own, List.FindLastIndex(message => message.uid == "7"));
        Assert.Contains(List.Skip(own + 1), message => message.uid != "7" && message.tipstype == GuildMessageKind.Text);

        hub.TapSeen("Btm/BtnAskHelp");
        // The four-hour countdown has just begun, and the pattern leaves up to ten seconds for the
        // tap itself. The second tap falls within it and must not add another request.
        Assert.Matches("03:59:5[0-9]", hub.Words);
        hub.TapSeen("Btm/BtnAskHelp");
        Assert.Single(List, message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp });
        // At most 30 rounds of 300 seconds make two and a half hours, so the six helps must come
        // before the countdown of four hours ends. The request is searched for anew in each round,
        // since help can move it in the list.
        for (int i = 0; i < 30 && List.Find(message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp })!.helpint != "6"; i++)
            Pass(hub, 300, 5);

        long before = Power;
        // TapSeen needs the button on the screen, so the list is first scrolled to the row of the
        // finished request. Collecting it pays 30 power and takes the request out of the list.
        hub.World.FindAll<ListView>().First(list => list.Name == "Scroll View")
            .GoTo(List.FindIndex(message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp }));
        hub.World.Advance(.1);
        hub.TapSeen("helpFinishRoot/Btnget");
        Assert.Equal(before + 30, Power);
        Assert.DoesNotContain(List, message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp });

        hub.PressBack();
        Assert.DoesNotContain(Define.UIName.GuildChatRoom, hub.Dialogs);
        hub.World.Advance(20);
        Assert.DoesNotContain("G#", RiroduZiduIF.Instance.roomid); // back among everybody
    }

    [Fact]
    public void Who_leaves_hears_first_that_the_power_they_asked_for_is_lost()
    {
        const string Warning = "你求助的体力还没有领取";
        using var hub = Join();
        Assert.DoesNotContain(Warning, LeaveAndReadQuestion());
        // The first question is closed without leaving, because the player must still be a member
        // to ask for power and to be questioned a second time. Only the open request differs
        // between the two readings.
        hub.TapSeen("btn_right", 1);
        hub.PressBack();
        hub.TapSeen("Btm/BtnAskHelp", 1);
        Assert.Contains(Warning, LeaveAndReadQuestion());

        string LeaveAndReadQuestion()
        {
            hub.Open("GuildDetail", Guild.guildID);
            hub.World.Advance(1);
            hub.TapSeen("UI/ButtonLeave", 1);
            Assert.Contains("确定要退出吗", hub.Words);
            return hub.Words;
        }
    }

    [Fact]
    public void A_member_helps_the_others_once_each_and_opens_their_packets()
    {
        using var hub = Join();
        var request = AwaitRequestForPower(hub);
        long power = Power;
        Tap(hub, request, "askHelpRoot/progress/Button");
        Assert.Contains("7", List.Find(message => message.tipsid == request.tipsid)!.helpuid.Split(','));
        Assert.Equal(power + 1, Power);
        // The tap has already taken the reward for this request, so asking again gives false. The
        // same tipsid under another gid still gives true: a reward is remembered by guild and
        // message together, not by tipsid alone.
        Assert.False(Guild.TakeHelpReward(request));
        Assert.True(Guild.TakeHelpReward(new() { gid = "2", tipsid = request.tipsid }));

        hub.Clock.Pass(2 * 86400); // packets are rare
        var packet = Await(hub, message => message.tipstype == GuildMessageKind.RedPacket);
        Tap(hub, packet, "vipredpakRoot/btnOpen");
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        Assert.Contains(List, message => message.tipstype == GuildMessageKind.Notice && message.contents.Contains("的礼物,获得了"));
    }

    [Fact]
    public void The_way_to_the_guild_is_marked_until_its_packets_are_open()
    {
        using var hub = Join();
        var packet = Await(hub, message => message.tipstype == GuildMessageKind.RedPacket);
        // With the chat open the packet leaves no mark. Only after the change of scene does the
        // closed packet mark the way to the guild, and opening it must take the mark away at once.
        Assert.False(IsMarked());
        hub.World.Scenes.LoadNow("Davo3V");
        hub.World.Advance(2);
        Assert.True(IsMarked());

        OpenChat(hub);
        // The chat was loaded again, so the packet is looked up by tipsid instead of using the
        // object found earlier, which the list may no longer hold.
        Tap(hub, List.Find(message => message.tipsid == packet.tipsid)!, "vipredpakRoot/btnOpen");
        Assert.False(IsMarked());

        static bool IsMarked() => KVX.Rule.RedDot.CheckReddot(KVX.Rule.RedDot.DesktopPlace.Union);
    }

    [Fact]
    public void Who_may_not_speak_is_told_so_and_leaves_a_request_for_power_as_it_was()
    {
        using var hub = Join(out var server);
        var request = AwaitRequestForPower(hub);
        string helps = request.helpint;
        // Three dollar signs make three braces the hole, so of the five closing braces the last
        // two belong to the JSON. The answer is thus an STE object whose xxid is GuildProxy.Muted,
        // which the chat must read as a refusal and not as the number of a stored message.
        server.Replacements["insertrecord1"] = $$$"""{"STE": {"xxid": {{{GuildProxy.Muted}}}}}""";
        Tap(hub, request, "askHelpRoot/progress/Button");
        Assert.Contains("禁止发言", hub.Words);
        Assert.Equal(helps, List.Find(message => message.tipsid == request.tipsid)!.helpint);
    }

    [Fact]
    public void The_messages_come_also_when_the_members_do_not()
    {
        using var hub = Join(out var server);
        hub.PressBack();
        // Only the request for the members goes unanswered; the one for the messages still works.
        // The chat must not wait for both before it opens and fills its list.
        server.Edit("getguildstr", null);
        OpenChat(hub);
        Assert.Contains(Define.UIName.GuildChatRoom, hub.Dialogs);
        Assert.InRange(List.Count, 5, 500);
    }

    [Fact]
    public void A_chat_whose_messages_could_not_be_loaded_says_so()
    {
        var server = new EditedServer();
        using var hub = new HubStage(shopLevel: 20, online: true, server: server);
        // The answer is taken away before the guild is founded, so no earlier load can have filled
        // the chat.
        server.Edit("getrecord", null);
        FoundGuild(hub);
        OpenChat(hub);
        Assert.Contains(ServerTexts.Failed, hub.Words);
    }

    [Fact]
    public void A_packet_whose_answer_was_lost_stays_closed_and_opens_at_the_next_tap()
    {
        using var hub = Join(out var server);
        var packet = Await(hub, message => message.tipstype == GuildMessageKind.RedPacket);
        server.Edit("getpacket", null);
        Tap(hub, packet, "vipredpakRoot/btnOpen");
        Assert.DoesNotContain(nameof(GetRewardUIForm), hub.Dialogs);
        server.Forget("getpacket");
        // The first step back closes what the failed tap left above the chat, the second the chat
        // itself. The check below makes sure of that, so that OpenChat really loads the list
        // again.
        hub.PressBack();
        hub.PressBack();
        Assert.DoesNotContain(Define.UIName.GuildChatRoom, hub.Dialogs);
        OpenChat(hub);
        Tap(hub, List.Find(message => message.tipsid == packet.tipsid)!, "vipredpakRoot/btnOpen");
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
    }

    [Fact]
    public void A_packet_opens_once_though_the_chat_is_loaded_meanwhile()
    {
        using var hub = Join();
        var packet = Await(hub, message => message.tipstype == GuildMessageKind.RedPacket);
        // The load is started but not awaited, so the packet is opened while the old list is about
        // to be replaced. The player's uid must still be in helpuid afterwards, or the reloaded
        // packet would look closed and could be opened twice.
        Guild.GetChatRecordList(null);
        Facade.GetInstance().SendInstanceCommand<GuildChatMsgCommand>(GuildChatMsgCommand.OpenRedPacket, packet);
        hub.World.Advance(1);
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        Assert.Contains("7", List.Find(message => message.tipsid == packet.tipsid)!.helpuid.Split(','));
    }

    [Fact]
    public void Power_that_was_collected_while_the_line_broke_comes_once_with_the_next_look_at_the_chat()
    {
        using var hub = Join(out var server);
        hub.TapSeen("Btm/BtnAskHelp");
        var request = Await(hub, message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp, helpint: "6" });
        long before = Power;
        // The finished request is collected while gethelp gives no answer, so no power may be
        // added yet. The 30 are owed until the chat is loaded again.
        server.Edit("gethelp", null);
        Guild.GetHelpFinshTili(request);
        hub.World.Advance(1);
        Assert.Equal(before, Power);

        server.Forget("gethelp");

        // The first look pays the 30 power that is owed; the second must leave the sum at before +
        // 30, which shows that the debt is cleared once it is paid.
        for (int look = 0; look < 2; look++)
        {
            Guild.GetChatRecordList(null);
            hub.World.Advance(1);
            Assert.Equal(before + 30, Power);
        }
    }

    [Fact]
    public void A_request_for_power_whose_answer_was_lost_can_be_sent_again_and_stands_once_in_the_chat()
    {
        using var hub = Join(out var server);
        server.Edit("insertrecord1", null);
        hub.TapSeen("Btm/BtnAskHelp");
        Assert.Contains(ServerTexts.Unsent, hub.Words);
        // The statistic feeds the task of asking for power. It must stay at 0 for a request that
        // failed and reach 1, not 2, after the second try.
        Assert.Equal(0, Requests());

        server.Forget("insertrecord1");
        // The pause lets the notice of the failed request go, since the check below would
        // otherwise find its words and take the second try for a failure.
        hub.World.Advance(3);
        hub.TapSeen("Btm/BtnAskHelp");
        Assert.DoesNotContain(ServerTexts.Unsent, hub.Words);
        Assert.Matches("03:59:5[0-9]", hub.Words);
        Assert.Single(List, message => message is { uid: "7", tipstype: GuildMessageKind.PowerHelp });
        Assert.Equal(1, Requests());

        static long Requests() => ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_Union_PowerHelp).count;
    }

    [Fact]
    public void A_new_card_is_celebrated_with_a_packet_for_the_guild()
    {
        using var hub = Join();
        // The chat is closed before the card is set, so the packet has to reach the guild without
        // the chat being open and is found when it opens again.
        hub.PressBack();
        ProxyCollection.userProxy.SetVipCardType(VipCardType.month, autosave: true);
        hub.World.Advance(8);
        OpenChat(hub);
        Assert.Single(List, message => message is { uid: "7", tipstype: GuildMessageKind.RedPacket, viptype: "1" });
        Assert.Contains("成为了月卡VIP", hub.Words);
    }

    [Fact]
    public void A_president_lets_an_applicant_in()
    {
        // The server and the stage share one clock, so skipping hours in Await lets applicants
        // arrive on the server's side too.
        var clock = new ManualClock();
        var server = new EditedServer(clock);
        using var hub = new HubStage(shopLevel: 20, online: true, server: server, clock: clock);
        FoundGuild(hub);
        Facade.GetInstance().SendInstanceCommand<OpenGuildCommand>();
        Await(hub, message => message.tipstype == GuildMessageKind.Application);
        var applicant = List.Find(message => message.tipstype == GuildMessageKind.Application)!; // the one at the top is whole
        string[] open = Applicants();
        // An empty object carries no STE, so the consent counts as unanswered. The applicants must
        // then be the same as before, in the same order, for the president to try again.
        server.Replacements["agreeguild"] = "{}";
        Tap(hub, applicant, "askJoinRoot/btnAgree");
        Assert.Contains("公会那边没有回应", hub.Words);
        Assert.Equal(open, Applicants());

        server.Replacements.Clear();
        hub.World.Advance(2);
        Tap(hub, applicant, "askJoinRoot/btnAgree");
        // Except leaves the uids that were open before and are no longer, and Single demands
        // exactly one: the consent removes this application and no other.
        string joined = Assert.Single(open.Except(Applicants()));

        // The chat hasn't loaded the members anew, and yet the card opens.
        var words = new GuildChatSimpleMsg { uid = joined, tipstype = GuildMessageKind.Text, contents = "我来了" };
        Facade.GetInstance().SendCommand(Define.Notify.Guild_ChatInit, words, GuildChatMsgCommand.ShowMember);
        hub.World.Advance(1);
        Assert.Contains(Define.UIName.GuildSetting, hub.Dialogs);
        GuildDetailData? guild = null;
        // The details arrive through the callback, so guild stays null until the half second below
        // has been played. Two members are the president and the one just let in.
        Guild.GetGuildDetail(Guild.guildID, detail => guild = detail, needwait: false);
        hub.World.Advance(0.5);
        Assert.Equal(2, guild!.peoples.Count);
    }

    [Fact]
    public void Nobody_can_be_reported_for_the_words_of_a_member_who_has_left()
    {
        using var hub = Join();
        var words = new GuildChatSimpleMsg { uid = "99999", tipstype = GuildMessageKind.Text, contents = "后会有期" };
        Facade.GetInstance().SendCommand(Define.Notify.Guild_ChatInit, words, GuildChatMsgCommand.ShowMember);
        hub.World.Advance(1);
        Assert.Contains("这名成员已经不在公会里了", hub.Words);

        var other = Guild.Guild_Data.guildDetailData!.peoples.Find(member => member.uid != "7")!;
        // This time the card is opened for a present member directly, not from a message, and the
        // button for reporting must be inactive because there are no words to report.
        Facade.GetInstance().SendInstanceCommand<OpenGuildPlayerCommand>("0", other);
        hub.World.Advance(1);
        Assert.False(hub.Find("GuildSetting(Clone)").Need("panel/ButtonPanel/reportButton").Active);
    }

    [Fact]
    public void In_a_new_guild_the_player_speaks_first()
    {
        using var hub = new HubStage(shopLevel: 20, online: true);
        FoundGuild(hub);
        OpenChat(hub);
        Assert.Contains("公会里静悄悄的，先说句话吧", hub.Words);
    }

    [Fact]
    public void Without_a_server_the_chat_says_so_and_can_be_left()
    {
        using var hub = Join();
        SysConfig.NetOn = false;
        Say(hub, "有人吗");
        Assert.Contains("没有发送出去，请稍后再试", hub.Words);
        // The text stays in the field when sending fails, so the player need not type it again.
        // The 40 seconds that follow give the broken connection time to fail in other ways, and
        // the close button must still work.
        Assert.Equal("有人吗", hub.Seen("Btm/InputField").Get<InputField>()!.Text);
        hub.World.Advance(40);
        hub.TapSeen("ButtonClose");
        Assert.DoesNotContain(Define.UIName.GuildChatRoom, hub.Dialogs);
    }

    [Fact]
    public void A_picture_reaches_the_guild_from_anywhere_and_the_sharer_hears_how_it_went()
    {
        using var hub = Join();
        hub.PressBack();
        // Each result is added to the list, so comparing the whole list proves that the sharer is
        // told exactly once: 1 for a picture that arrived, 0 for one that did not.
        var told = new List<int>();
        Facade.GetInstance().SendDisposableCommand<SendPcitureCommand>(
            new DesiginInfos { url = "design/1/1/1001.jpg", msg = "草莓", shareResult = told.Add });
        hub.World.Advance(8);
        Assert.Equal([1], told);
        OpenChat(hub);
        Assert.Single(List, message => message is { uid: "7", tipstype: GuildMessageKind.Picture, contents: "design/1/1/1001.jpg;草莓" });
    }

    /// <summary>
    /// The two cases break the way at different pages, selectguild and insertrecord1. Whichever
    /// answer is useless, the sharer must get a single 0 and the same words.
    /// </summary>
    [Theory]
    [InlineData("selectguild", """{"STE":0}""")]
    [InlineData("insertrecord1", "null")]
    public void The_sharer_of_a_picture_that_did_not_arrive_is_told_so(string page, string answer)
    {
        using var hub = Join(out var server);
        server.Replacements[page] = answer;
        var told = new List<int>();
        Facade.GetInstance().SendDisposableCommand<SendPcitureCommand>(
            new DesiginInfos { url = "design/1/1/1001.jpg", msg = "草莓", shareResult = told.Add });
        hub.World.Advance(.5);
        Assert.Equal([0], told);
        Assert.Contains("作品没有分享出去", hub.Words);
    }

    [Fact]
    public void Help_that_has_arrived_is_thanked_for_though_its_answer_was_lost()
    {
        using var hub = Join(out var server);
        var request = AwaitRequestForPower(hub);
        // Only the answer to the help is spoilt, while getrecord still works, so the chat can
        // learn from the records that the help has arrived. In the next test both fail and it
        // can't know.
        server.Replacements["insertrecord1"] = "null";
        Tap(hub, request, "askHelpRoot/progress/Button");
        Assert.Contains("感谢您的助力", hub.Words);
        var known = List.Find(message => message.tipsid == request.tipsid);
        // Others may have filled the request meanwhile, which takes it off the list, so a missing
        // request is as good as one that names the player among its helpers.
        Assert.True(known == null || known.helpuid.Split(',').Contains("7"));
    }

    [Fact]
    public void Help_that_the_network_swallowed_is_told_once()
    {
        using var hub = Join(out var server);
        var request = AwaitRequestForPower(hub);
        server.Edit("insertrecord1", null);
        server.Edit("getrecord", null);
        Tap(hub, request, "askHelpRoot/progress/Button");
        Assert.Contains("网络目前不太稳定", hub.Words);
        Assert.DoesNotContain("帮上忙", hub.Words);
    }

    [Fact]
    public void Words_and_red_packets_reach_only_the_room_that_they_are_for()
    {
        using var hub = Join();
        hub.PressBack();

        // For a while the link stays in the guild's room, in case the player returns.
        Assert.Equal("G#1", RiroduZiduIF.Instance.roomid);
        hub.TapSeen("btn_open");
        Assert.True(ChatRoomLink.IsInWorldRoom);
        hub.Seen("card/input").Get<InputField>()!.Text = "大家好";
        hub.TapSeen("card/btn_send");
        Assert.Equal("", hub.Seen("card/input").Get<InputField>()!.Text);

        // The packet for the new card is still on its way when the link is turned to the world. It
        // must nevertheless reach the guild once, and the words sent in the world room must not
        // turn up there.
        ProxyCollection.userProxy.SetVipCardType(VipCardType.month, autosave: true);
        hub.World.Advance(1);
        ChatRoomLink.TurnToWorld();
        hub.World.Advance(13);
        OpenChat(hub);
        Assert.DoesNotContain(List, message => message.contents.Contains("大家好", StringComparison.Ordinal));
        Assert.Single(List, message => message is { uid: "7", tipstype: GuildMessageKind.RedPacket });
    }

    [Fact]
    public void A_link_that_breaks_after_the_chat_was_closed_leads_back_to_the_world_and_opens_nothing()
    {
        using var hub = Join();
        hub.PressBack();
        // The chat is already closed but the link may still be in the guild's room, so a lost link
        // must not reopen the chat when it connects again; it has to end in the world room.
        RiroduZiduIF.Instance.OnLinkCloseResp("-1");
        hub.World.Advance(5);
        Assert.DoesNotContain(Define.UIName.GuildChatRoom, hub.Dialogs);
        Assert.True(ChatRoomLink.IsInWorldRoom);
    }

    [Fact]
    public void Whoever_follows_a_link_out_of_the_chat_hears_the_world_again()
    {
        using var hub = Join();
        // Following the link closes the chat without its close button or a step back. The way out
        // must still give up the guild's room, for which 20 seconds are allowed.
        LinkScrollAdapter.Go(new LinkViewInfo { redirectInfo = new RedirectInfo(RedirectionType.Yard_Pan) });
        hub.World.Advance(20);
        Assert.Empty(hub.Dialogs);
        Assert.True(ChatRoomLink.IsInWorldRoom);
    }

    [Fact]
    public void The_button_for_power_stays_on_the_screen_wherever_it_is_dropped()
    {
        var size = new System.Numerics.Vector2(130);
        var screen = new System.Numerics.Vector2(1080, 1920);
        // Positions count from the middle of the screen, whose edges lie at 540 and 960. Half the
        // button is 65, so x = -600 becomes -540 + 65 = -475 and y = 960 becomes 960 - 65 = 895.
        // In the second case the middle of the button is still one pixel inside the edge, and it
        // is left where it was dropped.
        Assert.Equal(new(-475, 895), DragButton.CheckPos(new(-600, 960), size, screen));
        Assert.Equal(new(-539, 0), DragButton.CheckPos(new(-539, 0), size, screen));
    }

    [Fact]
    public void A_new_message_leaves_the_list_in_the_hand_that_drags_it()
    {
        using var hub = Join();
        var list = hub.World.FindAll<ListView>().First(list => list.Name == "Scroll View");
        var input = hub.World.Input;
        input.Press(540, 900);
        hub.World.Tick();
        // The finger moves in steps of 20 with a tick after each, since the list sees the input
        // only tick by tick. It must stay pressed until the first message has been heard.
        for (int y = 900; y > 600; y -= 20)
        {
            input.Move(540, y);
            hub.World.Tick();
        }

        // Rows that are measured anew may move the place by a few pixels.
        float place = list.Scrolled.Y;
        Hear();
        Assert.Equal(place, list.Scrolled.Y, 20f);
        // The end of the list must be more than 200 away, or a list that had jumped to the end
        // could hardly be told from one that stayed.
        Assert.True(list.Range.Y > place + 200);

        input.Release(540, 600);
        hub.World.Advance(1);
        Hear();
        // Once the finger is lifted, the next message brings the list to its very end again.
        Assert.Equal(list.Range.Y, list.Scrolled.Y);

        void Hear()
        {
            Guild.SendLocalMsg(new GuildChatSimpleMsg { tipstype = GuildMessageKind.Text, uid = "1001", contents = "今天的花开了" });
            hub.World.Tick();
        }
    }

    private static long Power => ProxyCollection.playerProxy.Player_DataArchive!.power;

    /// <summary>
    /// The uids are copied into a new array, so a result kept from before can be compared with a
    /// later one although the list has changed in between.
    /// </summary>
    private static string[] Applicants() =>
        [.. List.Where(message => message.tipstype == GuildMessageKind.Application).Select(message => message.uid)];

    private static HubStage Join() => Join(out _);

    /// <param name="server">The neighbours' side, whose answers can be changed.</param>
    private static HubStage Join(out EditedServer server)
    {
        var clock = new ManualClock();
        server = new EditedServer(clock);
        var hub = new HubStage(shopLevel: 20, online: true, server: server, clock: clock);
        Guild.JoinGuild("1");
        hub.World.Advance(2);
        return hub;
    }

    /// <summary>Makes the player the president of a guild that has no other members yet.</summary>
    private static void FoundGuild(HubStage hub)
    {
        Guild.CreateGuild(new GuildCreatRequest { uid = "7", names = "月光杂货", headid = "3", types = "2", ulv = "1" });
        hub.World.Advance(1);
    }

    private static void OpenChat(HubStage hub)
    {
        Facade.GetInstance().SendInstanceCommand<OpenGuildCommand>();
        hub.World.Advance(2);
    }

    /// <summary>Waits for a neighbour whom others have begun to help, and who needs more.</summary>
    private static GuildChatSimpleMsg AwaitRequestForPower(HubStage hub) =>
        Await(hub, message => message is { tipstype: GuildMessageKind.PowerHelp, uid: not "7", helpint: "1" or "2" });

    /// <summary>Looks into the chat every six hours until there is such a message.</summary>
    private static GuildChatSimpleMsg Await(HubStage hub, Predicate<GuildChatSimpleMsg> wanted)
    {
        // The list is checked before time passes, so a message that is already there costs
        // nothing. Sixty looks of six hours make 15 days; if nothing came by then, FindLast gives
        // null and the caller fails on it.
        for (int looks = 0; looks < 60 && !List.Exists(wanted); looks++)
            Pass(hub, 21600, 1.6);

        return List.FindLast(wanted)!;
    }

    private static void Tap(HubStage hub, GuildChatSimpleMsg message, string button)
    {
        // Only rows near the visible part can be tapped, so the list goes to the message first and
        // gets a moment to lay it out. IndexOf must find the message in the present list, which is
        // why tests that reload the chat look it up again.
        hub.World.FindAll<ListView>().First(list => list.Name == "Scroll View").GoTo(List.IndexOf(message));
        hub.World.Advance(.1);
        hub.TapSeen(button, 1.5);
    }

    private static void Say(HubStage hub, string text)
    {
        hub.Seen("Btm/InputField").Get<InputField>()!.Text = text;
        hub.TapSeen("Btm/ButtonSend");
    }

    /// <summary>Lets hours go by without playing all of them.</summary>
    private static void Pass(HubStage hub, double seconds, double played = 0)
    {
        // The played seconds are taken off the jump, so 21600 with 1.6 played skips 21598.4 and
        // plays the rest. Without a played time the whole span is skipped and three seconds are
        // played on top, for timers and answers to run.
        hub.Clock.Pass(seconds - played);
        hub.World.Advance(played == 0 ? 3 : played);
    }
}

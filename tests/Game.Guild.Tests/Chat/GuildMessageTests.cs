/*
 * Feeds raw room messages to the guild proxy and checks what the list makes of them: order, gaps
 * in the numbers, repeats, rows of time and removals. The constructor opens the chat once with an
 * empty record and closes it again, so each test starts with an empty list and no pages asked.
 * Hear and HearHelp build a message and pass it to Receive, which wraps it as the room would send
 * it. Numbers must follow on from the last one heard, unless a test wants the proxy to fetch what
 * was missed.
 */
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Guild.Tests.Chat;

/// <summary>How messages come from the room and the server into the list.</summary>
public sealed class GuildMessageTests : IDisposable
{
    private readonly EditedServer server = new();
    private readonly HubStage hub;

    public GuildMessageTests()
    {
        server.Replacements["getrecord"] = """{"STE": []}""";
        // The single missed message has number 12, which lies in the gap between 10 and 14 that
        // the tests leave open.
        server.Replacements["getrecordbyxxid"] = """{"STE": [{"uid":"5","tipstype":"1","contents":"漏掉的","xxid":12,"times":50}]}""";
        hub = new HubStage(shopLevel: 20, online: true, server: server);
        Guild.guildID = "3";
        Guild.Guild_Data.guildDetailData = new();
        hub.Open(Define.UIName.GuildChatRoom);
        Guild.CloseChatRoom();
        // Opening the chat has already asked for records, so the pages are forgotten here;
        // otherwise they would count as asked by the test.
        server.Asked.Clear();
    }

    private static GuildProxy Guild => Facade.GetInstance().InstanceProxy<GuildProxy>();

    private static List<GuildChatSimpleMsg> List => Guild.Guild_Data.listMsg;

    private static IEnumerable<string> Texts =>
        List.Where(message => message.tipstype != GuildMessageKind.Time).Select(message => message.contents);

    public void Dispose() => hub.Dispose();

    /// <summary>
    /// After number 10, 11 follows on and 3 is old, so neither asks for anything. 14 leaves out
    /// three numbers, which are fetched singly; 31 leaves out twenty, and the whole record is
    /// loaded instead.
    /// </summary>
    [Theory]
    [InlineData(11, null)]
    [InlineData(14, "getrecordbyxxid")] // some were missed
    [InlineData(31, "getrecord")] // so many that all are fetched
    [InlineData(3, null)] // an old one
    public void A_skipped_number_tells_of_missed_messages(int next, string? asked)
    {
        Hear("头", 10);
        Assert.Equal(10, Guild.MsgPreIndex);
        Hear("尾", next);
        hub.World.Advance(.1);
        Assert.Equal(asked is { } page ? [page] : [], server.Asked.Where(page => page.StartsWith("getrecord", StringComparison.Ordinal)));
        // A message that reveals a gap is not added itself but expected from the server with the
        // others. The prepared answers don't contain it, so it is missing from the list in both
        // cases that fetch.
        Assert.Equal(asked == null, Texts.Contains("尾"));
        Assert.Equal(asked == "getrecordbyxxid", Texts.Contains("漏掉的"));
    }

    [Fact]
    public void Messages_that_were_missed_after_a_notice_without_a_number_are_fetched_too()
    {
        Hear("头", 10);
        // The number of this notice is a marker and no place in the sequence. If it replaced the
        // 10 as the last number heard, the gap before 14 would go unnoticed.
        Receive(new() { uid = "5", tipstype = GuildMessageKind.Notice, contents = "团子 加入了公会", xxid = GuildProxy.JoinedNotice });
        Hear("尾", 14);
        hub.World.Advance(.1);
        Assert.Contains("漏掉的", Texts);
    }

    [Fact]
    public void Messages_are_kept_once_and_whatever_cannot_be_read_is_dropped()
    {
        Assert.Equal("11,12,13,", GuildProxy.ListNumbers(11, 13));
        // The bar also separates the sender from the text, so one within the words must not cut
        // the message. The repeat has the same number and is dropped.
        Hear("有|竖线", 1, 1000);
        Hear("有|竖线", 1, 1000);
        Hear("", 2, 1299);
        Hear("五分钟", 3, 1300);
        // The 7s are rows of time. At 1299 only 299 seconds have passed since the row at 1000, so
        // none is added; at 1300 it is 300, counted from that row and not from the message a
        // second earlier.
        Assert.Equal(["7", "1", "1", "7", "1"], List.Select(message => message.tipstype));
        int known = List.Count;

        foreach (string bad in new[]
        {
            "5", "5|", "5|???", "[ERROR|x", "5|" + RoomText.OfGuild("{\"uid\":"), "5|" + RoomText.OfGuild("{\"uid\":null}"),
            "5|" + RoomText.OfGuild("[]")
        })
        {
            Guild.ReceiveMessages(bad);
        }

        // The player's own words are in the list from sending them, so their echo from the room
        // must be dropped even though its number is new.
        Hear("自己的回声", 4, 1301, sender: "7");
        Assert.Equal(known, List.Count);
    }

    [Fact]
    public void A_request_for_power_moves_to_the_end_with_each_help_and_goes_when_it_is_full()
    {
        HearHelp("5", 0, 1);
        HearHelp("7", 0, 2);
        Hear("说句话", 3);
        HearHelp("5", 3, 4);
        Assert.Equal(["7", "6", "5"], List.Where(message => message.tipstype != GuildMessageKind.Time).Select(message => message.uid));
        HearHelp("5", 6, 5);
        // A full request of somebody else disappears, but the player's own stays at 6, since its
        // power has yet to be collected.
        HearHelp("7", 6, 6);
        var own = Assert.Single(List, message => message.tipstype == GuildMessageKind.PowerHelp);
        Assert.Equal("7", own.uid);
        Assert.Equal("6", own.helpint);
    }

    [Fact]
    public void A_message_that_was_withdrawn_goes_from_the_list()
    {
        HearHelp("5", 0, 1);
        Hear("说句话", 2);
        Receive(new() { uid = "5", tipsid = "15", tipstype = GuildMessageKind.PowerHelp, isDelete = "1", xxid = 3, times = 100 });
        Assert.Equal(["说句话"], Texts);
    }

    [Theory]
    [InlineData("0", GuildMessageKind.Time, GuildMessageKind.Text, GuildMessageKind.PowerHelp)] // it has moved to the end
    [InlineData("1", GuildMessageKind.Time, GuildMessageKind.Text)]
    public void The_time_above_a_message_goes_with_it(string isDelete, params string[] left)
    {
        Ask(1, "0");
        Hear("说句话", 2, 5000);
        Assert.Equal(2, List.Count(message => message.tipstype == GuildMessageKind.Time));
        // The request has the time 1000 and lies under the first row of time. When it moves or is
        // withdrawn, that row would stand above nothing and must go, while the row at 5000 stays
        // with the text.
        Ask(3, isDelete);
        Assert.Equal(left, List.Select(message => message.tipstype));

        static void Ask(int number, string isDelete) => Receive(new()
        {
            uid = "5", tipsid = "15", tipstype = GuildMessageKind.PowerHelp, isDelete = isDelete, xxid = number, times = 1000,
        });
    }

    [Fact]
    public void Times_go_on_after_a_clock_that_ran_ahead()
    {
        Hear("明天见", 1, 90_000);
        Hear("今天见", 2, 5000);
        // The second message is 85,000 seconds earlier than the first and still gets a row of its
        // own, so a wrong clock can't silence the times that come after it.
        Assert.Equal([90_000, 5000], List.Where(message => message.tipstype == GuildMessageKind.Time).Select(message => message.times));
    }

    [Fact]
    public void Applications_are_for_managers_and_who_is_removed_is_told()
    {
        Receive(new() { uid = "5", tipsid = "8", tipstype = GuildMessageKind.Application });
        Assert.Empty(List);
        // Until now the list of members was empty, so the player had no rank and the application
        // was dropped. With zhiwei 1 the same message is kept.
        Guild.Guild_Data.guildDetailData!.peoples.Add(new() { uid = "7", zhiwei = "1" });
        Receive(new() { uid = "5", tipsid = "8", tipstype = GuildMessageKind.Application });
        Assert.Single(List);

        // A notice about the player's own uid with tipsid -1 means removal: the guild is given up
        // and a dialog says so after a short delay.
        Receive(new() { uid = "7", tipsid = "-1", tipstype = GuildMessageKind.Notice, contents = "团子 离开了公会" });
        hub.World.Advance(.7);
        Assert.Contains("您已经被踢出公会,点击确定关闭", hub.Words);
        Assert.False(Guild.HasGuild);
    }

    private static void Hear(string text, int number, long time = 100, string sender = "6") =>
        Receive(new() { uid = sender, tipstype = GuildMessageKind.Text, contents = text, xxid = number, times = time }, sender);

    private static void HearHelp(string asker, int helps, int number) =>
        Receive(new()
        {
            uid = asker,
            tipsid = "1" + asker,
            tipstype = GuildMessageKind.PowerHelp,
            helpint = $"{helps}",
            xxid = number,
            times = 100
        });

    /// <summary>
    /// The sender stands before the bar, apart from the uid inside the JSON, and two null
    /// characters close the message, which the reader has to cut off.
    /// </summary>
    private static void Receive(GuildChatSimpleMsg message, string sender = "6") =>
        Guild.ReceiveMessages($"{sender}|{RoomText.OfGuild(ObjectJson.Write(message))}\0\0");
}

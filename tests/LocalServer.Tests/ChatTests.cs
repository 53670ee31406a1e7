/*
 * Plays a guild's chat against the server in the same process: each test posts to the guild pages
 * through GameWithServer and judges the messages read back. Most tests call Join first, because
 * the chat is refused to outsiders, then Send a message of some kind and read the chat with
 * Records. Time passes when a test calls game.Pass, so waiting periods are exact and cost no real
 * time. Requests are often repeated on purpose: a repeat must give the first answer again and not
 * act twice.
 */
using System.Globalization;
using Engine;

namespace LocalServer.Tests;

public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// The answers and forms carry numbers as text, so these are strings. The kinds below go out as
    /// "tipstype" and are compared with the same member of the messages read back.
    /// </summary>
    private const string Guild = "1";
    private const string Text = "1", Power = "2", Packet = "3", Application = "4", Picture = "6";

    private readonly GameWithServer game = new GameWithServer().Register();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_members_read_a_guilds_chat_and_its_numbers_have_no_gaps()
    {
        // Both ways into the chat, reading the record and listening to the room, are tried before
        // Join, while the player is still an outsider.
        Assert.Contains("ERR", game.PostText("zodizi/Gameguilds/getrecord.html", new { uid = $"{game.Player}", gid = Guild }));
        Assert.Contains("ERR", game.PostText("zodizi/Chatroom/listen.html", new { uid = $"{game.Player}", room = "G#1" }));
        Join();
        game.Pass(.1);
        var told = Records();
        int first = told[0]["xxid"]!.AsInt();
        // The numbers must run on by one from whatever the first is: with a first of 7 and three
        // messages, 7, 8, 9.
        Assert.Equal(Enumerable.Range(first, told.Count), told.Select(message => message["xxid"]!.AsInt()));
        // Sorting must change nothing, so later messages carry the same or a later time. Equal
        // times are allowed.
        Assert.Equal(told.Select(Time).Order(), told.Select(Time));
        Assert.Contains("ERR", game.PostText("zodizi/Gameguilds/getrecord.html", new { uid = $"{game.Player}", gid = "2" }));
        // The new server starts from the same player files and clock, so the first number stays
        // the same if the chat was stored and not made up afresh.
        game.Restart();
        Assert.Equal(first, Records()[0]["xxid"]!.AsInt());
    }

    [Fact]
    public void Power_is_asked_for_every_four_hours_and_collected()
    {
        Join();
        int tip = Send(Power)!["tipsid"]!.AsInt();
        Assert.Equal(tip, Send(Power)!["tipsid"]!.AsInt()); // the first answer may have been lost
        // The repeated request has to leave one message of the player's in the chat, not two.
        Assert.Single(Records(), message => message["uid"]!.AsInt() == game.Player);
        Assert.Null(Send(Power, types: "2", tip: tip)); // nobody helps themselves
        Assert.False(Collect(tip));
        // .17 of a day is 14688 seconds, a little more than the 14400 of four hours. The
        // neighbours use that time to help, and the player may ask again at the end.
        game.Pass(.17);
        Assert.Equal("6", Records().Single(message => message["tipsid"]!.AsInt() == tip)["helpint"]!.AsText());
        Assert.True(Collect(tip));
        Assert.True(Collect(tip)); // the first answer may have been lost
        Assert.NotNull(Send(Power));
    }

    [Fact]
    public void A_picture_is_shared_again_days_later_but_not_because_an_answer_was_lost()
    {
        Join();
        int first = Share();
        Assert.Equal(first, Share());
        game.Pass(2);
        // After two days the same picture with the same words counts as a new message, which shows
        // in its higher number.
        Assert.True(Share() > first);

        int Share() => Send(Picture, "photo/3/7-1.jpg;草莓熟了")!["xxid"]!.AsInt();
    }

    /// <summary>Taken for the first request again, the second would bring nothing and begin another four hours.</summary>
    [Fact]
    public void Power_can_be_asked_for_again_as_soon_as_the_games_countdown_ends()
    {
        Join();
        int first = Send(Power)!["tipsid"]!.AsInt();
        // This is 14399 seconds, one short of four hours. The divisor has to be a double, since
        // whole numbers would divide to 0 and no time would pass.
        game.Pass((14400 - 1) / 86400.0);
        Assert.True(Send(Power)!["tipsid"]!.AsInt() > first);
    }

    [Fact]
    public void Collected_power_waits_for_a_player_who_looks_in_only_now_and_then()
    {
        Join();
        int tip = Send(Power)!["tipsid"]!.AsInt();
        // Eight visits .3 of a day apart make 2.4 days. The request has to be in the chat at each
        // of them, long after the four hours are over, until it is collected.
        for (int visit = 0; visit < 8; visit++)
        {
            game.Pass(.3);
            Assert.Contains(Records(), message => message["tipsid"]!.AsInt() == tip);
        }

        Assert.True(Collect(tip));
    }

    [Fact]
    public void A_neighbour_is_helped_once_by_each_and_thanks_the_player()
    {
        Join();
        // The player has asked for nothing here, so the request found is a neighbour's. Fewer than
        // 5 helpers leaves room for one more.
        var request = Await(message => message["tipstype"]!.AsText() == Power && message["helpint"]!.AsInt() < 5);
        int tip = request["tipsid"]!.AsInt();
        // Helping answers with the new count: a request that stood at 3 comes back with 4. The
        // second attempt below is refused.
        Assert.Equal(request["helpint"]!.AsInt() + 1, Send(Power, types: "2", tip: tip)!["helpint"]!.AsInt());
        Assert.Null(Send(Power, types: "2", tip: tip));
        // Remembers the newest number before the 20 seconds pass, so that an older message of the
        // same neighbour is not taken for the thanks.
        int number = Records()[^1]["xxid"]!.AsInt();
        game.Pass(20 / 86400.0);
        Assert.Contains(Records(), message => message["xxid"]!.AsInt() > number && message["uid"]!.AsText() == request["uid"]!.AsText());
    }

    [Fact]
    public void Who_has_just_spoken_in_the_chat_is_not_shown_as_long_gone()
    {
        Join();
        game.Pass(.5);
        var spoken = Records().GroupBy(message => message["uid"]!.AsText()).ToDictionary(words => words.Key, words => words.Max(Time));
        // Makes sure there is something to compare. Without several speakers the loop below could
        // pass without checking anybody.
        Assert.True(spoken.Count > 3);
        var members = game.PostForState("zodizi/Gameguilds/getguildstr.html", new { id = Guild })["peoples"]!.Items;
        foreach (var member in members)
        {
            // Who has said nothing gets 0 here, and any time they were seen satisfies the check.
            long last = spoken.GetValueOrDefault(member["uid"]!.AsText());
            // The list gives the time without a zone. The offset is added so that the result does
            // not depend on the zone of the machine that runs the test.
            var seen = DateTimeOffset.Parse(member["l_time"]!.AsText() + "+08:00", CultureInfo.InvariantCulture);
            Assert.True(seen.ToUnixTimeSeconds() >= last);
        }
    }

    [Fact]
    public void Members_wear_their_crown_in_the_chat_as_in_the_list()
    {
        Join();
        game.Pass(.5);
        var crowns = game.PostForState("zodizi/Gameguilds/getguildstr.html", new { id = Guild })["peoples"]!.Items
            .ToDictionary(member => member["uid"]!.AsText(), member => member["bfen4"]!.AsText());
        var spoken = Records().FindAll(message => message["tipstype"]!.AsText() == Text);
        // At least one speaker must wear a crown, or the comparison below could hold merely
        // because everybody has none.
        Assert.Contains(spoken, message => message["vip"]!.AsText() == "1");
        Assert.All(spoken, message => Assert.Equal(crowns[message["uid"]!.AsText()], message["vip"]!.AsText()));
    }

    [Fact]
    public void A_red_packet_opens_for_its_members_until_it_is_empty()
    {
        Join();
        int tip = Send(Packet, card: "1")!["tipsid"]!.AsInt();
        Assert.Null(Send(Packet, card: "1"));
        // The first card is refused a second time, and "9" is refused at once. Card "2" is
        // accepted further down, so a used card does not block another.
        Assert.Null(Send(Packet, card: "9"));
        Assert.Equal(3, Take(tip));
        Assert.Equal(3, Take(tip)); // the first answer may have been lost
        // No packet has this number, which gets an answer of its own instead of the 3 for one that
        // opens.
        Assert.Equal(4, Take(4711));
        int other = Send(Packet, card: "2")!["tipsid"]!.AsInt();
        game.Pass(2);
        // Left alone for two days, the packet answers 2 instead of 3, and a repeat gives the same.
        Assert.Equal(2, Take(other));
        Assert.Equal(2, Take(other));
    }

    [Fact]
    public void Who_gets_round_the_check_of_words_is_muted_for_a_day()
    {
        Join();
        // Takes the first entry of the comma-separated list in the game's content, so the test
        // follows that list when it changes.
        string bad = ContentIndex.Locate().ReadText("Dialog/Config/dirtyword")!.Split(',')[0].Trim();
        // A muted player gets -6 in place of a message number. That is a regular answer without
        // "ERR", so Send does not return null. The harmless words after it get -6 too, because the
        // mute is already running.
        Assert.Equal(-6, Send("1", bad)!["xxid"]!.AsInt());
        Assert.Equal(-6, Send("1", "对不起")!["xxid"]!.AsInt());
        game.Pass(1.01);
        Assert.True(Send("1", "我回来了")!["xxid"]!.AsInt() > 0);
    }

    [Fact]
    public void Neighbours_who_want_to_join_stand_in_the_chat_until_they_are_answered()
    {
        // The player founds a guild instead of joining one. Its number has to be handed to
        // Records, which otherwise reads the guild of the other tests.
        var founded = game.PostForState("zodizi/Gameguilds/addguilds.html",
            new { uid = $"{game.Player}", names = "月光杂货", headid = "3", types = "2", contents = "", ulv = "1" });
        string guild = founded["gid"]!.AsText();
        game.Pass(1);
        var asks = Records(guild).Where(message => message["tipstype"]!.AsText() == Application).ToList();
        Assert.NotEmpty(asks);
        // The uid sent is the applicant's, not the player's. Once agreed to, the request must be
        // gone from the chat.
        Assert.Equal(0, game.PostForState("zodizi/Gameguilds/agreeguild.html",
            new { uid = asks[0]["uid"]!.AsText(), gid = guild, tipsid = asks[0]["tipsid"]!.AsText() }).AsInt());
        Assert.DoesNotContain(Records(guild), message => message["tipsid"]!.AsText() == asks[0]["tipsid"]!.AsText());
    }

    private static long Time(JsonTree message) => message["times"]!.AsLong();

    /// <summary>
    /// Asserts the answer itself, so a test stops here and not at a later, misleading refusal.
    /// </summary>
    private void Join() =>
        Assert.Equal(0, game.PostForState("zodizi/Gameguilds/joinguild.html", new { uid = $"{game.Player}", gid = Guild }).AsInt());

    private List<JsonTree> Records(string guild = Guild) =>
        [.. game.PostForState("zodizi/Gameguilds/getrecord.html", new { uid = $"{game.Player}", gid = guild }).Items];

    private JsonTree Await(Func<JsonTree, bool> match)
    {
        // Looks first and lets half an hour pass afterwards, so a message that is already there
        // costs no time. 200 rounds of 1/48 day are a little over four days.
        for (int hour = 0; hour < 200; hour++)
        {
            if (Records().Find(message => match(message)) is { } found)
                return found;

            game.Pass(1 / 48.0);
        }

        throw new InvalidOperationException("Nobody did that in four days");
    }

    /// <summary>Null when it was refused.</summary>
    private JsonTree? Send(string kind, string words = "", string types = "1", int tip = 0, string card = "")
    {
        // One page serves the whole chat: "types" is "1" to post and "2" to help with the request
        // in tip, and card matters to red packets.
        string answer = game.PostText("zodizi/Gameguilds/insertrecord1.html", new
        {
            uid = $"{game.Player}", gid = Guild, headid = "1,5", names = "团子", contents = words,
            tipsid = $"{tip}", tipstype = kind, types, vip = "0", viptype = card,
        });
        return answer.Contains("ERR") ? null : ObjectJson.ReadTree(answer)["STE"];
    }

    private int Take(int tip) =>
        game.PostForState("zodizi/Gameguilds/getpacket.html", new { uid = $"{game.Player}", gid = Guild, tipsid = $"{tip}" }).AsInt();

    /// <summary>
    /// True means that the answer holds no "ERR"; what was collected is not looked at.
    /// </summary>
    private bool Collect(int tip) =>
        !game.PostText("zodizi/Gameguilds/gethelp.html", new { uid = $"{game.Player}", gid = Guild, tipsid = $"{tip}" }).Contains("ERR");
}

/*
 * Checks the guilds of the town through the pages the game asks for: listing, joining, leaving,
 * founding, leading and helping. The tests move the clock with Pass and then ask again, because
 * neighbours join, apply and answer as time goes by. Small helpers wrap one page each and return
 * the server's bare number or tree, so the asserted codes are those of the server. Own does more
 * than read: the page that changes a guild is sent no player, and its answer depends on who last
 * asked for their own guild.
 */
using Engine;

namespace LocalServer.Tests;

public sealed class GuildTests : IDisposable
{
    private readonly GameWithServer game = new GameWithServer().Register();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_town_has_guilds_with_members_before_anybody_plays()
    {
        var guilds = Post("guildslist", new { uid = $"{game.Player}" });
        Assert.InRange(guilds.Count, 6, 12);

        foreach (var guild in guilds.Items)
        {
            var detail = Detail(guild["id"]!.AsInt());
            // numpstr is the count as text and nump the room. One member holds zhiwei 2, the rank
            // of the president.
            Assert.Equal(detail["numpstr"]!.AsText(), $"{detail["peoples"]!.Count}");
            Assert.InRange(detail["peoples"]!.Count, 1, detail["nump"]!.AsInt());
            Assert.Single(detail["peoples"]!.Items, member => member["zhiwei"]!.AsText() == "2");
        }

        int members = CountMembers();
        game.Pass(40);
        // New guilds have to appear, and the old ones have to grow too: CountMembers goes through
        // the list fetched at the start, so members of new guilds can't hide a standstill.
        Assert.True(Post("guildslist", new { uid = $"{game.Player}" }).Count > guilds.Count);
        Assert.True(CountMembers() > members, "Nobody has joined");
        string name = guilds[0]["names"]!.AsText();
        var found = Post("guildssearchnew", new { names = name }).Items;
        Assert.Equal(name, Assert.Single(found)["names"]!.AsText());

        int CountMembers() => guilds.Items.Sum(guild => Detail(guild["id"]!.AsInt())["peoples"]!.Count);
    }

    [Fact]
    public void A_member_wears_the_same_crown_in_the_rankings()
    {
        var crowns = game.PostForState("index/Challenge//getImgRanking.html", new { uid = game.Player, types = 1 }).Items
            .ToDictionary(row => row["id"]!.AsText(), row => row["bfen4"]!.AsText());
        var members = Post("guildslist", new { uid = $"{game.Player}" }).Items
            .SelectMany(guild => Detail(guild["id"]!.AsInt())["peoples"]!.Items)
            .Where(member => crowns.ContainsKey(member["uid"]!.AsText())).ToList();

        // Assert.All passes on an empty list, so this first makes sure that somebody with a crown
        // is compared at all.
        Assert.Contains(members, member => member["bfen4"]!.AsText() == "1");
        Assert.All(members, member => Assert.Equal(member["bfen4"]!.AsText(), crowns[member["uid"]!.AsText()]));
    }

    /// <summary>Each cafe has one fame, wherever it is shown.</summary>
    [Fact]
    public void A_members_fame_is_the_same_in_the_guild_in_the_ranking_and_on_their_card()
    {
        game.Pass(60);
        var ranked = game.PostForState("index/Challenge//getImgRanking.html", new { uid = game.Player, types = 1 }).Items
            .ToDictionary(row => row["id"]!.AsText(), row => row["valuestr"]!.AsText());
        // The lowest fame that is still listed. If it is 500, a member missing from the ranking
        // may have 480 or 500, but 520 means that the two places disagree.
        long last = ranked.Values.Min(long.Parse);

        foreach (int guild in Post("guildslist", new { uid = $"{game.Player}" }).Items.Select(row => row["id"]!.AsInt()))
        {
            foreach (var member in Detail(guild)["peoples"]!.Items)
            {
                string id = member["uid"]!.AsText();
                string fame = member["storeing"]!.AsText();
                var card = game.PostForState("zodizi/Zazud/getrankingbyuid.html", new { uid = id });
                Assert.Equal(fame, card["storescore"]!.AsText());
                Assert.Equal(member["halltime"]!.AsText(), card["storelevel"]!.AsText());
                if (ranked.TryGetValue(id, out string? listed))
                    Assert.Equal(fame, listed);
                else
                    Assert.True(long.Parse(fame) <= last, $"{id} has {fame} and isn't listed");
            }
        }
    }

    /// <summary>A president can be helped on the very first day.</summary>
    [Fact]
    public void Power_is_filled_in_each_guild_however_small()
    {
        const string Power = "2";
        // Founded with an open door, so neighbours can come in without being asked; after .3 days
        // there are at least three members to check the help with.
        int own = Found("新芽")["gid"]!.AsInt();
        game.Pass(.3);
        Own();
        Assert.InRange(Detail(own)["peoples"]!.Count, 3, 8);
        AskForPower(own);
        int filled = 1;

        foreach (var guild in Post("guildslist", new { uid = $"{game.Player}" }).Items.Where(row => row["id"]!.AsInt() != own).ToList())
        {
            // A player can be in one guild only, so the current one is left first. The .2 days
            // outlast the wait after leaving.
            Leave(game.Player, Own());
            game.Pass(.2);
            // A 2 means that the guild picks its members and has only noted the application; .05
            // days are enough for its answer.
            if (Join(guild["id"]!.AsInt()) == 2)
                game.Pass(.05);
            if (Own() != guild["id"]!.AsInt())
                continue; // it has no room

            AskForPower(Own());
            filled++;
        }

        Assert.InRange(filled, 7, 12);

        void AskForPower(int guild)
        {
            var asked = Post("insertrecord1", new
            {
                uid = $"{game.Player}", gid = $"{guild}", headid = "1,5", names = "团子", contents = "",
                tipsid = "0", tipstype = Power, types = "1", vip = "0", viptype = "",
            });
            game.Pass(.1);
            // Other requests may be in the record as well, so the tipsid from the answer picks out
            // this one.
            var request = Post("getrecord", new { uid = $"{game.Player}", gid = $"{guild}" }).Items
                .Single(message => message["tipsid"]!.AsText() == asked["tipsid"]!.AsText());
            Assert.Equal("6", request["helpint"]!.AsText());
            // The list ends with a comma: "12,15," would otherwise yield an empty third helper.
            // Nobody may appear in it twice.
            string[] helpers = request["helppeople"]!.AsText().TrimEnd(',').Split(',');
            Assert.Equal(helpers.Distinct(), helpers);
        }
    }

    [Fact]
    public void A_player_joins_an_open_guild_and_waits_after_leaving_it()
    {
        int open = FindGuild("1");
        Assert.Equal(0, Join(open));
        Assert.Equal(open, Own());
        // Whoever is in a guild gets 1 from any other, before its door matters.
        Assert.Equal(1, Join(FindGuild("2")));
        game.Restart();
        Assert.Contains(Detail(open)["peoples"]!.Items, member => member["uid"]!.AsInt() == game.Player);

        Assert.Equal(1, Leave(game.Player, open));
        Assert.Equal(0, Own());
        // A repeated leave finds no membership and gives 2. Until the wait is over, joining gives
        // 5 and founding "timeout"; .09 days, a little over two hours, end it.
        Assert.Equal(2, Leave(game.Player, open));
        Assert.Equal(5, Join(open));
        Assert.Equal("timeout", Found("新芽")["tips"]!.AsText());
        game.Pass(.09);
        Assert.Equal(0, Join(open));
        // No guild has the number 4711, which gives 3.
        Assert.Equal(3, Join(4711, 99));
    }

    /// <summary>
    /// The application must be settled after 72 minutes already, and the membership must still
    /// stand when the player looks only after 20 days.
    /// </summary>
    [Theory]
    [InlineData(.05)]
    [InlineData(20)]
    public void A_guild_that_picks_its_members_answers_an_application_after_a_while(double days)
    {
        int guild = FindGuild("2");
        Assert.Equal(2, Join(guild));
        Assert.Equal(0, Own());
        var listed = Post("guildslist", new { uid = $"{game.Player}" }).Items;
        Assert.Equal(1, listed.Single(row => row["id"]!.AsInt() == guild)["applytype"]!.AsInt());
        game.Pass(days);
        Assert.Equal(guild, Own());
    }

    [Fact]
    public void Neighbours_come_to_a_players_guild_and_its_president_leads_it()
    {
        int guild = Found("月光杂货")["gid"]!.AsInt();
        Assert.Equal(guild, Found("月光杂货")["gid"]!.AsInt()); // the first answer may have been lost
        // Only the same name counts as a repetition. Another name is a second founding, which a
        // member can't do.
        Assert.Equal("joined", Found("再来一个")["tips"]!.AsText());
        Assert.Equal(guild, Own());
        game.Pass(5);
        Own();
        var members = Detail(guild)["peoples"]!.Items.Select(member => member["uid"]!.AsInt()).Where(id => id != game.Player).ToList();
        Assert.InRange(members.Count, 2, 12);

        // Ranks 0 and 1 can be given to others, but the presidency can't be handed on this way,
        // nor can presidents lower themselves.
        Assert.Equal(1, SetRank(members[0], guild, "1"));
        Assert.Equal(-1, SetRank(members[0], guild, "2"));
        Assert.Equal(-1, SetRank(game.Player, guild, "0"));
        // A plain member can't remove the president, and a member of rank 1 can't use the leader's
        // way out on themselves. Only the last call comes from the president.
        Assert.Equal(0, Remove(game.Player, guild, members[1]));
        Assert.Equal(0, Remove(members[0], guild, members[0]));
        Assert.Equal(1, Remove(members[1], guild, game.Player));
        Assert.DoesNotContain(Detail(guild)["peoples"]!.Items, member => member["uid"]!.AsInt() == members[1]);

        Assert.Equal(1, Change(guild, "2", "门开着"));
        Assert.Equal(-1, Change(guild, "7", "门开着"));
        Assert.Equal(-1, Change(FindGuild("1"), "1", "不是我的"));
        // The change below names no player. After 99 has asked for their guild it counts as theirs
        // and is refused; Own() then makes the player the one who asks again.
        Assert.Equal(0, Own(99));
        Assert.Equal(-1, Change(guild, "1", "别人的"));
        Own();
        Assert.Equal("2", Detail(guild)["types"]!.AsText());
        Assert.Equal("门开着", Detail(guild)["contents"]!.AsText());

        Assert.Equal(1, Leave(game.Player, guild));
        // The member raised to rank 1 above takes over when the president leaves.
        Assert.Equal("2", Detail(guild)["peoples"]!.Items.Single(member => member["uid"]!.AsInt() == members[0])["zhiwei"]!.AsText());
    }

    [Fact]
    public void A_president_answers_the_neighbours_who_apply()
    {
        int otherGuild = FindGuild("2");
        int guild = Found("挑剔的猫")["gid"]!.AsInt();
        // The guild was founded with an open door. Closing it before time passes makes the
        // neighbours apply instead of join, so the president is still alone below.
        Change(guild, "2", "先聊聊");
        game.Pass(2);
        const int Stranger = 99;
        Assert.Equal(0, Own(Stranger));
        Assert.Equal(2, Join(otherGuild, Stranger));
        Own();
        var applications = Post("getrecord", new { uid = $"{game.Player}", gid = $"{guild}" }).Items
            .Where(message => message["tipstype"]!.AsText() == "4").ToList();
        // With the president, 19 more make 20, the size at which a guild is full.
        Assert.InRange(applications.Count, 2, 19);
        // The stranger applied to another guild, and that must not show up in this one's record.
        Assert.DoesNotContain(applications, message => message["uid"]!.AsInt() == Stranger);
        Assert.Equal("1", Detail(guild)["numpstr"]!.AsText());

        Assert.Equal(0, Answer("agreeguild", applications[0]));
        // Answers can be repeated or come too late: 1 for somebody who is already in, 5 for an
        // application that was turned down, and 3 once the president has left.
        Assert.Equal(1, Answer("agreeguild", applications[0]));
        Assert.Equal(1, Answer("disagreeguild", applications[1]));
        Assert.Equal(5, Answer("agreeguild", applications[1]));
        Assert.Equal("2", Detail(guild)["numpstr"]!.AsText());
        Leave(game.Player, guild);
        Assert.Equal(3, Answer("agreeguild", applications[1]));

        int Answer(string page, JsonTree message) => Post(page,
            new { uid = message["uid"]!.AsText(), gid = message["gid"]!.AsText(), tipsid = message["tipsid"]!.AsText() }).AsInt();
    }

    [Fact]
    public void A_guild_name_is_taken_once_and_nonsense_founds_nothing()
    {
        Assert.Equal("repeat", Found("懒猫同盟")["tips"]!.AsText());
        Assert.Equal("wrong", Found("")["tips"]!.AsText());
        Assert.Equal("wrong", Found("这个名字实在太长了")["tips"]!.AsText());
        Assert.Equal("wrong", Found("甲", emblem: "../1")["tips"]!.AsText());
        Assert.Equal(0, Own());
    }

    [Fact]
    public void A_guild_that_is_left_alone_for_a_year_fills_up_and_no_further()
    {
        int guild = Found("老字号")["gid"]!.AsInt();
        // 13 times 30 are 390 days. The player looks in once a month, and the guild must stop at
        // 20 all the same.
        for (int month = 0; month < 13; month++)
        {
            game.Pass(30);
            Own();
        }

        Assert.Equal("20", Detail(guild)["numpstr"]!.AsText());
        Assert.Equal(4, Join(guild, 99));
    }

    /// <summary>
    /// Gives the guild's number, or 0 for none. It also settles for whom Change acts, so a test
    /// that asks for somebody else has to call it again for the player.
    /// </summary>
    private int Own(int? player = null) => Post("selectguild", new { uid = $"{player ?? game.Player}" }).AsInt();

    private JsonTree Detail(int guild) => Post("getguildstr", new { id = $"{guild}" });

    /// <summary>One that still has room.</summary>
    private int FindGuild(string door) => Post("guildslist", new { uid = $"{game.Player}" }).Items
        .Where(row => row["numpstr"]!.AsInt() < row["nump"]!.AsInt()).Select(row => row["id"]!.AsInt())
        .First(guild => Detail(guild)["types"]!.AsText() == door);

    /// <summary>
    /// Gives 0 when joined, 1 when already in a guild, 2 when the application waits, 3 for an
    /// unknown guild, 4 for a full one and 5 while the wait after leaving lasts.
    /// </summary>
    private int Join(int guild, int? player = null) =>
        Post("joinguild", new { uid = $"{player ?? game.Player}", gid = $"{guild}", vip = "0" }).AsInt();

    private int Leave(int player, int guild) =>
        Post("delpeoplenew", new { uid = $"{player}", gid = $"{guild}", outs = "1", adminid = "0" }).AsInt();

    /// <summary>
    /// Uses the same page as Leave; outs 2 and the leader's number turn leaving into being sent
    /// away.
    /// </summary>
    private int Remove(int member, int guild, int leader) =>
        Post("delpeoplenew", new { uid = $"{member}", gid = $"{guild}", outs = "2", adminid = $"{leader}" }).AsInt();

    private int SetRank(int member, int guild, string rank) =>
        Post("updatepeopletype", new { uid = $"{member}", gid = $"{guild}", types = rank }).AsInt();

    private int Change(int guild, string door, string motto) =>
        Post("updateguildstr", new { gid = $"{guild}", headid = "3", types = door, contents = motto, lvg = "0" }).AsInt();

    /// <summary>
    /// Returns the whole tree because success is told by gid and refusal by tips.
    /// </summary>
    private JsonTree Found(string name, string emblem = "7") => Post("addguilds",
        new { uid = $"{game.Player}", names = name, headid = emblem, types = "1", contents = "", ulv = "0" });

    private JsonTree Post(string page, object ask) => game.PostForState($"zodizi/Gameguilds/{page}.html", ask);
}

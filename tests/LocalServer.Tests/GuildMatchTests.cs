/*
 * Plays guild matches on the local server and checks who may hand in, how guilds are placed and
 * which prizes arrive as letters. BeginMatch moves the clock into the next match and keeps its
 * announcement in match; Join and Found keep the guild's number in guild. Ask builds the match
 * requests from both fields, so a match must have begun before the helpers that use it are called.
 * In these tests matches start four days apart and end after about three, so Pass(3 + Hour) after
 * BeginMatch lands just behind the end.
 */
using Engine;

namespace LocalServer.Tests;

public sealed class GuildMatchTests : IDisposable
{
    /// <summary>
    /// Pass counts in days, so an hour is a fraction of one. With 24 instead of 24.0 the integer
    /// division would give 0.
    /// </summary>
    private const double Hour = 1 / 24.0;

    /// <summary>What a fair player hands in for a play of each theme.</summary>
    private static readonly int[] fair = [0, 96, 99, 91, 85, 36];

    private readonly GameWithServer game = new GameWithServer().Register();

    /// <summary>
    /// Null until BeginMatch has run. It stays the announcement of the match last begun, so its
    /// rewards can still be compared with a prize after the end.
    /// </summary>
    private JsonTree match = null!;
    /// <summary>
    /// Leave doesn't reset it, so later requests still name the guild that was left.
    /// </summary>
    private int guild;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(365)]
    public void A_diligent_player_can_bring_the_guild_to_the_front_and_an_idle_one_does_not(int age)
    {
        game.Pass(age);
        Join("懒猫同盟");
        int ledIdly = 0, led = 0;
        for (int round = 0; round < 8; round++)
        {
            BeginMatch();
            // Little more than an hour is left now. The place is read before the player has handed
            // in anything and again after the plays, so one match serves both counts.
            game.Pass(2.95);
            ledIdly += Place() == 0 ? 1 : 0;
            for (int play = 0; play < 15; play++)
                HandIn(fair[Theme]);

            led += Place() == 0 ? 1 : 0;
        }

        Assert.InRange(led, 4, 8);
        Assert.InRange(ledIdly, 0, 2);
    }

    [Fact]
    public void A_match_pays_its_prize_once_also_when_the_game_is_closed_over_its_end()
    {
        BeginMatch();
        Join("早点协会");
        Assert.Equal(0, Members());

        // A guild finds itself in the ranking before it has gathered anything.
        Assert.Contains(Rank(), row => row["gid"]!.AsInt() == guild);
        Assert.Equal(1, HandIn(0));
        for (int play = 0; play < 5; play++)
            Assert.Equal(1, HandIn(90));

        // The zero and five nineties were taken today, so this one is refused and must not count.
        // Tomorrow one more is taken: 5 * 90 + 90 = 540.
        Assert.Equal(0, HandIn(90));
        game.Pass(1);

        // The second one repeats the first, whose answer was lost.
        Assert.Equal(1, HandIn(90, play: 77));
        Assert.Equal(1, HandIn(90, play: 77));
        var own = Assert.Single(Harvests(), row => row["uid"]!.AsInt() == game.Player);
        Assert.Equal("540", own["counts"]!.AsText());
        // A guild's total in the ranking must equal the sum of what its members gathered.
        Assert.Equal(Harvests().Sum(row => row["counts"]!.AsInt()), Rank()[Place()]["counts"]!.AsInt());
        Assert.Equal(Harvests().Count, Members());
        Assert.Empty(Prizes());

        game.Pass(2 - Hour);
        // An hour before the end play 78 raises 540 to 630. Play 77 is acknowledged once more but
        // adds nothing.
        Assert.Equal(1, HandIn(90, play: 78));
        Assert.Equal(1, HandIn(90, play: 77));
        Assert.Equal("630", Assert.Single(Harvests(), row => row["uid"]!.AsInt() == game.Player)["counts"]!.AsText());
        game.Restart();
        game.Pass(2 * Hour);
        // After the end a new play is refused, yet the repeated 78 is still acknowledged, even
        // across the restart.
        Assert.Equal(0, HandIn(90));
        Assert.Equal(1, HandIn(90, play: 78));
        Assert.Equal(1, HandIn(0));
        int place = Place();
        string prize = Assert.Single(Prizes());
        Assert.Equal(match["rewards"]!.AsText().Split('#')[place], prize);

        int before = match["id"]!.AsInt(), theme = Theme;
        BeginMatch();
        Assert.Equal(before + 1, match["id"]!.AsInt());
        // The themes go round from 1 to 5: 3 is followed by 4, and 5 by (5 % 5) + 1 = 1.
        Assert.Equal((theme % 5) + 1, Theme);
        Leave();
        game.Pass(5);
        Assert.Equal(prize, Assert.Single(Prizes()));
    }

    [Theory]
    [InlineData("早点协会", true)]
    [InlineData("茶烟小筑", false)]
    public void The_members_of_the_first_ten_guilds_get_a_prize_whether_or_not_they_have_played(string name, bool isAmongBest)
    {
        BeginMatch();
        Join(name);
        game.Pass(3 + Hour);
        Assert.Equal(0, Announced()["late"]!.AsInt());
        int place = Place();
        Assert.InRange(place, 0, Rank().Count - 1);
        Assert.Equal(isAmongBest, place < 10);
        Assert.Equal(isAmongBest ? [match["rewards"]!.AsText().Split('#')[place]] : [], Prizes());
    }

    [Fact]
    public void A_member_who_is_away_gets_the_prize_of_each_match_once()
    {
        BeginMatch();
        Join("早点协会");
        // Counted from the first start, the matches begin on days 0, 4 and 8 and end on days 3, 7
        // and 11, so three are over. Reading the letters twice shows that a second look brings no
        // second prize.
        game.Pass(11 + Hour);
        game.Restart();
        Assert.Equal(3, Prizes().Count);
        Assert.Equal(3, Prizes().Count);
    }

    [Fact]
    public void Who_changes_guilds_gets_the_prize_of_the_one_in_which_the_match_has_ended()
    {
        BeginMatch();
        Join("早点协会");
        for (int play = 0; play < 5; play++)
            HandIn(90);

        Change("懒猫同盟");
        game.Pass(3);
        string prize = match["rewards"]!.AsText().Split('#')[Place()];
        Change("早点协会");
        // The player is no longer in the guild in which the match ended; late is 1 for that and
        // returns to 0 with the next match.
        Assert.Equal(1, Announced()["late"]!.AsInt());
        Assert.Equal(prize, Assert.Single(Prizes()));

        BeginMatch();
        Assert.Equal(0, Announced()["late"]!.AsInt());
        Leave();
        game.Pass(4);
        Assert.Equal(prize, Assert.Single(Prizes()));

        void Change(string name)
        {
            Leave();
            // Long enough to outlast the wait after leaving, during which Join would be refused.
            game.Pass(3 * Hour);
            Join(name);
        }
    }

    [Fact]
    public void Who_has_given_up_a_guild_of_their_own_gets_the_prize_of_the_next_one()
    {
        BeginMatch();
        Found();
        for (int play = 0; play < 5; play++)
            Assert.Equal(1, HandIn(90));

        Leave();
        game.Pass(1);
        Join("早点协会");
        Assert.Equal(1, HandIn(90));
        game.Pass(2 + Hour);
        Assert.Equal(0, Announced()["late"]!.AsInt());
        Assert.Equal(match["rewards"]!.AsText().Split('#')[Place()], Assert.Single(Prizes()));
    }

    [Fact]
    public void A_guild_for_which_nobody_has_gathered_gets_no_prize()
    {
        Found();
        BeginMatch();
        Assert.Contains(Rank(), row => row["gid"]!.AsInt() == guild);
        game.Pass(3 + Hour);
        Assert.Equal(0, Members());
        // The guild was listed while the match ran, but having gathered nothing it is gone from
        // the final ranking.
        Assert.Equal(-1, Place());
        Assert.Empty(Prizes());
    }

    [Fact]
    public void Only_members_take_part_and_nobody_hands_in_what_cannot_be()
    {
        Join("早点协会");
        BeginMatch();
        Assert.Equal(0, HandIn(-5));
        Assert.Equal(0, HandIn(1_000_000));
        int own = guild;
        // Asks in the name of a guild that the player hasn't joined; the right number is put back
        // before leaving.
        guild++;
        Assert.Equal(0, HandIn(0));
        Assert.Equal(0, Members());
        Assert.Empty(Rank());
        guild = own;
        Leave();
        Assert.Equal(0, HandIn(50));
        Assert.Empty(Rank());
        Assert.Empty(Harvests());
    }

    [Fact]
    public void Matches_whose_prizes_nobody_can_fetch_any_more_are_forgotten()
    {
        Join("早点协会");
        int Play(int matches)
        {
            for (int round = 0; round < matches; round++)
            {
                BeginMatch();
                HandIn(90);
                game.Pass(3 + Hour);
                Prizes();
            }

            return game.Files.Read("LocalServer/guildmatches.json")!.Length;
        }

        int known = Play(30);
        // If 30 matches leave 10,000 characters, 60 may leave at most 11,000. Keeping them all
        // would roughly double the file.
        Assert.InRange(Play(30), 1, known * 1.1);
    }

    private int Theme => match["gametheme"]!.AsInt();

    private void Join(string name)
    {
        guild = game.PostForState("zodizi/Gameguilds/guildssearchnew.html", new { names = name })[0]["id"]!.AsInt();
        game.PostForState("zodizi/Gameguilds/joinguild.html", new { uid = $"{game.Player}", gid = $"{guild}", vip = "0" });
    }

    /// <summary>Founds a guild that nobody joins without the player's consent.</summary>
    private void Found() => guild = game.PostForState("zodizi/Gameguilds/addguilds.html",
        new { uid = $"{game.Player}", names = "月光杂货", headid = "3", types = "2", contents = "", ulv = "1" })["gid"]!.AsInt();

    private void Leave() =>
        game.PostForState("zodizi/Gameguilds/delpeoplenew.html",
            new { uid = $"{game.Player}", gid = $"{guild}", outs = "1", adminid = "0" });

    /// <summary>Waits for the next match.</summary>
    private void BeginMatch()
    {
        // Aims one minute past the next start, four days after the announced one. With stimes
        // 1,000,000 and Now 1,086,400 that is 259,260 seconds, or just over 3 days.
        game.Pass((Announced()["stimes"]!.AsLong() + (4 * 86400) + 60 - game.Now) / 86400.0);
        match = Announced();
    }

    private JsonTree Announced() => game.PostForState("zodizi/Zazud/getguildactivities.html", new { uid = $"{game.Player}" });

    private int Members() => game.PostForState("zodizi/Zazud/getguildactivitiesbygid.html", Ask()).AsInt();

    private List<JsonTree> Rank() => [.. game.PostForState("zodizi/Zazud/getgameguildlist.html", Ask()).Items];

    /// <summary>
    /// Counts from 0 for the leader, and is -1 when the ranking doesn't list the guild.
    /// </summary>
    private int Place() => Rank().FindIndex(row => row["gid"]!.AsInt() == guild);

    private List<JsonTree> Harvests() => [.. game.PostForState("zodizi/Zazud/getgameguildpeolist.html", Ask()).Items];

    /// <summary>
    /// With play 0 equal counts are added each time; any other number marks one play, which counts
    /// once however often it is sent.
    /// </summary>
    private int HandIn(int count, long play = 0) =>
        game.PostForState("zodizi/Zazud/joinguildactivities.html", Ask(count, play)).AsInt();

    private object Ask(int counts = 0, long play = 0) =>
        new { uid = $"{game.Player}", gid = $"{guild}", counts, gametheme = Theme, team = 1, play };

    private List<string> Prizes() => [.. game.ReadLetters()
        .Where(letter => letter["titles"]!.AsText() == "公会挑战赛的奖励").Select(letter => letter["wpid"]!.AsText())];
}

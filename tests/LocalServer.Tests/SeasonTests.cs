/*
 * Plays through the seasons of the challenge, in which a player climbs by beating opponents from a
 * list. Offer asks for that list, Report tells the score of a match, and the server accepts it
 * only for somebody it has offered. PassToSettlement moves to the pause after a season, and awards
 * are read once that is over. A smaller rank is a better place, and a test must call Offer before
 * a Report can count.
 */
using Engine;

namespace LocalServer.Tests;

public sealed class SeasonTests : IDisposable
{
    /// <summary>
    /// Some of these paths have a double slash, which is sent as it stands.
    /// </summary>
    private const string Themes = "index/Challenge/getgamelabel.html", Opponents = "index/Challenge/getlist.html";
    private const string Records = "index/Challenge//getgamerecord.html", Ranking = "index/Challenge//getranking.html";
    private const string Awards = "index/Challenge//getrankinglweek.html", Result = "index/Challenge//setsuccess.html";

    private readonly GameWithServer game = new GameWithServer().Register();

    /// <summary>
    /// The strength of the opponents depends on the shop level, so each test starts from the same
    /// one.
    /// </summary>
    public SeasonTests() => TellLevel(20);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_result_counts_only_against_an_offered_opponent_and_as_the_scores_say()
    {
        game.Pass(1);
        Assert.Equal("unknown opponent", Report(1001, 500));
        var rivals = Offer();
        var rival = rivals.Last(other => other.Rank > 20); // a higher one would lead up a grade
        // Report claims success in each call, so the server must compare the scores itself: one
        // point below the rival's is refused, one above is accepted.
        Assert.Equal("wrong score", Report(rival.Id, rival.Score - 1));
        Assert.Equal("OK", Report(rival.Id, rival.Score + 1));
        Assert.Equal("OK", Report(rival.Id, rival.Score + 1)); // the first answer may have been lost
        // The win was reported twice and answered with OK twice, but only one record may exist.
        Assert.Single(game.PostForState(Records, new { uid = game.Player }).Items, fight => fight["types1"]!.AsText() == "1");

        // The next opponents suit the place that was won, whatever the game says of itself.
        Assert.All(Offer(), next => Assert.True(next.Rank < rival.Rank));
    }

    [Fact]
    public void Opponents_grow_stronger_with_the_way_that_a_win_saves_and_from_far_only_the_first_grade_sees_the_next()
    {
        // One more than 1000, so the first list may hold any place up to that. After each win it
        // becomes the place that was taken over.
        int own = 1001;
        for (int day = 1; day < 6; day++)
        {
            game.Pass(.9);
            var rivals = Offer();
            // The list runs from the worst place to the best, so the first rival is the easiest
            // and the last the hardest.
            Assert.Equal(rivals.OrderByDescending(rival => rival.Rank), rivals);
            Assert.All(rivals, rival => Assert.True(rival.Rank < own));
            Assert.True(rivals[^1].Rank <= 20);
            Assert.Equal(rivals.Min(rival => rival.Usual), rivals[0].Usual);
            // The score of one match varies around the usual one. A usual 1000 allows anything
            // from 550 to 1450.
            Assert.All(rivals, rival => Assert.InRange(rival.Score, rival.Usual * 0.55, rival.Usual * 1.45));
            var next = rivals[1];
            Assert.Equal("OK", Report(next.Id, next.Score + 1));
            own = next.Rank;
        }

        // Beating the last rival, one of the first twenty, leads up a grade. From there the first
        // twenty are out of reach again.
        var leap = Offer()[^1];
        Assert.Equal("OK", Report(leap.Id, leap.Score + 1));
        Assert.True(Offer()[^1].Rank > 20);
    }

    [Fact]
    public void Asking_again_brings_others_who_are_as_hard()
    {
        game.Pass(1);
        var rivals = Offer();
        // One minute. The ids must change, while the number of rivals and the usual strength at
        // both ends stay.
        game.Pass(1 / 1440.0);
        var others = Offer();
        Assert.NotEqual(rivals.Select(rival => rival.Id), others.Select(rival => rival.Id));
        Assert.Equal(rivals.Length, others.Length);
        Assert.Equal(rivals[0].Usual, others[0].Usual);
        Assert.Equal(rivals[^1].Usual, others[^1].Usual);
    }

    [Fact]
    public void Opponents_suit_the_shop_as_soon_as_its_level_is_known_and_grow_with_it_only_in_the_next_season()
    {
        game.Pass(1);
        TellLevel(1);
        long unknown = Strength();
        TellLevel(20);
        long first = Strength();
        // A level that rises from 1 still changes the opponents within the season. From 20 to 40
        // it no longer does, until a week has passed.
        Assert.True(first > unknown);
        TellLevel(40);
        Assert.Equal(first, Strength());
        game.Pass(7);
        Assert.True(Strength() > first);

        long Strength() => Offer()[0].Usual;
    }

    [Fact]
    public void A_match_against_somebody_of_the_list_before_counts_as_the_new_list_may_have_been_lost()
    {
        game.Pass(1);
        var before = Offer();
        game.Pass(1 / 24.0);
        // Takes a rival from the first list who is missing from the one an hour later, so only the
        // memory of the earlier list can make the report count.
        var (rival, _, score, _) = before.ExceptBy(Offer().Select(other => other.Id), known => known.Id).First();
        Assert.Equal("OK", Report(rival, score + 1));
    }

    [Fact]
    public void A_fair_win_counts_though_the_same_opponent_is_stronger_in_a_list_that_was_lost()
    {
        game.Pass(1);
        Dictionary<int, long> scores = [];
        int stronger = 0;
        for (int list = 0; list < 30 && stronger == 0; list++)
        {
            game.Pass(1 / 1440.0);
            var rivals = Offer();
            // Looks for somebody seen before who now has a higher score. If there is none, the
            // default tuple has the id 0, which keeps the loop going.
            stronger = rivals.FirstOrDefault(other => scores.TryGetValue(other.Id, out long score) && other.Score > score).Id;
            foreach (var rival in rivals)
                scores.TryAdd(rival.Id, rival.Score);
        }

        Assert.NotEqual(0, stronger);
        Assert.Equal("OK", Report(stronger, scores[stronger] + 1));
    }

    [Fact]
    public void Nobody_begins_a_match_during_the_settlement_and_an_idle_player_wins_nothing()
    {
        game.Pass(1);
        var rival = Offer()[0];
        PassToSettlement();
        Assert.Empty(Offer());
        game.Pass(1 / 24.0);
        // An hour after the settlement began, the offer from the old season is forgotten, even for
        // a very high score.
        Assert.Equal("unknown opponent", Report(rival.Id, 100_000));
        var last = game.Post(Awards, new { uid = game.Player });
        Assert.Equal(100, last["STE"]!.Items.Count);
        // The list of the best hundred is there, but without a match the player has no entry of
        // their own.
        Assert.NotEqual(JsonKind.Object, last["me"]?.Kind ?? JsonKind.Null);
    }

    [Fact]
    public void A_match_that_runs_at_the_end_of_the_season_counts_for_it()
    {
        game.Pass(1);
        var (rival, rank, score, _) = Offer().Last(other => other.Rank > 20);
        PassToSettlement();
        // The season ended a minute ago, but a match that began before may still be reported. The
        // place won shows in the awards an hour later.
        Assert.Equal("OK", Report(rival, score + 1));
        game.Pass(1 / 24.0);
        Assert.Equal(rank, game.Post(Awards, new { uid = game.Player })["me"]!["ranknum1"]!.AsInt());
        Assert.True(Offer()[0].Rank > rank); // the next season begins at the lower end
    }

    [Fact]
    public void An_award_waits_until_it_is_taken_and_again_for_a_save_from_before()
    {
        game.Pass(1);
        var (rival, _, score, _) = Offer()[0];
        Assert.Equal("OK", Report(rival, score + 1));
        game.Pass(7);
        // The label is the season that the game has in its save. Once it names the current one,
        // the award counts as taken. An older label, as from a restored save, brings the award
        // back.
        int season = Open(label: 0);
        Assert.True(HasAward());
        Open(label: season);
        Assert.False(HasAward());
        Open(label: season - 1);
        Assert.True(HasAward());

        int Open(int label) => game.PostForState(Themes, new { uid = game.Player, label })["labelid"]!.AsInt();

        bool HasAward() => game.Post(Awards, new { uid = game.Player })["me"]?.Kind == JsonKind.Object;
    }

    /// <summary>
    /// The shop level travels in the field halltime.
    /// </summary>
    private void TellLevel(int shop) =>
        game.Post("index/Challenge/updateuserinfo.html", new { uid = game.Player, names = "", halltime = shop });

    private void PassToSettlement()
    {
        long end = game.PostForState(Themes, new { uid = game.Player, label = 0 })["gameendtime"]!.AsLong();
        // Goes to one minute after the end, with seconds turned into days. If the end is 3540
        // seconds away, 3600 / 86400 is one hour.
        game.Pass((end - game.Now + 60) / 86400.0);

        // The screen asks for the next season as soon as its countdown has ended.
        game.PostForState(Themes, new { uid = game.Player, label = 0 });
    }

    /// <summary>
    /// The grade and place sent here are fixed and don't follow the player, as the server keeps its
    /// own account of them. The score is the sum of three parts, and Usual comes from ability.
    /// </summary>
    private (int Id, int Rank, long Score, long Usual)[] Offer() =>
    [
        .. game.PostForState(Opponents, new { uid = game.Player, duanwei = 5, ranknum = 1 }).Items.Select(row => (
            row["uid"]!.AsInt(), row["ranknum"]!.AsInt(),
            row["catscore"]!.AsLong() + row["zodiziscore"]!.AsLong() + row["foodscore"]!.AsLong(), row["ability"]!.AsLong())),
    ];

    /// <summary>
    /// Puts the whole score into one part and zero into the others, so the sum is what the test
    /// asked for. The answer is plain text, not JSON.
    /// </summary>
    private string Report(int rival, long score) => game.PostText(Result, new
    {
        success = "1", uid1 = $"{game.Player}", uid2 = $"{rival}",
        ability = $"{score}", catscore = $"{score}", zodiziscore = "0", foodscore = "0",
    });
}

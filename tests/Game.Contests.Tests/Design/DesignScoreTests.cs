/*
 * Checks the numbers the contest shows: the score that votes give, the crowd at an hour of the
 * day, the result list, prize texts, and the archive of scores, votes and joined designs. The
 * first tests hand plain values to static methods and compare the answers. The last three fill the
 * archive through its Save methods and read its state back, so the order of their calls matters.
 * xUnit makes a new instance, and with it a new HubStage, for each case.
 */
using Gloabal;
using RareviZudiriMatchScene;

namespace Game.Tests.Contests;

/// <summary>What the contest makes of votes, results and prizes.</summary>
public sealed class DesignScoreTests : IDisposable
{
    private readonly HubStage hub = new(shopLevel: 2);

    private static RareviZudiriMatchArchiveProxy Archive => RareviZudiriMatchArchiveProxy.Current;

    public void Dispose() => hub.Dispose();

    /// <summary>
    /// Ten votes won of ten reach 5, while two of two stop at 4.16. Ten lost votes still score 3.6,
    /// more than the 3 without any vote.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(10, 10, 5)]
    [InlineData(10, 0, 3.6)]
    [InlineData(2, 2, 4.16)]
    [InlineData(4, 4, 4.72)]
    [InlineData(8, 6, 4.65)]
    public void Few_votes_say_little(int votes, int wins, double score) =>
        Assert.Equal(score, RareviZudiriMatchDataProxy.GetVoteScore(votes, wins), 5);

    [Theory]
    [InlineData("2026-03-01T20:30", 7001, 8008)]
    [InlineData("2026-03-01T12:00", 150, 259)]
    [InlineData("2026-03-01T06:00", 100, 109)]
    public void More_take_part_in_the_evening(string time, int least, int most)
    {
        // The offset pins the hour to UTC+8, so the case doesn't depend on the time zone of the
        // machine.
        hub.Clock.Now = DateTimeOffset.Parse(time + "+08:00");
        Assert.InRange(RareviZudiriMatchScene.ProConst.ConstValue.GetRandomPlayers(), least, most);
    }

    [Theory]
    [InlineData(14, 3, 3, 10, 4)] // among the best
    [InlineData(14, 11, 10, 10, 12)] // listed by the server, but not among the ten
    [InlineData(14, -1, 10, 10, 50)]
    [InlineData(5, -1, 6, 6, 6)]
    [InlineData(0, -1, 1, 1, 1)]
    public void The_result_shows_the_best_and_always_the_player(int others, int place, int row, int rows, int rank)
    {
        var list = Enumerable.Range(0, others).Select(k => Row(k == place ? 7 : 1001 + k, 40 - (2 * k))).ToList();
        // With a place, the player is in the list twice with equal wins, as a listed row and as
        // the own one. Without a place, a single win puts the player behind the others, whose wins
        // fall from 40 by 2 a row.
        list.Add(Row(7, place < 0 ? 1 : 40 - (2 * place)));
        var shown = VoteResult.Rank(list, "7");
        Assert.Equal(rows, shown.Count);
        int own = shown.FindIndex(entry => entry.uid == "7") + 1;
        // The row argument counts only outside the first ten: place 3 is expected in row 4, place
        // 11 in the last row, 10, but with rank 12.
        Assert.Equal(place is >= 0 and < 10 ? place + 1 : row, own);
        Assert.Equal(rank, shown[own - 1].rankindex);
    }

    [Fact]
    public void Gold_grows_with_the_shop_and_nonsense_is_no_prize()
    {
        // Of the five entries, split at #, two are prizes. The empty one, the one with the type x
        // and the one without an amount are left out, and only the money grows, from 100 to 168.
        var goods = Prizes.Read("5,9,100#12,3,2##x,1,1#5,9", shopLevel: 2);
        Assert.Equal([(GoodsBigType.Money, "9", 168L), (GoodsBigType.Goods, "3", 2L)],
            goods.Select(item => (item.type, item.id, item.num)));
        Assert.Equal(3712, Prizes.Read("5,9,1000", shopLevel: 5)[0].num);
        Assert.Empty(Prizes.Read(null, shopLevel: 2));
    }

    [Fact]
    public void The_designer_score_grows_with_experience()
    {
        Assert.Equal(0, Archive.GetDesignerScore());
        double[] expected = [3.3, 3.675, 3.9964285, 4.3202];
        int results = 0;
        foreach (var (count, score) in new[] { 1, 7, 22, 101 }.Zip(expected))
        {
            // The counter runs on between the rounds, which add 1, 6, 15 and 79 scores under the
            // rooms 0 to 100.
            for (; results < count; results++)
                Archive.SaveScoreArchive($"{results}", 5);

            Assert.Equal(score, Archive.GetDesignerScore(), 4);
        }

        // Room 100 has a score already, so the oldest entry stays. A new room goes to the end
        // while the count remains 101.
        Archive.SaveScoreArchive("100", 1);
        Assert.Equal("0", Archive.RareviZudiriMatch_Archive.scoreHistorys![0].roomid);
        Archive.SaveScoreArchive("new", 5);
        Assert.Equal(101, Archive.RareviZudiriMatch_Archive.scoreHistorys!.Count);
        Assert.Equal("new", Archive.RareviZudiriMatch_Archive.scoreHistorys[^1].roomid);
    }

    [Fact]
    public void The_votes_of_a_day_open_boxes_and_begin_anew_the_next()
    {
        Assert.False(Archive.HasVoteAwd());
        for (int votes = 0; votes < 60; votes++)
            Archive.SaveVoteStars();

        Assert.Equal(50, Archive.RareviZudiriMatch_Archive.voteStars);

        foreach (int box in (int[])[10, 30, 20, 50])
        {
            Assert.True(Archive.HasVoteAwd());
            Archive.SaveVoteAwdProgress(box);
        }

        Assert.False(Archive.HasVoteAwd());
        Archive.SaveVoteTimeStamp(KVX.Rule.Time.current + 86400);
        Assert.Equal(0, Archive.RareviZudiriMatch_Archive.voteStars);
        Assert.Equal(112, Archive.RareviZudiriMatch_Archive.voteReward);
    }

    [Fact]
    public void A_design_is_news_from_its_result_until_its_prize_is_taken()
    {
        long now = KVX.Rule.Time.current;
        foreach (var (id, time) in new[] { ("1", 456L), ("2", 5L), ("3", 6L) })
        {
            // The vote ended one second less than a day ago, so there is no result until the world
            // moves on by 1.1 seconds.
            Archive.SaveJoinedList(new DesignMatch { matchId = id, designTime = time, vtEndTime = now - 86399 });
        }

        Assert.False(Archive.HasMatchResult());
        hub.World.Advance(1.1);
        Assert.True(Archive.HasRedPoint());
        Archive.ModifyJoinedList("2", 5);
        Assert.Equal("3", Assert.Single(Archive.RareviZudiriMatch_Archive.joinedList!).matchId);
    }

    private static MatchResultData Row(int player, int wins) => new() { uid = $"{player}", success = $"{wins}", fails = $"{40 - wins}" };
}

/*
 * Checks the rules of the tower on which the player's stall stands: rivals, climbing, hourly
 * income, raids, the log and the dot at the entrance. Tests go through Enter, which seeds chance,
 * writes a save and adds a PKScript; the tests then read what it made of the save from its
 * ListData, inCome and hanguptext, and from Saved. The save and the proxies are static, so the
 * save must be complete before the PKScript is added. A further PKScript on a new object stands
 * for the next visit and sees what the one before left in the save.
 */
using Engine;
using Gallery;
using Gloabal;
using KVX.Rule;
using StallMatchScene;

namespace Game.Tests.Contests;

public sealed class TowerTests : IDisposable
{
    private const int Hour = 3600, Top = 110;

    /// <summary>
    /// xUnit builds the class anew for each test case, so no case inherits the save of another.
    /// </summary>
    private readonly PlayerStage stage = new();

    private static CookingScene.CookingSaveData Saved => PKScript.Saved;

    /// <summary>
    /// Rows count from zero: Floors[1] is the second floor, and its inCome is the pay for one hour.
    /// </summary>
    private static List<StallMatchSourceInfo> Floors => StallProxies.Floors.StallMatchSource_Data!.datas;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Up to floor 5 the cases fit floor + 4 (1 gives 5, 5 gives 9). From there the level rises
    /// more slowly: floor 6 still gives 9, floor 110 gives 49.
    /// </summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(4, 8)]
    [InlineData(5, 9)]
    [InlineData(6, 9)]
    [InlineData(84, 48)]
    [InlineData(110, 49)]
    public void Rivals_field_better_items_from_floor_to_floor(int floor, int level) => Assert.Equal(level, RivalMaker.ItemLevelOf(floor));

    [Fact]
    public void Every_floor_has_rivals_with_items_for_its_requirements_and_scores_rise()
    {
        Enter(1);
        double before = 0;
        foreach (int floor in (int[])[1, 10, 20, 40, 59, 60, 80, 110])
        {
            var rivals = new RivalMaker(Floors, new Wares(ShopType.Cold)).Make(floor, floor, Time.current);
            Assert.All(rivals, rival =>
            {
                Assert.True(rival is { IsEmpty: false, zodiziValue: > 0, sweetValue: > 0, catValue: > 0 }, $"{floor}: {rival}");
                // A rival's text must parse back into an equal rival, or it would change between
                // saving and loading.
                Assert.Equal(rival, PKScript.Robotdata.Parse($"{rival}"));
            });
            Assert.InRange(rivals.Average(rival => rival.score), before, double.MaxValue);
            // Chance may lower an average a little, so a tenth is forgiven: after an average of
            // 1000 the next sampled floor needs at least 900.
            before = rivals.Average(rival => rival.score) * 0.9;
        }
    }

    [Fact]
    public void A_combination_of_any_rank_is_found_without_listing_them()
    {
        List<Combinations.Candidate> Of(params int[] values) =>
            [.. values.Select((value, index) => new Combinations.Candidate(index, value))];

        // One candidate from each list makes 3 * 2 * 2 = 12 combinations. Rank 0 is the smallest
        // total, 1 + 0 + 2 = 3, and the last is 5 + 7 + 3 = 15, which comes twice because 5 is
        // there twice.
        var all = new Combinations([Of(5, 1, 5), Of(0, 7), Of(3, 2)]);
        Assert.Equal(12, all.Count);
        var ranked = Enumerable.Range(0, all.Count).Select(all.At).ToList();
        Assert.Equal([3, 4, 7, 7, 8, 8, 10, 11, 14, 14, 15, 15], ranked.Select(items => items.Allvalue));
        // Equal totals differ in the index of their candidates, so a tie must not bring up the
        // same combination twice.
        Assert.Equal(12, ranked.Distinct().Count());
    }

    [Theory]
    [InlineData("5", 0.7f, -50)]
    [InlineData("1,12", 0.55f, -22)]
    [InlineData("2,6", 0.8f, -24)]
    [InlineData("3,7", 1, -50)]
    [InlineData("4,1", 9, 9)] // an unknown kind stays as it was
    public void Each_kind_of_head_has_a_scale_and_a_height(string head, float scale, float height)
    {
        // No known kind yields 9, so a 9 that is left over shows that the method did not touch the
        // value.
        float shownScale = 9;
        float shownHeight = 9;
        StallMatchScene.Rule.LoadHeadImageInfo(head, out var picture, ref shownScale, ref shownHeight);
        Assert.NotNull(picture);
        Assert.Equal(scale, shownScale);
        Assert.Equal(height, shownHeight);
    }

    [Fact]
    public void A_newcomer_stands_on_the_first_floor_and_climbs_into_the_stall_of_the_beaten_rival()
    {
        var tower = Enter(0);
        Assert.Equal(1, tower.UserFloor);
        Assert.Equal(0L, tower.inCome);
        Assert.Empty(tower.hanguptext);
        // The player's own seat is the one whose entry is empty.
        Assert.Equal([0], OwnStalls(tower));
        var upper = tower.ListData[3..];

        // The win moves the view up by three seats: the beaten seat 4 becomes seat 1, and seats 3
        // and 5 become 0 and 2.
        tower.Win(4, 3210);
        Assert.Equal(2, Saved.PK_floor);
        Assert.Equal(-1L, Saved.PK_nexttime);
        Assert.Equal([1], OwnStalls(tower));
        Assert.Equal(3210, tower.ListData[1].score);

        // The neighbours are still the same.
        Assert.Equal(upper[0].name, tower.ListData[0].name);
        Assert.Equal(upper[2].name, tower.ListData[2].name);
    }

    /// <summary>
    /// The floor is the one before the win, so 5 leads to the sixth floor and no raid, 6 to the
    /// seventh. The raid then comes after 14400 to 129600 seconds, which is 4 to 36 hours.
    /// </summary>
    [Theory]
    [InlineData(5, -1, -1)]
    [InlineData(6, 120 * 120, 360 * 360)]
    public void From_the_seventh_floor_on_a_win_calls_a_raider(int floor, long soonest, long latest)
    {
        Enter(floor).Win(3, 9000);
        // A negative time means that no raid is due; it is mapped to -1 before the current time
        // could be subtracted from it.
        Assert.InRange(Saved.PK_nexttime < 0 ? -1 : Saved.PK_nexttime - Time.current, soonest, latest);
    }

    [Fact]
    public void On_the_top_floor_the_player_stands_above_and_stays_there()
    {
        var tower = Enter(Top - 1);
        Assert.Equal([1], OwnStalls(tower));
        var neighbour = tower.ListData[4];
        var beaten = tower.ListData[5];
        // At the top the view does not move. The player takes seat 5, and the beaten rival goes to
        // seat 1, where the player stood.
        tower.Win(5, 99999);
        Assert.Equal(Top, Saved.PK_floor);
        Assert.Equal(5, OwnStalls(tower).Single());
        Assert.Equal(neighbour.name, tower.ListData[4].name);
        Assert.Equal(beaten.name, tower.ListData[1].name);
        tower.Win(4, 99999);
        Assert.Equal(Top, Saved.PK_floor);
        Assert.Equal(4, OwnStalls(tower).Single());
    }

    /// <summary>
    /// Up to 600 seconds of absence pay nothing yet, one second more pays for all 601, and anything
    /// beyond four hours pays for four.
    /// </summary>
    [Theory]
    [InlineData(600, 0, 0)]
    [InlineData(601, 601, 1)]
    [InlineData(3 * Hour, 3 * Hour, 1)]
    [InlineData(30 * Hour, 4 * Hour, 1)]
    public void A_stall_earns_what_its_sign_says_for_four_hours_of_absence(int away, int paid, int events)
    {
        var tower = Enter(2, away);
        Assert.Equal((long)Floors[1].inCome * paid / Hour, tower.inCome);
        // Each event takes three entries in the log.
        Assert.Equal(events, tower.hanguptext.Count / 3);
    }

    [Fact]
    public void Who_looks_in_every_nine_minutes_gets_all_that_the_sign_says()
    {
        // 540 seconds are below the 600 that pay, so unpaid time has to carry over to a later
        // visit: two looks make 1080.
        const int Away = 540, Looks = 20;
        long paid = Enter(2, Away).inCome;
        for (int look = 1; look < Looks; look++)
        {
            stage.Pass(Away);
            paid += new SceneObject("tower").Add<PKScript>().inCome;
        }

        // Each payment is rounded down and may lose a part of a coin, hence the slack of one coin
        // for each look.
        Assert.InRange(paid, ((long)Floors[1].inCome * Away * Looks / Hour) - Looks, (long)Floors[1].inCome * Away * Looks / Hour);
    }

    [Fact]
    public void The_night_through_which_a_won_duel_lay_open_is_paid_at_the_next_visit()
    {
        var tower = Enter(2);
        stage.Pass(9 * Hour);
        tower.Win(4, 9999);
        stage.Pass(Hour);
        // The nine hours before the win count as four, the hour after it as one, and all five are
        // paid at the rate of the third floor, to which the win led.
        Assert.Equal(5L * Floors[2].inCome, new SceneObject("tower").Add<PKScript>().inCome);
    }

    [Fact]
    public void A_stall_that_was_never_left_earns_more_in_a_larger_shop()
    {
        const int Floor = 8;
        long early = EarnAt(shopLevel: 10);
        Assert.InRange(EarnAt(shopLevel: 34), 20 * early, long.MaxValue);

        long EarnAt(int shopLevel)
        {
            PlayerStage.Archive.shopLevel = shopLevel;
            // Without this, Enter would work with the floor table made for the shop level of the
            // call before.
            Facade.GetInstance().RemoveProxy(StallMatchSourceDataProxy.NAME);
            return Enter(Floor, Hour).inCome;
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(Top)]
    public void The_log_names_the_floor_on_which_the_stall_earned(int floor) =>
        Assert.Contains($">{floor}层<", Enter(floor, Hour).hanguptext[0]);

    /// <summary>
    /// The third entry names the floor after the raid, the fourth the one held before. From 8 the
    /// player falls to 7, from 110 to 108.
    /// </summary>
    [Theory]
    [InlineData(8, 7)]
    [InlineData(Top, Top - 2)]
    public void The_log_of_a_raid_names_the_floor_that_was_held_and_the_one_below(int held, int left)
    {
        var log = Enter(held, 5 * Hour, raidIn: 1000).hanguptext;
        Assert.Contains($">{left}层<", log[2]);
        Assert.Contains($">{held}层<", log[3]);
    }

    /// <summary>
    /// Earning ends four hours after the player left, so the rest of the absence is what the log
    /// tells. 90 minutes stay minutes, 150 round down to 2 hours, and 50 hours do not turn into
    /// days.
    /// </summary>
    [Theory]
    [InlineData(90, "90分钟前")]
    [InlineData(150, "2小时前")]
    [InlineData(50 * 60, "50小时前")]
    public void The_log_tells_how_long_ago_the_earning_ended(int minutes, string ago) =>
        Assert.Equal(ago, Enter(3, (4 * Hour) + (minutes * 60)).hanguptext[1]);

    [Fact]
    public void The_log_writes_gold_in_full()
    {
        var tower = Enter(8, 4 * Hour);
        Assert.True(tower.inCome > 1000);
        Assert.Equal($"获得了<color=#f6563c>{tower.inCome}</color>金币", tower.hanguptext[2]);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Only_on_the_first_floor_every_visit_meets_new_rivals(int floor, bool areNew)
    {
        var before = Enter(floor).ListData;
        // This visit skips Enter, which would seed chance again and so could bring the same names
        // even without a save.
        var after = new SceneObject("tower").Add<PKScript>().ListData;
        Assert.Equal(areNew, after[4].name != before[4].name);
    }

    [Fact]
    public void A_raid_costs_a_floor_and_part_of_the_income_and_is_told()
    {
        var tower = Enter(5, 5 * Hour, raidIn: 1000);
        Assert.Equal(4, Saved.PK_floor);
        Assert.Equal(4, tower.UserFloor);
        // Nine entries are three events.
        Assert.Equal(9, tower.hanguptext.Count);
        Assert.StartsWith("你在竞争摊位时败给了", tower.hanguptext[0], StringComparison.Ordinal);
        Assert.InRange(tower.inCome, 1, 4L * Floors[5].inCome);
        Assert.Equal(Saved.PK_score, tower.ListData[Saved.PK_UserPath].score);
        // After a lost floor the next raid is 2073600 to 4000000 seconds away, about 24 to 46
        // days.
        Assert.InRange(Saved.PK_nexttime - Time.current, 1440 * 1440, 2000 * 2000);
    }

    [Theory]
    [InlineData("")]
    [InlineData("#,,#nonsense#1,2")]
    public void Lost_rivals_are_replaced(string stored)
    {
        var tower = Enter(9, stored: stored);
        Assert.Single(OwnStalls(tower));
        Assert.All(tower.ListData, rival => Assert.InRange(Time.current - rival.duration, 0, 8 * Hour));
    }

    [Fact]
    public void The_entrance_has_a_dot_for_a_waiting_reward_a_raid_and_hours_of_income()
    {
        Enter(3);
        var archive = StallMatchDataArchiveProxy.Instance;
        Assert.Same(archive, Facade.GetInstance().RetrieveProxy(StallMatchDataArchiveProxy.NAME));
        Assert.False(StallMatchDataArchiveProxy.HadRewardNotget());

        // The hub asks all the time.
        long memory = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            StallMatchDataArchiveProxy.HadRewardNotget();

        // Under 100 bytes for 100 calls means that the calls do not allocate each time. The
        // assertion above has already made the first call, so its one-time costs are not counted.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - memory, 0, 99);
        archive.UpdateMaxLevel(5);
        // Neither the same level again nor a lower one may add a second reward or take back the
        // highest level.
        archive.UpdateMaxLevel(5);
        archive.UpdateMaxLevel(3);
        var reached = archive.StallMatch_DataArchive.stallMatchDataInfo;
        Assert.Equal(5, reached.maxLevel);
        Assert.Single(reached.rewardState);
        Assert.True(StallMatchDataArchiveProxy.HadRewardNotget());
        archive.GetReward(5);
        Assert.False(StallMatchDataArchiveProxy.HadRewardNotget());
        // With the reward taken, a last payment more than four hours ago must light the dot by
        // itself.
        Saved.PK_time = Time.current - (4 * Hour) - 1;
        Assert.True(StallMatchDataArchiveProxy.HadRewardNotget());
    }

    private static int[] OwnStalls(PKScript tower) =>
        [.. tower.ListData.Index().Where(seat => seat.Item.IsEmpty).Select(seat => seat.Index)];

    /// <summary>
    /// Floor 0 writes no save and so gives a newcomer. Otherwise the stall was left some seconds
    /// ago (away), and a raid is due raidIn seconds after that: 5 hours and 1000 put it 17000
    /// seconds into the past.
    /// </summary>
    private PKScript Enter(int floor, int away = 0, int? raidIn = null, string stored = "")
    {
        stage.World.Seed(7);
        if (floor > 0)
        {
            // Place comes first, because the time of the raid is counted from the PK_time in the
            // save.
            StallSamples.Place(floor, away);
            Saved.PK_data = stored;
            Saved.PK_nexttime = raidIn is { } seconds ? Saved.PK_time + seconds : -1;
        }

        Facade.GetInstance().RegisterProxy(new StallMatchRewardSourceDataProxy(StallMatchRewardSourceDataProxy.NAME, null));
        return new SceneObject("tower").Add<PKScript>();
    }
}

/*
 * Moves the clock, the day's result or the saved data and checks what the game's rules make of it.
 * Tests about loading change the records, save them and then run LoginTool.LoadResource, so the
 * values they check have gone through the stored files. Time is counted in whole seconds and kept
 * as text stamps.
 */
using ClientDefine;
using Gallery;
using static GameRule;

namespace Game.Tests.Hall;

/// <summary>The hall's clock and days, and what loading does to its saves.</summary>
public sealed class DayRuleTests : PopupStage
{
    private const int Day = 86400;

    /// <summary>
    /// xUnit creates the class anew for each test, so every test begins with a freshly made player.
    /// </summary>
    public DayRuleTests() => HallPlayer.Make();

    [Fact]
    public void The_clock_goes_on_from_the_servers_time()
    {
        long told = Time.current + (3 * Day);
        string before = Time.currentStamp;
        ClientDefineFunction.SyncTime(Records.PhoneData!, $"{told}", autosave: false);
        // Of these 5.5 seconds only 5 count, as the clock gives whole seconds. Three days on is a
        // new day but not a new week, and five minutes are over at exactly 300 seconds.
        World.Advance(5.5);
        Assert.Equal(told + 5, Time.current);
        Assert.True(Time.IsNewDay(before));
        Assert.False(Time.IsNewWeek(before));
        Assert.False(Time.IsNewFiveMinute($"{Time.current - 299}"));
        Assert.True(Time.IsNewFiveMinute($"{Time.current - 300}"));
        Assert.Equal(26, ClientDefineFunction.GetRemainVipDays(new() { vipBeginTimestamp = before }));
    }

    [Fact]
    public void A_won_day_counts_only_until_it_is_settled()
    {
        Assert.Equal(GameState.New, GameRule.Common.Day.CheckDayProgressState());
        Assert.Equal(39, GameRule.Common.Day.GetCurrentDay());
        Assert.Equal(40, GameRule.Common.Day.GetNextDay());
        // Both this flag and the result are set before the won day counts; current and next day
        // then each move up by one.
        GameRule.Common.Day.InGame = true;
        Records.GameCache!.DayResult!.gameover_state = 2;
        Assert.Equal(40, GameRule.Common.Day.GetCurrentDay());
        Assert.Equal(41, GameRule.Common.Day.GetNextDay());
    }

    [Fact]
    public void A_streak_turns_round_and_each_level_keeps_its_failures()
    {
        // The last call turns the run of two round, so the streak starts again at 1, while the
        // level's own count stands at 2. Loading the chapter first shows that both were stored.
        Array.ForEach([false, true, true, false], Business.CalculateFailureTimes);
        Records.LoadChapterData();
        Assert.Equal(1, Business.GetFailureTimes());
        Assert.Equal([0, 2, 0], Business.GetFailureTimesAll());
    }

    [Fact]
    public void Infinite_power_is_lengthened_from_its_first_start()
    {
        Player.ResetInifiate();
        string start = Time.currentStamp;
        GameRule.Common.AddInifinatePowerTime(1800);
        World.Advance(2);
        // The second half hour adds to the length, 1800 + 1800 = 3600, and must not move the
        // start.
        GameRule.Common.AddInifinatePowerTime(1800);
        Assert.Equal(start, Player.infinateBeginTimestamp);
        Assert.Equal(3600, Player.infinateTimeLength);
    }

    [Fact]
    public void A_newcomers_endless_power_begins_with_the_account()
    {
        string registered = $"{Time.current - 7000}";
        Records.UserData!.registryTimestamp = registered;
        Records.SaveUserData();
        Player.infinatePower = true;
        // With no start stored, loading takes the time of registration. That was 7000 seconds ago,
        // so 200 of the 7200 are left.
        Player.infinateBeginTimestamp = "";
        Records.SavePlayerData();
        new LoginTool().LoadResource();
        Assert.Equal(registered, Player.infinateBeginTimestamp);
        Assert.Equal(7200, Player.infinateTimeLength);
    }

    [Theory]
    [InlineData("1.0", "37999", 960, "3005")]
    [InlineData("2.0", "38000", 96, "3105")]
    [InlineData("4.0", "7", 96, "3105")]
    [InlineData("", "7", 96, "3105")]
    public void Loading_brings_old_saves_up_to_date_once_and_pulls_stamps_out_of_the_future(string version,
        string userId, int stars, string drink)
    {
        var user = ProxyCollection.userProxy.data;
        user.dataStructureVersion = version;
        user.userId = userId;
        Player.hungupTimestamp = $"{Time.current + 100}";
        Player.bag.ownedZodizi.Add(new() { id = "3105" });
        Records.SavePlayerData();
        new LoginTool().LoadResource();
        // Loading twice shows that the conversion runs once: the first row goes from 96 stars to
        // 960 and not on to 9600, and its drink 3105 becomes 3005. The other rows keep both
        // values.
        new LoginTool().LoadResource();
        Assert.Equal(stars, Player.allStar);
        Assert.Equal(Time.currentStamp, Player.hungupTimestamp);
        Assert.Contains(Player.bag.ownedZodizi, owned => owned.id == drink);
    }

    [Fact]
    public void The_next_player_does_not_get_the_tasks_of_the_last()
    {
        GameRule.Task.MakeStatistics(AchievementType.Count_Add_CatFood, 7);
        // The count of 7 still sits in memory when the save is deleted, so loading has to clear
        // it.
        World.Platform.Files.Delete("data");
        new LoginTool().LoadResource();
        Assert.Equal(0, GameRule.Task.GetTaskCurrentNumber("4", 1));
    }
}

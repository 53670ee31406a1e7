using KVX.Rule;

namespace StallMatchScene;

/// <summary>What is saved of the tower of stalls: the floors, their rewards and the adverts of the day.</summary>
public class StallMatchDataArchiveProxy : Davo3VScene.OwnedDataProxy<StallMatchDataArchive>
{
    public new const string NAME = nameof(StallMatchDataArchiveProxy);
    public const string PATH = "GameData//Stall//StallMatch.json";

    private const int QuietHours = 4;

    public StallMatchDataArchiveProxy() : base(PATH, NAME) => PlayerChange.Follow(() =>
    {
        if (data?.stallMatchDataInfo == null)
            SetDefault();

        Reached.rewardState ??= [];
    });

    /// <summary>The same instance that the hub's red dot reads.</summary>
    public static StallMatchDataArchiveProxy Instance => Facade.GetInstance().InstanceProxy<StallMatchDataArchiveProxy>();

    public StallMatchDataArchive StallMatch_DataArchive => data;

    private StallMatchDataInfo Reached => data.stallMatchDataInfo;

    /// <summary>Whether the entrance has a red dot: for a reward, for a raid, or because the stall has earned for hours.</summary>
    public static bool HadRewardNotget()
    {
        var tower = PKScript.Saved;
        long now = Time.current;
        return (tower.PK_nexttime >= 0 && tower.PK_nexttime < now) || now > tower.PK_time + (QuietHours * 3600) || HadRewardNotget2();
    }

    /// <summary>Whether a floor's reward waits to be taken. The hub asks all the time, so this makes no objects.</summary>
    public static bool HadRewardNotget2()
    {
        var reached = Instance.Reached;
        foreach (var reward in reached.rewardState)
        {
            if (!reward.hadGot && reward.level <= reached.maxLevel)
                return true;
        }

        return false;
    }

    public void SetDefault() => Replace(new StallMatchDataArchive());

    public bool HadGotReward(int level) => Find(level)?.hadGot ?? false;

    /// <summary>Marks a floor's reward as taken.</summary>
    public void GetReward(int level)
    {
        Reach(level).hadGot = true;
        SaveReached();
    }

    /// <summary>Records a floor that was won.</summary>
    public void UpdateMaxLevel(int level)
    {
        if (StallProxies.Rewards.GetStallMatchRewardSourceInfo(level) != null)
            Reach(level);

        Reached.maxLevel = Math.Max(Reached.maxLevel, level);
        SaveReached();
    }

    /// <summary>The adverts that were watched today for more steps.</summary>
    public int StepAdvertsToday => Time.CountOfToday(data.stallAdPlayTimes, data.stallAdDayTimestamp);

    public void SaveADTimestampArchive() => ResetOnNewDay(ref data.stallAdPlayTimes, data.stallAdDayTimestamp);

    public void SaveADPlayTimesArchive() => CountAdvert(ref data.stallAdPlayTimes, ref data.stallAdDayTimestamp);

    public void SaveInComeTimestampArchive() => ResetOnNewDay(ref data.incomePlayTimes, data.incomeDayTimestamp);

    public void SaveInComePlayTimesArchive() => CountAdvert(ref data.incomePlayTimes, ref data.incomeDayTimestamp);

    private StallRewardStateInfo? Find(int level) => Reached.rewardState.Find(reward => reward.level == level);

    private StallRewardStateInfo Reach(int level)
    {
        if (Find(level) is { } known)
            return known;

        Reached.rewardState.Add(new StallRewardStateInfo { level = level });
        return Reached.rewardState[^1];
    }

    private void SaveReached()
    {
        Save();
        KVX.Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.StallMatch);
    }

    private void CountAdvert(ref int times, ref string day)
    {
        times = Time.CountOfToday(times, day) + 1;
        day = Time.currentStamp;
        Save();
    }

    private void ResetOnNewDay(ref int times, string day)
    {
        times = Time.CountOfToday(times, day);
        Save();
    }
}

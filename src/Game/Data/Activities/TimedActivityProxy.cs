using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>An activity whose times the server sends. It is open to shops of a level.</summary>
public abstract class TimedActivityProxy<T>(string path, int shopLevel) : BaseFileDataProxy<T>(path) where T : class, new()
{
    /// <summary>The shop level that opens the activity.</summary>
    public int ShopLevel => shopLevel;

    protected bool IsLevelEnough => ProxyCollection.playerProxy.Player_DataArchive!.shopLevel >= shopLevel;

    /// <summary>
    /// The present phase of the activity. Each of the four moments ends a phase. With an end of 0 there is no phase of settlement: the
    /// activity is over as soon as it closes. In the very second of the end the phase is <see cref="ActivityType.None"/>.
    /// </summary>
    protected ActivityType PhaseOf(long begin, long open, long settlement, long end)
    {
        long now = Time.current;
        return !IsLevelEnough ? ActivityType.LevelNotEnough
            : now <= begin ? ActivityType.Before
            : now < open ? ActivityType.Waiting
            : now < settlement ? ActivityType.Active
            : now < end ? ActivityType.Settlement
            : now == end ? ActivityType.None
            : ActivityType.After;
    }

    /// <summary>
    /// Whether the server means the round that is known already, although it names another beginning. That moves by some hours when the
    /// player changes the time zone.
    /// </summary>
    public static bool IsSameRound(long begin, long knownBegin, long knownEnd) =>
        begin == knownBegin || Math.Abs(begin - knownBegin) < (knownEnd - knownBegin) / 2;

    /// <summary>Whether the whole day of a date has passed. True where no date is given.</summary>
    protected static bool IsPast(string lastOpenTime) => lastOpenTime is "" or "0"
        || Time.current >= KVX.TimeUtil.ConvertDateTimeToSeconds(KVX.TimeUtil.GetTime(lastOpenTime).Date.AddDays(1));
}

/// <summary>The lucky wheel. It opens as soon as it begins, and has no settlement.</summary>
public class WheelActivityProxy() : TimedActivityProxy<WheelActivityData>("data/activity_wheel.json", 10)
{
    public ActivityType GetActivityType() => PhaseOf(data.beginTime, 0, data.endTime, data.endTime);
}

/// <summary>The same for the competition.</summary>
public class CompetitionActivityProxy() : TimedActivityProxy<CompetitionActivityData>("data/activity_competition.json", 13)
{
    public ActivityType GetActivityType() => PhaseOf(data.beginTime, 0, data.endTime, data.endTime);
}

public class LabourDayActivityProxy() : TimedActivityProxy<LabourDayActivityData>("data/activity_labourDay.json", 10)
{
    public ActivityType GetActivityType() => !IsLevelEnough ? ActivityType.LevelNotEnough
        : Time.current <= data.beginTime ? ActivityType.Before
        : Time.current < data.endTime && data.limitCount != 0 ? ActivityType.Active
        : ActivityType.After;
}

/// <summary>An older clover ranking. <see cref="TopActivityProxy1"/> is the present one.</summary>
public partial class TopActivityProxy() : TimedActivityProxy<TopActivityData>("data/activity_top.json", 0);

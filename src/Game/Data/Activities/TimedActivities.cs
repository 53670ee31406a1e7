using Dialog3D;
using Gloabal;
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
    /// activity is over as soon as it closes.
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

public class LoveActivityProxy() : TimedActivityProxy<LoveActivityData>("data/activity_love.json", 10)
{
    private const string FreeDraw = "1";

    public ActivityType GetActivityType()
    {
        long now = Time.current;
        return !IsLevelEnough ? ActivityType.LevelNotEnough
            : now <= data!.beginTime ? ActivityType.Before
            : now <= data.settlementTime ? ActivityType.Active
            : now <= data.endTime ? ActivityType.Settlement
            : ActivityType.After;
    }

    public bool IsNewDay() => IsPast(data!.lastOpenTime);

    public bool ActivityIsFree() => GetActivityType() == ActivityType.Active && (data!.lastFreeTime.Length == 0
        || ProxyCollection.loveActivitySourceProxy.datas.Find(row => row.id == FreeDraw) is not { } draw
        || Time.current >= Cell.Long(data.lastFreeTime) + draw.time);
}

public class WheelActivityProxy() : TimedActivityProxy<WheelActivityData>("data/activity_wheel.json", 10)
{
    public ActivityType GetActivityType() => PhaseOf(data!.beginTime, 0, data.endTime, data.endTime);
}

public class CompetitionActivityProxy() : TimedActivityProxy<CompetitionActivityData>("data/activity_competition.json", 13)
{
    public ActivityType GetActivityType() => PhaseOf(data!.beginTime, 0, data.endTime, data.endTime);
}

public class LabourDayActivityProxy() : TimedActivityProxy<LabourDayActivityData>("data/activity_labourDay.json", 10)
{
    public ActivityType GetActivityType() => !IsLevelEnough ? ActivityType.LevelNotEnough
        : Time.current <= data!.beginTime ? ActivityType.Before
        : Time.current < data.endTime && data.limitCount != 0 ? ActivityType.Active
        : ActivityType.After;
}

public class TopActivityProxy() : TimedActivityProxy<TopActivityData>("data/activity_top.json", 0)
{
    public bool IsNewDay() => IsPast(data!.lastOpenTime);
}

/// <summary>The clover ranking.</summary>
public class TopActivityProxy1() : TimedActivityProxy<TopActivityData1>("data/activity_top1.json", 8)
{
    public ActivityType GetActivityType() => PhaseOf(data!.beginTime, data.openTime, data.settlementTime, data.endTime);

    public bool IsNewDay() => IsPast(data!.lastOpenTime);

    public BigRewardOutput? GetTopReward() => data!.shopType == 1 ? data.rewards : data.rewards2;
}

[Serializable]
public class TakeoutActivityData : BaseData
{
    public long beginTime;
    public long openTime;
    public long settlementTime;
    public long endTime;
    public List<OwnedTakeoutGiftInfo> giftList = [];
    public long freeTime; // the last free claim of activity money
}

/// <summary>A gift that activity money buys.</summary>
[Serializable]
public class OwnedTakeoutGiftInfo : KVX.Define.Property<string>
{
    public int needCount;
    public string reward = ""; // kind,id,count
    public int limitCount = 1;
    public int exchangeCount;
}

public class TakeoutActivityProxy() : TimedActivityProxy<TakeoutActivityData>("data/activity_takeout.json", 9)
{
    public ActivityType GetActivityType() => PhaseOf(data!.beginTime, data.openTime, data.settlementTime, data.endTime);

    /// <summary>The midnight after the last free claim; 0 once that has passed.</summary>
    public long GetNextFreeTime()
    {
        long next = data!.freeTime < 1 ? 0 : KVX.TimeUtil.ConvertDateTimeToSeconds(KVX.TimeUtil.GetTime(data.freeTime).Date.AddDays(1));
        return Time.current <= next ? next : 0;
    }

    public void AddLimitCount(string id, int count)
    {
        if (data!.giftList.Find(gift => gift.id == id) is { } found)
        {
            found.exchangeCount += count;
        }
        Save();
    }
}

/// <summary>How many boxes of each kind were bought.</summary>
public class LimitGiftBoxDataProxy : BaseFileDataProxy<LimitGiftBoxData>
{
    public LimitGiftBoxDataProxy() : base("data/limitGiftBox.json") => PlayerChange.Follow(Load);

    public void AddLimitGiftBoxData(string boxId)
    {
        var box = data!.list.Find(known => known.boxId == boxId);
        if (box == null)
        {
            data.list.Add(box = new LimitGiftBoxInfo { boxId = boxId });
        }
        box.count++;
        Save();
    }

    public void ResetLimitGiftBoxData()
    {
        data!.list.Clear();
        Save();
    }
}

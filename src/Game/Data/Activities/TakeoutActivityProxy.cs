using KVX.Rule;
using QVFW;

namespace Davo3VScene;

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
    public ActivityType GetActivityType() => PhaseOf(data.beginTime, data.openTime, data.settlementTime, data.endTime);

    /// <summary>The midnight after the last free claim; 0 once that has passed.</summary>
    public long GetNextFreeTime()
    {
        long next = data.freeTime < 1 ? 0 : KVX.TimeUtil.ConvertDateTimeToSeconds(KVX.TimeUtil.GetTime(data.freeTime).Date.AddDays(1));
        return Time.current <= next ? next : 0;
    }

    public void AddLimitCount(string id, int count)
    {
        if (data.giftList.Find(gift => gift.id == id) is { } found)
            found.exchangeCount += count;

        Save();
    }
}

using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The player's part in the activity in which the town collects hearts.</summary>
public class LoveActivityProxy() : TimedActivityProxy<LoveActivityData>("data/activity_love.json", 10)
{
    private const string FreeDraw = "1";

    /// <summary>
    /// The level is checked before the times, and each limit belongs to the earlier phase. With
    /// limits 100, 200 and 300, 100 is Before, 101 and 200 Active, 201 Settlement, 301 After.
    /// </summary>
    public ActivityType GetActivityType()
    {
        long now = Time.current;
        return !IsLevelEnough ? ActivityType.LevelNotEnough
            : now <= data.beginTime ? ActivityType.Before
            : now <= data.settlementTime ? ActivityType.Active
            : now <= data.endTime ? ActivityType.Settlement
            : ActivityType.After;
    }

    public bool IsNewDay() => IsPast(data.lastOpenTime);

    /// <summary>
    /// An empty time is tested first, so it is never parsed. A last draw at 1000 with a wait of 600
    /// is free again from 1600.
    /// </summary>
    public bool ActivityIsFree() => GetActivityType() == ActivityType.Active && (data.lastFreeTime.Length == 0
        || ProxyCollection.loveActivitySourceProxy.datas.Find(row => row.id == FreeDraw) is not { } draw
        || Time.current >= Cell.Long(data.lastFreeTime) + draw.time);
}

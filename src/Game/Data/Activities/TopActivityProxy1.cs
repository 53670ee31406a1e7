using Dialog3D;

namespace Davo3VScene;

/// <summary>The clover ranking.</summary>
public class TopActivityProxy1() : TimedActivityProxy<TopActivityData1>("data/activity_top1.json", 8)
{
    public ActivityType GetActivityType() => PhaseOf(data.beginTime, data.openTime, data.settlementTime, data.endTime);

    public bool IsNewDay() => IsPast(data.lastOpenTime);

    public BigRewardOutput? GetTopReward() => data.shopType == 1 ? data.rewards : data.rewards2;
}

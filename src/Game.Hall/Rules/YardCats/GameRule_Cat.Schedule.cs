using KVX;
using TimePoint = KVX.Define.KeyValue<int, ClientDefine.Store.TimePointInfo>;

namespace GameRuleSpace;

/// <summary>
/// Plans which cats come to the yard and when. Times are seconds on the food clock, which runs down: above zero it is the food left in the
/// basin, below zero the time since it ran out. A visit is due when the clock has come down to its time.
/// </summary>
public static partial class GameRule_Cat
{
    private static ResourceManager Records => ResourceManager.Instance;

    private static List<TimePoint> Queue => Records.CatRefreshQueue!.timePointQueue;
}

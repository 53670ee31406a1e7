using QVFW;

namespace KVX.Rule;

public static partial class TreviFountainRule
{
    private const int SettlementDays = 6;

    [PublicAPI]
    public static DateTime GetStartTime() => TimeUtil.GetTime(DayOfRound(0));

    [PublicAPI]
    public static long GetSettlementTime() => Time.AddDays(Cell.Long(Save.data.startTime), SettlementDays);
}

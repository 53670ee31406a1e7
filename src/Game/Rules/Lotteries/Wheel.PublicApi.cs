namespace KVX.Rule;

public static partial class Wheel
{
    /// <summary>Seconds until the next stock.</summary>
    [PublicAPI]
    public static int GetRefreshTime() =>
        (int)(TimeUtil.ConvertDateTimeToSeconds(WeekOf(Time.currentTime).AddDays(DaysOfWeek)) - Time.current);
}

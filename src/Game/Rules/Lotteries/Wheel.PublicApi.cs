namespace KVX.Rule;

public static partial class Wheel
{
    /// <summary>Seconds until the next stock.</summary>
    [PublicAPI]
    public static int GetRefreshTime()
    {
        var now = Time.currentTime;
        return (int)(WeekOf(now).AddDays(DaysOfWeek) - now).TotalSeconds;
    }
}

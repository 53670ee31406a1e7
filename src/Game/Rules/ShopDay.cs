namespace KVX.Rule;

/// <summary>The days of shops and lotteries, which begin at a given hour, local time.</summary>
internal static class ShopDay
{
    /// <summary>Whether a day has begun since the stamp. Its first second still belongs to the day before.</summary>
    public static bool IsNewDay(string? stamp, int hour) =>
        stamp is null or "" or "0" || Time.currentTime > NextStart(TimeUtil.GetTime(stamp), hour);

    /// <summary>When the next day begins.</summary>
    public static long Next(int hour) => TimeUtil.ConvertDateTimeToSeconds(NextStart(Time.currentTime, hour));

    /// <summary>The first beginning of a day after a moment.</summary>
    private static DateTime NextStart(DateTime time, int hour) => time.Date.AddHours(hour).AddDays(time.Hour >= hour ? 1 : 0);
}

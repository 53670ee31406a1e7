/*
 * Tells whether a new week or month has begun or enough days have passed since a stamp, and finds
 * the first and last days of weeks and months. The overloads turn text into a number and that into
 * local time, then call the underscored methods, which calculate.
 */
namespace KVX.Rule;

public static partial class Time
{
    /// <summary>
    /// Weeks run from Monday to Sunday. Sunday's value is the midnight that begins it, so one day
    /// more is the next Monday, when this turns true.
    /// </summary>
    [PublicAPI]
    public static bool IsNewWeek(string? stamp) => string.IsNullOrEmpty(stamp) || current >= AddDays(GetTimeSunday(stamp), 1);

    [PublicAPI]
    public static bool IsNewWeek(long stamp) => stamp == 0 || IsNewWeek(Text(stamp));

    [PublicAPI]
    public static bool IsNewMonth(string? stamp) => string.IsNullOrEmpty(stamp) || current >= AddDays(GetMonthLastDay(stamp), 1);

    /// <summary>
    /// Counts full spans of 24 hours from the stamp's own second, not calendar days.
    /// </summary>
    [PublicAPI]
    public static bool IsOverDays(string? stamp, int days) => IsOver(stamp, days, TIME_ONE_DAY_HOURS);

    [PublicAPI]
    public static bool IsOverOneWeek(string? stamp) => HasDatePassed(stamp, 7);

    /// <summary>Whether a month of 30 days has passed since the stamp.</summary>
    [PublicAPI]
    public static bool IsOverOneMonth(string? stamp) => HasDatePassed(stamp, 30);

    [PublicAPI]
    public static long GetTimeMonday(DateTime time) => _GetTimeMonday(time);

    [PublicAPI]
    public static long GetTimeMonday(long stamp) => _GetTimeMonday(TimeUtil.GetTime(stamp));

    [PublicAPI]
    public static long GetTimeMonday(string stamp) => GetTimeMonday(Number(stamp));

    [PublicAPI]
    public static long GetTimeSunday(DateTime time) => _GetTimeSunday(time);

    [PublicAPI]
    public static long GetTimeSunday(long stamp) => _GetTimeSunday(TimeUtil.GetTime(stamp));

    [PublicAPI]
    public static long GetTimeSunday(string stamp) => GetTimeSunday(Number(stamp));

    [PublicAPI]
    public static long GetMonthFirstDay(DateTime time) => _GetMonthFirstDay(time);

    [PublicAPI]
    public static long GetMonthFirstDay(long stamp) => _GetMonthFirstDay(TimeUtil.GetTime(stamp));

    [PublicAPI]
    public static long GetMonthFirstDayy(string stamp) => GetMonthFirstDay(Number(stamp));

    /// <summary>
    /// The midnight that begins the last day, not the end of the month.
    /// </summary>
    [PublicAPI]
    public static long GetMonthLastDay(DateTime time) => _GetMonthLastDay(time);

    [PublicAPI]
    public static long GetMonthLastDay(long stamp) => _GetMonthLastDay(TimeUtil.GetTime(stamp));

    [PublicAPI]
    public static long GetMonthLastDay(string stamp) => GetMonthLastDay(Number(stamp));

    /// <summary>
    /// Counts from the midnight of the stamp's day: with 7 days, a stamp of Monday 23:00 has passed
    /// next Monday at 0:00, about 6 days and an hour later.
    /// </summary>
    [PublicAPI]
    private static bool HasDatePassed(string? stamp, int days) =>
        string.IsNullOrEmpty(stamp) || current >= Seconds(TimeUtil.GetTime(stamp).Date.AddDays(days));
}

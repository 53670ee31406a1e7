using System.Globalization;
using Engine;

namespace KVX;

/// <summary>Unix time stamps as local dates and back, and durations as texts for countdowns.</summary>
public static partial class TimeUtil
{
    // Well inside the calendar, so that days and months can still be added.
    private const long Earliest = -60_000_000_000, Latest = 250_000_000_000;

    public enum StringFormatType
    {
        HourMinuteSecond,
        HourMinute,
        MinuteSecond,
        Second,
        Minute,
    }

    private static TimeZoneInfo Zone => World.Current.Time.Host.Zone;

    public static string GetTimeStamp() => GetTimeStampNow().ToString(CultureInfo.InvariantCulture);

    public static long GetTimeStampNow() => RoundedNow(TimeSpan.TicksPerSecond);

    public static long GetMilliTimeStampNow() => RoundedNow(TimeSpan.TicksPerMillisecond);

    public static long ConvertDateTimeToSeconds(DateTime time) => SinceEpoch(time).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>Whether a text from outside is a time in seconds that a calendar can show.</summary>
    public static bool IsStamp(string? text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out long seconds) && seconds is >= 0 and <= Latest;

    /// <summary>The seconds of a stamp. One that can't be read counts as long ago.</summary>
    public static long ReadStamp(string? text) => long.TryParse(text, CultureInfo.InvariantCulture, out long seconds) ? seconds : 0;

    public static DateTime GetTime(string timeStamp) => GetTime(ReadStamp(timeStamp));

    public static DateTime GetTime(long timeStamp) => Zone.At(Limit(timeStamp)).DateTime;

    /// <summary>"01:02:03", with "5天 " before it from one day on.</summary>
    public static string DiffTime(long start, long end)
    {
        var d = Difference(start, end);
        return d.Days > 0 ? $"{d.Days}天 {Clock(d.Hours, d)}" : Clock(d.Hours, d);
    }

    /// <summary>"01:02:03", or "5天 01小时" from one day on.</summary>
    public static string DiffTime1(long start, long end)
    {
        var d = Difference(start, end);
        return d.Days > 0 ? $"{d.Days}天 {d.Hours:00}小时" : Clock(d.Hours, d);
    }

    /// <summary>"121:02:03": days count as hours.</summary>
    public static string DiffHourTime(long start, long end)
    {
        var d = Difference(start, end);
        return Clock((d.Days * 24) + d.Hours, d);
    }

    public static bool IsSameDay(long start, long end) => GetTime(start).Date == GetTime(end).Date;

    /// <summary>A duration in Chinese units; what lies above the units asked for is left out.</summary>
    public static string ToString(int time, StringFormatType type)
    {
        var d = TimeSpan.FromSeconds(time);
        return type switch
        {
            StringFormatType.HourMinuteSecond => $"{d.Hours}时{d.Minutes}分{d.Seconds}秒",
            StringFormatType.HourMinute => $"{d.Hours}时{d.Minutes}分",
            StringFormatType.MinuteSecond => $"{d.Minutes}分{d.Seconds}秒",
            StringFormatType.Second => $"{d.Seconds}秒",
            StringFormatType.Minute => $"{d.Minutes}分",
            _ => "",
        };
    }

    /// <summary>"周一" for a Monday.</summary>
    internal static string NameWeekday(DateTime day) => "周" + "日一二三四五六"[(int)day.DayOfWeek];

    private static long RoundedNow(long unit) =>
        (long)Math.Round((decimal)(World.Current.Time.Date - DateTimeOffset.UnixEpoch).Ticks / unit, MidpointRounding.ToEven);

    private static TimeSpan SinceEpoch(DateTime time) => time - DateTime.UnixEpoch - Zone.OffsetWhen(time);

    private static TimeSpan Difference(long start, long end) => TimeSpan.FromSeconds(Limit(end) - Limit(start)).Duration();

    private static long Limit(long timeStamp) => Math.Clamp(timeStamp, Earliest, Latest);

    private static string Clock(int hours, TimeSpan d) => $"{hours:00}:{d.Minutes:00}:{d.Seconds:00}";
}

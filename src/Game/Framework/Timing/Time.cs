using System.Globalization;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The game's one clock, in Unix seconds. Once the server has sent the time it goes on with the machine's running time, which the
/// player can't set. Dates are the player's local ones; an empty stamp means never.
/// </summary>
public static partial class Time
{
    public const int TIME_ONE_HOUR = 3600;

    /// <summary>The seconds of a day on which the clocks aren't changed. Such days have an hour less or more.</summary>
    public const int TIME_ONE_DAY_HOURS = 86400;

    public static long current => GetCurrentTime();

    public static string currentStamp => Text(current);

    public static DateTime currentTime => TimeUtil.GetTime(current);

    /// <summary>Whether the lamps are lit, from dusk to dawn.</summary>
    public static bool IsEvening => currentTime.Hour is >= 18 or < 6;

    /// <summary>The last midnight.</summary>
    public static long zeroTime => Seconds(currentTime.Date);

    public static long todayRemainTime => Seconds(currentTime.Date.AddDays(1)) - current;

    /// <summary>The next midnight. On its stroke it is now, as the first second of a day still belongs to the day before.</summary>
    public static long EndOfDay => Seconds(TimeUtil.GetTime(current - 1).Date.AddDays(1));

    public static long thisMonday => _GetTimeMonday(currentTime);

    public static long thisSunday => _GetTimeSunday(currentTime);

    public static long thisMonthFirstDay => _GetMonthFirstDay(currentTime);

    public static long thisMonthLastDay => _GetMonthLastDay(currentTime);

    public static long GetCurrentTime()
    {
        long device = TimeUtil.GetTimeStampNow();
        if (!SysConfig.NetOn || Facade.GetInstance().InstanceProxy<PhoneProxy>().data is not { serverTimestamp.Length: > 0 } phone)
            return device;

        long server = Number(phone.serverTimestamp), passed = PhoneProxy.Uptime - Number(phone.gameStartTime);

        // After a restart of the machine its running time says nothing until the server is heard again.
        return passed >= 0 ? server + passed : Math.Max(server, device);
    }

    /// <summary>Whether the year, the month or the day is greater than that of the stamp, each compared on its own.</summary>
    public static bool IsNewDay(string? stamp) => string.IsNullOrEmpty(stamp) || IsNewDay(Number(stamp));

    public static bool IsNewDay(long stamp)
    {
        if (stamp == 0)
            return true;

        var then = TimeUtil.GetTime(stamp);
        var now = currentTime;
        return then.Year < now.Year || then.Month < now.Month || then.Day < now.Day;
    }

    /// <summary>A count that begins anew each day, as it is today. The stamp says when it was last changed.</summary>
    public static int CountOfToday(int count, string? stamp) => IsNewDay(stamp) ? 0 : count;

    /// <summary>When the wall clock shows the same time some days later. What begins at midnight also ends at midnight.</summary>
    public static long AddDays(long stamp, int days) => Seconds(ClockAt(stamp).AddDays(days));

    /// <summary>The whole days from one moment to another, see <see cref="AddDays"/>; negative if the other was earlier.</summary>
    public static int DaysBetween(long begin, long end)
    {
        if (end < begin)
            return -DaysBetween(end, begin);

        int nearest = (int)Math.Round((TimeUtil.GetTime(end) - ClockAt(begin)).TotalDays);
        return nearest > 0 && AddDays(begin, nearest) > end ? nearest - 1 : nearest;
    }

    /// <summary>The seconds until the moment of a stamp. They are negative once it has passed.</summary>
    public static long GetExpireLength(string? stamp) => string.IsNullOrEmpty(stamp) ? 0 : GetExpireLength(Number(stamp));

    public static long GetExpireLength(long stamp) => stamp - current;

    public static bool IsExpire(string? stamp) => GetExpireLength(stamp) < 1;

    public static bool IsExpire(long stamp) => GetExpireLength(stamp) < 1;

    public static bool IsOverMinutes(string? stamp, int minutes) => IsOver(stamp, minutes, 60);

    public static bool IsOverHours(string? stamp, int hours) => IsOver(stamp, hours, TIME_ONE_HOUR);

    public static bool IsOverHours(long stamp, int hours) => stamp == 0 || IsOverHours(Text(stamp), hours);

    public static long _GetTimeMonday(DateTime time) => Seconds(time.Date.AddDays(-DaysSinceMonday(time)));

    public static long _GetTimeSunday(DateTime time) => Seconds(time.Date.AddDays(6 - DaysSinceMonday(time)));

    public static long _GetMonthFirstDay(DateTime time) => Seconds(FirstOfMonth(time));

    public static long _GetMonthLastDay(DateTime time) => Seconds(FirstOfMonth(time).AddMonths(1).AddDays(-1));

    /// <summary>
    /// What the wall clock shows when days begin to count. A day's first moment is its midnight, also where clocks leave that out. Old
    /// saves hold midnights by the zone's offset of 1970. These may be an hour off, and stay midnights.
    /// </summary>
    private static DateTime ClockAt(long stamp)
    {
        var midnight = TimeUtil.GetTime(stamp + (TIME_ONE_DAY_HOURS / 2)).Date;
        var offsetOf1970 = TimeUtil.GetTime(0) - DateTime.UnixEpoch;
        bool isMidnight = stamp == Seconds(midnight) || (stamp + offsetOf1970.TotalSeconds) % TIME_ONE_DAY_HOURS == 0;
        return isMidnight ? midnight : TimeUtil.GetTime(stamp);
    }

    private static int DaysSinceMonday(DateTime time) => ((int)time.DayOfWeek + 6) % 7;

    private static DateTime FirstOfMonth(DateTime time) => time.Date.AddDays(1 - time.Day);

    private static bool IsOver(string? stamp, int count, int unit) =>
        string.IsNullOrEmpty(stamp) || Math.Floor((current - Number(stamp)) / (double)unit) >= count;

    private static long Seconds(DateTime time) => TimeUtil.ConvertDateTimeToSeconds(time);

    private static long Number(string stamp) => TimeUtil.ReadStamp(stamp);

    private static string Text(long stamp) => stamp.ToString(CultureInfo.InvariantCulture);
}

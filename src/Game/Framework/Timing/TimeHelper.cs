using System.Globalization;
using Engine;

/// <summary>Real time in seconds, and durations as texts.</summary>
public static class TimeHelper
{
    /// <summary>Seconds since the machine started, sleep included.</summary>
    public static double realtimeSinceStartup => World.Current.Platform.Device.ElapsedRealtime / 1000.0;

    [PublicAPI]
    public static double GetAndroidSystemRuntimeSinceStartup() => realtimeSinceStartup;

    /// <summary>The game's clock, in Unix seconds.</summary>
    [PublicAPI]
    public static string GetTimeStamp() => KVX.Rule.Time.currentStamp;

    /// <summary>"100:00:00": days count as hours.</summary>
    public static string GetSecondString(int second) => KVX.Function.Math.FormatTime(second);

    public static void SecondToHour(int secondTime, out int hour, out int minute, out int second)
    {
        (hour, minute, second) = secondTime > 59 ? (secondTime / 3600, secondTime / 60 % 60, secondTime % 60) : (0, 0, secondTime);
    }

    /// <summary>"01:02:03", or "02:03" below an hour. Whole days are left out.</summary>
    public static string FormatTime(int seconds)
    {
        var d = TimeSpan.FromSeconds(seconds);
        return d.Hours > 0 ? FormatFullTime(seconds) : $"{d.Minutes:00}:{d.Seconds:00}";
    }

    /// <summary>"01:02:03". Whole days are left out.</summary>
    public static string FormatFullTime(int seconds)
    {
        var d = TimeSpan.FromSeconds(seconds);
        return $"{d.Hours:00}:{d.Minutes:00}:{d.Seconds:00}";
    }

    /// <summary>"5.01:02:03", without the days below one.</summary>
    public static string GetTime(int time) => TimeSpan.FromSeconds(time).ToString("c", CultureInfo.InvariantCulture);

    /// <summary>The player's wall clock, such as "2026-03-01 09:30:00 250", with twelve hours.</summary>
    [PublicAPI]
    public static string GetTime() => World.Current.Time.Date.DateTime.ToString("yyyy-MM-dd hh:mm:ss fff", CultureInfo.InvariantCulture);

    /// <summary>The player's wall clock in milliseconds since the year 1.</summary>
    [PublicAPI]
    public static long GetTick() => World.Current.Time.Date.DateTime.Ticks / TimeSpan.TicksPerMillisecond;

    [PublicAPI]
    public static DateTime TimestampToDataTime(long unixTimeStamp) => KVX.TimeUtil.GetTime(unixTimeStamp);

    [PublicAPI]
    public static long ConvertDateTimeToLong(DateTime time) => KVX.TimeUtil.ConvertDateTimeToSeconds(time);

    /// <summary>Whole seconds from a moment of the player's wall clock to now.</summary>
    [PublicAPI]
    public static long DataTimeToTimestamp(DateTime dateTime) =>
        (World.Current.Time.Date.DateTime - dateTime).Ticks / TimeSpan.TicksPerSecond;
}

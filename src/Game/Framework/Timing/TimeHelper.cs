using System.Globalization;
using Engine;

/// <summary>Real time in seconds, and durations as texts.</summary>
public static partial class TimeHelper
{
    /// <summary>Seconds since the machine started, sleep included.</summary>
    public static double realtimeSinceStartup => World.Current.Platform.Device.ElapsedRealtime / 1000.0;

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
}

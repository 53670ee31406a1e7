namespace Davo3VScene;

/// <summary>How the hub writes what is left of a time.</summary>
public static class TimeTexts
{
    /// <summary>Hours, minutes and seconds; days count as hours.</summary>
    public static string Clock(long seconds) => KVX.Function.Math.FormatTime((int)seconds);

    /// <summary>The same without whole days.</summary>
    public static string ClockOfDay(long seconds) => Clock(seconds % 86400);

    public static string Days(long seconds) => $"{seconds / 86400}天{seconds / 3600 % 24}小时";
}

namespace Davo3VScene;

/// <summary>Writes how much time is left, in the forms that the hub uses.</summary>
public static class TimeTexts
{
    /// <summary>Hours, minutes and seconds; days count as hours.</summary>
    public static string Clock(long seconds) => KVX.Function.Math.FormatTime((int)seconds);

    /// <summary>Hours, minutes and seconds without the whole days.</summary>
    public static string ClockOfDay(long seconds) => Clock(seconds % 86400);

    public static string Days(long seconds) => $"{seconds / 86400}天{seconds / 3600 % 24}小时";
}

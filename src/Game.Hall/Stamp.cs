namespace Review;

/// <summary>Puts times into words. Those in the hall's saves are Unix seconds, as text.</summary>
internal static class Stamp
{
    private const int SecondsPerMinute = 60, MinutesPerHour = 60;

    /// <summary>How long ago a time was, in the largest unit that fits.</summary>
    /// <param name="justNowBelow">Below this number of minutes the text only says "just now".</param>
    public static string Since(string stamp, int justNowBelow = 0) =>
        TimeSpan.FromSeconds(Math.Max(0, KVX.Rule.Time.current - QVFW.Cell.Long(stamp))) switch
        {
            { Days: > 0 and var days } => $"{days}天前",
            { Hours: > 0 and var hours } => $"{hours}小时前",
            { Minutes: var minutes } => minutes < justNowBelow ? "刚刚" : $"{minutes}分钟前",
        };

    /// <summary>A span of time in hours and minutes, of which the last one counts as whole.</summary>
    public static string TimeInWords(int seconds)
    {
        int minutes = (seconds + SecondsPerMinute - 1) / SecondsPerMinute;
        string rest = minutes % MinutesPerHour > 0 ? $"{minutes % MinutesPerHour}分钟" : "";
        return minutes < MinutesPerHour ? rest : $"{minutes / MinutesPerHour}小时{rest}";
    }
}

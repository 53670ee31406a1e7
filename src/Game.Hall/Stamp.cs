namespace Review;

/// <summary>The times in the hall's saves: Unix seconds, as text.</summary>
internal static class Stamp
{
    /// <summary>How long ago a time was, in the largest unit that fits.</summary>
    /// <param name="justNowBelow">Below this number of minutes the text only says "just now".</param>
    public static string Since(string stamp, int justNowBelow = 0) =>
        TimeSpan.FromSeconds(Math.Max(0, KVX.Rule.Time.current - QVFW.Cell.Long(stamp))) switch
        {
            { Days: > 0 and var days } => $"{days}天前",
            { Hours: > 0 and var hours } => $"{hours}小时前",
            { Minutes: var minutes } => minutes < justNowBelow ? "刚刚" : $"{minutes}分钟前",
        };
}

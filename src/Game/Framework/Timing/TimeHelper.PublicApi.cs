using System.Globalization;
using Engine;

public static partial class TimeHelper
{
    [PublicAPI]
    public static double GetAndroidSystemRuntimeSinceStartup() => realtimeSinceStartup;

    /// <summary>The game's clock, in Unix seconds.</summary>
    [PublicAPI]
    public static string GetTimeStamp() => KVX.Rule.Time.currentStamp;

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

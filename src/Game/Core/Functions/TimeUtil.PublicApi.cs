/*
 * Gives Unix time in milliseconds, for the game's clock and for local dates.
 */
using System.Globalization;

namespace KVX;

public static partial class TimeUtil
{
    [PublicAPI]
    public static string GetMilliTimeStamp() => GetMilliTimeStampNow().ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Cuts fractions toward zero, whereas GetMilliTimeStampNow rounds.
    /// </summary>
    [PublicAPI]
    public static long ConvertDateTimeToMilliseconds(DateTime time) => SinceEpoch(time).Ticks / TimeSpan.TicksPerMillisecond;
}

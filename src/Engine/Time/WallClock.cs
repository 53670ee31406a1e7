namespace Engine;

/// <summary>The clocks on the walls of a time zone, which most zones set forward in spring and back in autumn.</summary>
public static class WallClock
{
    /// <summary>What they show at a moment.</summary>
    public static DateTimeOffset At(this TimeZoneInfo zone, DateTimeOffset moment) => TimeZoneInfo.ConvertTime(moment, zone);

    public static DateTimeOffset At(this TimeZoneInfo zone, long unixSeconds) => zone.At(DateTimeOffset.FromUnixTimeSeconds(unixSeconds));

    /// <summary>
    /// When they show a date and time: for the first time where it comes twice, and as much later as they were set forward where it is left
    /// out. So the first moment of a day is that of its midnight, also in zones that change their clocks at midnight.
    /// </summary>
    public static DateTimeOffset When(this TimeZoneInfo zone, DateTime shown) =>
        zone.At(new DateTimeOffset(DateTime.SpecifyKind(shown, DateTimeKind.Unspecified), zone.OffsetWhen(shown)));

    /// <summary>How far they are ahead of UTC when they show a date and time, see <see cref="When"/>.</summary>
    public static TimeSpan OffsetWhen(this TimeZoneInfo zone, DateTime shown)
    {
        shown = DateTime.SpecifyKind(shown, DateTimeKind.Unspecified);
        return zone.IsAmbiguousTime(shown) ? zone.GetAmbiguousTimeOffsets(shown).Max() : zone.GetUtcOffset(shown);
    }
}

namespace Engine;

/// <summary>A clock that moves a sixtieth of a second with each tick, and on demand.</summary>
public sealed class ManualClock : IHostClock
{
    private TimeZoneInfo? zone;
    private TimeZoneInfo zoneOfDate = TimeZoneInfo.Utc;

    public double Elapsed { get; private set; }

    /// <summary>It is shown in the <see cref="Zone"/>, if one is set.</summary>
    public DateTimeOffset Now
    {
        get => zone?.At(field) ?? field;
        set;
    } = new(2026, 3, 1, 10, 0, 0, TimeSpan.FromHours(8));

    /// <summary>Follows the date unless it is set: a zone with the same offset all year.</summary>
    public TimeZoneInfo Zone
    {
        get
        {
            if (zone == null && zoneOfDate.BaseUtcOffset != Now.Offset)
                zoneOfDate = TimeZoneInfo.CreateCustomTimeZone("Manual", Now.Offset, null, null);

            return zone ?? zoneOfDate;
        }
        set => zone = value;
    }

    public void Ticked() => Pass(1.0 / World.TicksPerSecond);

    /// <summary>Lets time pass without any tick, as when the window sleeps.</summary>
    public void Pass(double seconds)
    {
        Elapsed += seconds;
        Now = Now.AddSeconds(seconds);
    }
}

namespace Engine;

/// <summary>A clock that moves a sixtieth of a second with each tick, and on demand.</summary>
public sealed class ManualClock : IHostClock
{
    private TimeSpan? zoneOffset;

    public double Elapsed { get; private set; }

    public DateTimeOffset Now { get; set; } = new(2026, 3, 1, 10, 0, 0, TimeSpan.FromHours(8));

    /// <summary>Follows the date unless it is set.</summary>
    public TimeSpan ZoneOffset
    {
        get => zoneOffset ?? Now.Offset;
        set => zoneOffset = value;
    }

    public void Ticked() => Pass(1.0 / World.TicksPerSecond);

    /// <summary>Lets time pass without any tick, as when the window sleeps.</summary>
    public void Pass(double seconds)
    {
        Elapsed += seconds;
        Now = Now.AddSeconds(seconds);
    }
}

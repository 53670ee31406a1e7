using System.Diagnostics;

namespace Engine;

/// <summary>The machine's time. Only the program reads it for real; tests set it by hand.</summary>
public interface IHostClock
{
    /// <summary>Seconds since the program started, never running back.</summary>
    double Elapsed { get; }

    DateTimeOffset Now { get; }

    /// <summary>
    /// How far local time was ahead of UTC at the beginning of 1970. Dates are worked out with this fixed difference, so that summer time
    /// never moves a stored moment to another day.
    /// </summary>
    TimeSpan ZoneOffset { get; }

    /// <summary>Called once for each tick of the game.</summary>
    void Ticked();
}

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

public sealed class SystemClock : IHostClock
{
    private readonly long start = Stopwatch.GetTimestamp();

    public double Elapsed => Stopwatch.GetElapsedTime(start).TotalSeconds;

#pragma warning disable RS0030 // This is the one place that asks the machine.
    public DateTimeOffset Now => DateTimeOffset.Now;
#pragma warning restore RS0030

    public TimeSpan ZoneOffset { get; } = TimeZoneInfo.Local.GetUtcOffset(DateTime.UnixEpoch);

    public void Ticked() { }
}

/// <summary>The time of a running game.</summary>
public sealed class Clock(IHostClock host)
{
    public const float Step = 1f / World.TicksPerSecond;

    private const double LongestLook = 0.1;

    private double lastReal = host.Elapsed;

    /// <summary>Seconds of this tick; 0 while the game is stopped.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds of play, slowed and stopped by <see cref="Scale"/>.</summary>
    public double Now { get; private set; }

    public float Scale { get; set; } = 1;

    public long Ticks { get; private set; }

    /// <summary>Seconds since the program started, whatever the game does.</summary>
    public double Real => host.Elapsed;

    /// <summary>
    /// Seconds in which the player could look. They pass like <see cref="Real"/>, but a slow picture counts for a tenth of a second: while
    /// it is made, the player still sees the one before. Pauses that keep hasty taps from what has just appeared are measured by it.
    /// </summary>
    public double Watched { get; private set; }

    /// <summary>The date and local time of day.</summary>
    public DateTimeOffset Date => host.Now;

    public IHostClock Host => host;

    internal void Advance()
    {
        host.Ticked();
        Watched += Math.Min(Real - lastReal, LongestLook);
        lastReal = Real;
        Delta = Step * Scale;
        Now += Delta;
        Ticks++;
    }
}

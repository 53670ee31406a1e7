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

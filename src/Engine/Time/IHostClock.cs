using System.Diagnostics;

namespace Engine;

/// <summary>The machine's time. Only the program reads it for real; tests set it by hand.</summary>
public interface IHostClock
{
    /// <summary>Seconds since the program started, never running back.</summary>
    double Elapsed { get; }

    DateTimeOffset Now { get; }

    /// <summary>Where the player lives. Each moment has the offset that holds there at that moment, in summer and in winter.</summary>
    TimeZoneInfo Zone { get; }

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

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public void Ticked() { }
}

namespace Engine;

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

using System.Numerics;
using Engine;

namespace MiniGames;

/// <summary>
/// Keeps the second half of a double tap from the world of a game. Whoever taps twice wants one thing, not also what lay behind it.
/// </summary>
public static class TapOnce
{
    /// <summary>How soon and how near the second half follows, in seconds and pixels.</summary>
    private const double Pause = 0.45;
    private const float Reach = 40;

    private static readonly PerWorld<(Vector2 At, double When)> last = new(() => (default, double.NegativeInfinity));

    /// <summary>Whether a press belongs to the tap that was taken last. One that was refused doesn't count as the last.</summary>
    public static bool IsSecondHalf(Vector2 at) =>
        World.Current.Time.Watched - last.Value.When < Pause && Vector2.Distance(at, last.Value.At) <= Reach;

    /// <summary>To be called when a tap has done something.</summary>
    public static void Took(Vector2 at) => last.Value = (at, World.Current.Time.Watched);
}

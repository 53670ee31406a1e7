namespace Engine;

/// <summary>
/// Keeps clicks from an object and all below it until it has come to rest: nobody means the button that passes beneath the finger
/// while a card grows, nor wants to close what hasn't shown yet.
/// </summary>
public sealed class Settling : Component
{
    /// <summary>Whoever still taps after these seconds means what is there now.</summary>
    private const double LongestTapping = 1.2;

    private double restsFrom;
    private double tappingPause;
    private double tappingEnd;

    /// <summary>The object takes no clicks for these seconds, counted from now, or for longer if that was asked before.</summary>
    public static void For(SceneObject moving, double seconds)
    {
        var settling = moving.GetOrAdd<Settling>();
        settling.restsFrom = Math.Max(settling.restsFrom, settling.World.Time.Watched + seconds);
    }

    /// <summary>
    /// The object takes no clicks until the player has stopped tapping for these seconds: the finger is still about what stood there
    /// before.
    /// </summary>
    public static void UntilTapsPause(SceneObject appearing, double seconds)
    {
        For(appearing, seconds);
        var settling = appearing.Get<Settling>()!;
        settling.tappingPause = seconds;
        settling.tappingEnd = settling.World.Time.Watched + LongestTapping;
    }

    /// <summary>Whether an object, or one above it, hasn't come to rest. Asked once for each press.</summary>
    internal static bool Holds(SceneObject? pressed)
    {
        for (var o = pressed; o != null; o = o.Parent)
        {
            if (o.Get<Settling>() is not { } settling || settling.World.Time.Watched >= settling.restsFrom)
                continue;

            double afterPause = Math.Min(settling.World.Time.Watched + settling.tappingPause, settling.tappingEnd);
            settling.restsFrom = Math.Max(settling.restsFrom, afterPause);
            return true;
        }

        return false;
    }
}

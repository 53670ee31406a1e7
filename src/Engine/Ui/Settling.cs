namespace Engine;

/// <summary>
/// Keeps clicks from an object and all below it until it has come to rest: nobody means the button that passes beneath the finger
/// while a card grows, nor wants to close what hasn't shown yet.
/// </summary>
public sealed class Settling : Component
{
    private double restsFrom;

    /// <summary>The object takes no clicks for these seconds, counted from now, or for longer if that was asked before.</summary>
    public static void For(SceneObject moving, double seconds)
    {
        var settling = moving.GetOrAdd<Settling>();
        settling.restsFrom = Math.Max(settling.restsFrom, settling.World.Time.Watched + seconds);
    }

    /// <summary>Whether an object, or one above it, hasn't come to rest.</summary>
    internal static bool Holds(SceneObject? pressed)
    {
        for (var o = pressed; o != null; o = o.Parent)
            if (o.Get<Settling>() is { } settling && settling.World.Time.Watched < settling.restsFrom)
                return true;

        return false;
    }
}

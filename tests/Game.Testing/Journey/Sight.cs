using System.Numerics;
using Engine;

namespace Game.Testing;

public static class Sight
{
    /// <summary>Where a tap reaches the thing; null while it is out of sight or covered.</summary>
    public static Vector2? PlaceToTap(this World world, SceneObject thing) =>
        world.DrawOrder.CenterOnScreen(thing) is { } at && world.IsOnTop(thing, at) ? at : null;

    /// <summary>Whether a tap there reaches the thing, and nothing that lies above it.</summary>
    public static bool IsOnTop(this World world, SceneObject thing, Vector2 at)
    {
        var hits = new List<PointerHit>();
        world.Pointer.HitsAt(at, hits);

        for (var hit = hits.FirstOrDefault().Object; hit != null; hit = hit.Parent)
            if (hit == thing)
                return true;

        return false;
    }
}

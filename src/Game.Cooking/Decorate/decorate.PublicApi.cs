using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
public sealed partial class decorate
{
    [PublicAPI]
    public void openTest() => isTest = true;

    /// <summary>Whether the decoration that was touched last lies over a collider of this name.</summary>
    [PublicAPI]
    public bool IsInto(string name)
    {
        var below = new List<Collider2D>();
        if (chosen != null)
            World.Physics.AllAt(chosen.Object.Position.AsVector2(), below);

        return below.Exists(collider => collider.Name == name);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>A shape with four corners that meets others on the plane.</summary>
public sealed class BoxCollider2D : Collider2D
{
    /// <summary>Without a size the box covers the object's rectangle or picture.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    protected internal override void GiveOutline(PhysicsShape shape)
    {
        var (size, middle) = Size == Vector2.Zero ? ShownExtent() : (Size, Vector2.Zero);
        shape.MakeBox(size, Centre + middle);
    }
}

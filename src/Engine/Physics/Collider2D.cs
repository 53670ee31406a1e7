using System.Numerics;

namespace Engine;

/// <summary>
/// An outline that touches others and that point queries find. It belongs to the nearest <see cref="Body2D"/> here or
/// above, else it stands still. It follows its object's place, turn, scale and layer.
/// </summary>
public abstract class Collider2D : Component
{
    private PhysicsLink? link;

    /// <summary>Lets everything through and only reports what passes.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Shape?.IsTrigger = value;
        }
    }

    public Vector2 Centre
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>Null for the usual one.</summary>
    public PhysicsMaterial? Material
    {
        get;
        set
        {
            field = value;
            Shape?.Material = value ?? PhysicsMaterial.Default;
        }
    }

    /// <summary>The body that moves this collider, if one does.</summary>
    public Body2D? Body => Shape?.Body.Component;

    /// <summary>The outline in the physics; null while the object is hidden.</summary>
    public PhysicsShape? Shape { get; internal set; }

    internal int SeenMoves { get; set; }

    internal Visual? Visual { get; set; }

    protected override void Enabled()
    {
        link = World.Physics.LinkOf(Object);
        link.Add(this);
    }

    protected override void Disabled()
    {
        link!.Remove(this);
        link = null;
    }

    protected override void SizeChanged() => Reshape();

    protected void Reshape()
    {
        if (Shape != null)
            GiveOutline(Shape);
    }

    protected internal abstract void GiveOutline(PhysicsShape shape);

    /// <summary>The extent of what the object shows: its rectangle or its picture.</summary>
    private protected (Vector2 Size, Vector2 Middle) ShownExtent()
    {
        if (Object.Rect is { } rect)
            return (rect.Size, (rect.Min + rect.Max) / 2);

        var bounds = Object.Get<Visual>()?.Bounds ?? default;
        return bounds.IsEmpty
            ? (Vector2.One, Vector2.Zero)
            : (new Vector2(bounds.Width, bounds.Height) / World.PixelsPerUnit,
                new Vector2(bounds.MidX, -bounds.MidY) / World.PixelsPerUnit);
    }
}

public sealed class CircleCollider2D : Collider2D
{
    /// <summary>Without a radius the circle fills the width of the object's rectangle or picture.</summary>
    public float Radius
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
        var (size, middle) = Radius == 0 ? ShownExtent() : (new Vector2(Radius * 2), Vector2.Zero);
        shape.MakeCircle(size.X / 2, Centre + middle);
    }
}

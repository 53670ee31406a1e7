using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Something flat that is drawn: a picture, a text, a line. It draws in design pixels, x right, y down, around its pivot.
/// </summary>
public abstract class Visual : Component
{
    /// <summary>Higher orders are drawn over lower ones, whatever their place in the tree.</summary>
    public int Order { get; set; }

    /// <summary>Multiplied with the colours; its alpha makes the visual see-through.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Whether it shows only inside or outside of the sprite masks.</summary>
    public Masking Masking { get; set; }

    /// <summary>Catches the pointer where it is drawn.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>The part that it can cover, in its own drawing coordinates.</summary>
    public virtual SKRect Bounds => Object.Rect is { } rect ? SKRect.Create(rect.Min.X, -rect.Max.Y, rect.Width, rect.Height) : default;

    /// <summary>From the drawing coordinates to the world.</summary>
    internal Matrix4x4 DrawingToWorld
    {
        get
        {
            float unit = Unit;
            return Matrix4x4.CreateScale(unit, -unit, 1) * Object.Matrix;
        }
    }

    /// <summary>A design pixel in the units of the object.</summary>
    private protected virtual float Unit => Object.Rect != null ? 1 : 1 / World.PixelsPerUnit;

    /// <summary>The part on which it leaves pixels, in its own drawing coordinates.</summary>
    internal virtual SKRect Reach => Bounds;

    /// <summary>
    /// A number that changes with all that it draws, apart from its place. Null for what may look different in each picture.
    /// </summary>
    internal virtual int? Look => null;

    /// <summary>What <see cref="RestingFlats"/> saw of it last, place included, and since which tick.</summary>
    internal int LastLook { get; set; }

    internal long LooksSoSince { get; set; }

    /// <summary>Where <see cref="Haste"/> saw its upper left corner last, in pixels, and at which tick.</summary>
    internal Vector2 SeenCorner { get; set; }

    internal long SeenAt { get; set; }

    public abstract void Draw(Painter painter);

    /// <summary>Whether a point of the drawing coordinates belongs to the visual.</summary>
    public virtual bool Hits(Vector2 point) => Bounds.Contains(point.X, point.Y);
}

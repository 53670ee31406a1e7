using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Where sprite masks let a visual show.</summary>
public enum Masking { Ignore, Inside, Outside }

/// <summary>
/// A shape in the world that shows or hides parts of the visuals whose <see cref="Visual.Masking"/> asks for it. It isn't drawn itself.
/// </summary>
public sealed class SpriteMask : Component
{
    /// <summary>The path of the picture whose opaque part is the shape; without one it is a box or a disc.</summary>
    public string Source { get; set; } = "";

    /// <summary>Width and height in design pixels, without a picture.</summary>
    public Vector2 Size { get; set; } = new(100);

    public bool Round { get; set; }

    /// <summary>Names of the objects that it acts on; empty for all.</summary>
    public string[] Only { get; set; } = [];

    /// <summary>The layer that it acts on; empty for all.</summary>
    public string OnLayer { get; set; } = "";

    internal bool ActsOn(SceneObject o) =>
        (Only.Length == 0 || Array.IndexOf(Only, o.Name) >= 0) && (OnLayer.Length == 0 || LayerNames.Number(OnLayer) == o.Layer);

    internal Matrix4x4 DrawingToWorld
    {
        get
        {
            float unit = Object.Rect != null ? 1 : 1 / World.PixelsPerUnit;
            return Matrix4x4.CreateScale(unit, -unit, 1) * Object.Matrix;
        }
    }

    internal void Draw(SKCanvas canvas, PictureRasters rasters, SKPaint paint)
    {
        if (Source.Length > 0)
        {
            var picture = World.Pictures.Load(Source);
            var corner = new SKPoint(-picture.Pivot.X * picture.Width, (picture.Pivot.Y - 1) * picture.Height);
            rasters.Draw(canvas, picture, SKRect.Create(corner, picture.Size), paint);
            return;
        }

        var box = SKRect.Create(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);
        if (Round)
            canvas.DrawOval(box, paint);
        else
            canvas.DrawRect(box, paint);
    }

    protected override void Enabled() => World.DrawOrder.Masks.Add(this);

    protected override void Disabled() => World.DrawOrder.Masks.Remove(this);
}

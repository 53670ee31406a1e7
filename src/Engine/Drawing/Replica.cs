using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows the pictures of another object once more, with their middle at its own place: as they look at that moment, and as large as they
/// are in the world.
/// </summary>
public sealed class Replica : Visual
{
    /// <summary>The object may itself be hidden, as a spoon that is only seen while somebody holds it.</summary>
    [NotASetting]
    public SceneObject? Of { get; set; }

    public override SKRect Bounds
    {
        get
        {
            if (Of.Alive() is not { } shown || AreaOf(shown) is not { } area)
                return default;

            float pixels = World.PixelsPerUnit;
            return SKRect.Create(-area.Width * pixels / 2, -area.Height * pixels / 2, area.Width * pixels, area.Height * pixels);
        }
    }

    /// <summary>
    /// The part of the world that the pictures of an object cover, y up, without their empty margins. Null for one without any.
    /// </summary>
    public static SKRect? AreaOf(SceneObject thing)
    {
        SKRect? area = null;
        foreach (var (visual, _) in PartsOf(thing))
        {
            var own = Renderer.Flat(visual.DrawingToWorld).MapRect(InkOf(visual));
            area = area is { } others ? SKRect.Union(others, own) : own;
        }

        return area;
    }

    public override void Draw(Painter painter)
    {
        if (Of.Alive() is not { } shown || AreaOf(shown) is not { } area)
            return;

        float pixels = World.PixelsPerUnit;
        var toOwn = Matrix4x4.CreateTranslation(-area.MidX, -area.MidY, 0) * Matrix4x4.CreateScale(pixels, -pixels, 1);
        float whole = painter.Alpha;
        foreach (var (visual, alpha) in PartsOf(shown))
        {
            int before = painter.Canvas.Save();
            painter.Canvas.Concat(Renderer.Flat(visual.DrawingToWorld * toOwn));
            painter.Alpha = whole * alpha;
            visual.Draw(painter);
            painter.Canvas.RestoreToCount(before);
        }

        painter.Alpha = whole;
    }

    /// <summary>Pictures of a family share a size, so that a small cup stands in the middle of a large empty sheet.</summary>
    private static SKRect InkOf(Visual visual)
    {
        var sheet = visual.Bounds;
        if (visual is not Sprite { Picture: { Slices.IsEmpty: true } picture, FlipX: false, FlipY: false })
            return sheet;

        var ink = picture.Inked;
        var corner = new SKPoint(sheet.Left + (ink.Left * sheet.Width), sheet.Top + (ink.Top * sheet.Height));
        return SKRect.Create(corner, new SKSize(ink.Width * sheet.Width, ink.Height * sheet.Height));
    }

    /// <summary>The lowest first.</summary>
    private static IEnumerable<Part> PartsOf(SceneObject thing)
    {
        List<Part> found = [];
        Collect(thing, 1, found);
        return found.OrderBy(part => part.Visual.Order).ThenByDescending(part => part.Visual.Object.Position.Z);
    }

    /// <summary>Leaves out what flies about, and what a mask cuts: neither belongs to the thing's own shape.</summary>
    private static void Collect(SceneObject at, float alpha, List<Part> found)
    {
        if (at.Get<Group>() is { IsOn: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0)
            return;

        foreach (var component in at.ComponentList)
        {
            if (component is Visual { IsOn: true, Masking: Masking.Ignore, Tint.Alpha: > 0 } visual and not Particles)
                found.Add(new Part(visual, alpha));
        }

        foreach (var child in at.ChildList)
        {
            if (child.ActiveSelf)
                Collect(child, alpha, found);
        }
    }

    private readonly record struct Part(Visual Visual, float Alpha);
}

using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gloabal;

/// <summary>Tells where things of the interface and of the world lie on the shade of a guide. In its areas y runs up.</summary>
internal sealed class GuideMap(GuideShade shade)
{
    /// <summary>Room between a thing and the frame around it.</summary>
    public const float Margin = 18;

    private const float SizeInWorld = 240;

    /// <summary>The radius of most cards of the interface.</summary>
    private const float CardCorner = 38;

    private const string RoundPictures = "Ui/Round";
    private const float EdgeOfScreen = 10;

    private static World World => World.Current;

    /// <summary>The area of a thing with some room around it. Empty when it isn't to be seen.</summary>
    public SKRect AreaOf(SceneObject? thing)
    {
        if (thing == null)
            return default;

        SKRect area;
        if (thing.Rect is { } rect)
        {
            var low = PointOf(thing, rect.Min);
            var high = PointOf(thing, rect.Max);
            area = new SKRect(low.X, low.Y, high.X, high.Y);
        }
        else if (thing.Get<Sprite>() is { } sprite && PointOf(sprite, sprite.Bounds.Left, sprite.Bounds.Bottom) is { } low
            && PointOf(sprite, sprite.Bounds.Right, sprite.Bounds.Top) is { } high)
        {
            area = new SKRect(low.X, low.Y, high.X, high.Y);
        }
        else if (MiddleOnScreen(thing) is { } middle)
        {
            var at = FromScreen(middle);
            area = SKRect.Create(at.X, at.Y, 0, 0);
            area.Inflate(MathF.Max(SizeInWorld / 2, HalfWidthOnScreen(thing, middle)), SizeInWorld / 2);
        }
        else
        {
            return default;
        }

        area.Inflate(Margin, Margin);
        return area;
    }

    /// <summary>
    /// The shape of a card or seal itself, as large as it is shown. A light rim around it would look like a sheet that lies behind. What is
    /// tilted a little counts as upright.
    /// </summary>
    public (SKRect Area, float Corner) ShapeOf(SceneObject card)
    {
        if (card.Rect is not { } rect)
        {
            var area = AreaOf(card);
            area.Inflate(-Margin, -Margin);
            return (area, CardCorner);
        }

        var size = rect.Size;
        var low = PointOf(card, rect.Min).AsVector2();
        var high = PointOf(card, rect.Max).AsVector2();
        float scale = (high - low).Length() / size.Length();
        var middle = (low + high) / 2;
        var half = size * scale / 2;

        bool isRound = card.Get<Image>()?.Source.StartsWith(RoundPictures, StringComparison.Ordinal) == true;
        float corner = isRound ? MathF.Min(half.X, half.Y) : CardCorner * scale;
        return (new SKRect(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y), corner);
    }

    /// <summary>The frame around a place in the world, or around the picture of the thing that lies there.</summary>
    public SKRect FrameAround(Vector2 place, SceneObject? thing)
    {
        float usual = SizeInWorld / World.PixelsPerUnit;
        var area = thing.Alive() is { } shown && Replica.AreaOf(shown) is { } seen
            ? seen
            : SKRect.Create(place.X - (usual / 2), place.Y - (usual / 2), usual, usual);

        var camera = World.DrawOrder.SortedCameras[0];
        var low = FromScreen(camera.WorldToScreen(new Vector3(area.Left, area.Top, 0)).AsVector2());
        var high = FromScreen(camera.WorldToScreen(new Vector3(area.Right, area.Bottom, 0)).AsVector2());
        var frame = new SKRect(low.X, low.Y, high.X, high.Y);
        frame.Inflate(Margin, Margin);

        var screen = shade.Object.Rect!;
        return SKRect.Intersect(frame, new SKRect(screen.Min.X + EdgeOfScreen, screen.Min.Y, screen.Max.X - EdgeOfScreen, screen.Max.Y));
    }

    /// <summary>Where a point of an interface object lies.</summary>
    public Vector3 PointOf(SceneObject thing, Vector2 point) => shade.Object.ToLocal(thing.ToWorld(new Vector3(point, 0)));

    /// <summary>Where a point of a picture in the world lies; null outside the screen.</summary>
    private Vector2? PointOf(Sprite sprite, float x, float down)
    {
        var point = sprite.Object.ToWorld(new Vector3(x, -down, 0) / World.PixelsPerUnit);
        return World.DrawOrder.OnScreen(sprite.Object, point) is { } at ? FromScreen(at) : null;
    }

    /// <summary>A thing of the world has its middle where the player taps it; its own place may be the floor below.</summary>
    private static Vector2? MiddleOnScreen(SceneObject thing) => thing.Get<BoxCollider>() is { } box
        ? World.DrawOrder.OnScreen(thing, thing.ToWorld(box.Centre))
        : World.DrawOrder.CenterOnScreen(thing);

    /// <summary>Of the box that takes the taps on a thing of the world; 0 without one.</summary>
    private static float HalfWidthOnScreen(SceneObject thing, Vector2 middle) =>
        thing.Get<BoxCollider>() is { } box
            && World.DrawOrder.OnScreen(thing, thing.ToWorld(box.Centre + new Vector3(box.Size.X / 2, 0, 0))) is { } edge
            ? MathF.Abs(edge.X - middle.X)
            : 0;

    private Vector2 FromScreen(Vector2 point) =>
        (shade.Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay).PointOn(shade.Object, point);
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum TextAlign { Center, Left, Right, Top, TopLeft, TopRight, Bottom, BottomLeft, BottomRight }

/// <summary>Which share of the free room lies before what is aligned.</summary>
public static class Alignments
{
    public static float FromLeft(this TextAlign align) => align switch
    {
        TextAlign.Left or TextAlign.TopLeft or TextAlign.BottomLeft => 0,
        TextAlign.Right or TextAlign.TopRight or TextAlign.BottomRight => 1,
        _ => 0.5f,
    };

    public static float FromTop(this TextAlign align) => align switch
    {
        TextAlign.Top or TextAlign.TopLeft or TextAlign.TopRight => 0,
        TextAlign.Bottom or TextAlign.BottomLeft or TextAlign.BottomRight => 1,
        _ => 0.5f,
    };
}

/// <summary>A text in the rectangle of an interface object.</summary>
public sealed class Text : TextVisual, INeedsRect
{
    protected override Vector2 Box => Object.Rect!.Size;

    protected override SKRect Area => Bounds;
}

using System.Numerics;
using Engine;

public enum PivotPresets
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
}

/// <summary>The usual places of a rectangle in the one around it, by name.</summary>
public static partial class RectTransformExtensions
{
    /// <summary>Moves the rectangle. A preset without anchors of its own leaves them.</summary>
    public static void SetAnchor(this Rect source, AnchorPresets allign, float offsetX = 0, float offsetY = 0)
    {
        source.Offset = new Vector2(offsetX, offsetY);
        if (AnchorsOf(allign) is var (min, max))
            (source.AnchorMin, source.AnchorMax) = (min, max);
    }

    private static (Vector2 Min, Vector2 Max)? AnchorsOf(AnchorPresets preset) => preset switch
    {
        >= AnchorPresets.TopLeft and <= AnchorPresets.BottomRight => (Ninth((int)preset), Ninth((int)preset)),
        AnchorPresets.VertStretchLeft => (Vector2.Zero, Vector2.UnitY),
        AnchorPresets.VertStretchRight => (Vector2.UnitX, Vector2.One),
        AnchorPresets.VertStretchCenter => (new Vector2(0.5f, 0), new Vector2(0.5f, 1)),
        AnchorPresets.HorStretchTop => (Vector2.UnitY, Vector2.One),
        AnchorPresets.HorStretchMiddle => (new Vector2(0, 0.5f), new Vector2(1, 0.5f)),
        AnchorPresets.HorStretchBottom => (Vector2.Zero, Vector2.UnitX),
        AnchorPresets.StretchAll => (Vector2.Zero, Vector2.One),
        _ => null,
    };

    /// <summary>Three rows of three points, read like a page.</summary>
    private static Vector2 Ninth(int index) => new(index % 3 / 2f, 1 - (index / 3 / 2f));
}

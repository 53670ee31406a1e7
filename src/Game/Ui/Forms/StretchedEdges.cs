using System.Numerics;
using Engine;

namespace Dialog3D;

/// <summary>Moves one edge of a rectangle that is stretched over its parent. The other edges stay.</summary>
public static class StretchedEdges
{
    public static void LowerTop(this Rect rect, float by)
    {
        rect.SizeDelta -= new Vector2(0, by);
        rect.Offset -= new Vector2(0, by * rect.Pivot.Y);
    }

    /// <summary>The height of the lower edge over that of the parent.</summary>
    public static float Bottom(this Rect rect) => rect.Offset.Y - (rect.SizeDelta.Y * rect.Pivot.Y);

    /// <param name="height">Over the parent's lower edge.</param>
    public static void SetBottom(this Rect rect, float height)
    {
        float up = height - rect.Bottom();
        rect.SizeDelta -= new Vector2(0, up);
        rect.Offset += new Vector2(0, up * (1 - rect.Pivot.Y));
    }
}

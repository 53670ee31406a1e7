using Engine;

/// <summary>Reads and moves the lower edge of a rectangle, relative to its lower anchor.</summary>
internal static class LowerEdge
{
    public static float Bottom(this Rect rect) => rect.Offset.Y - (rect.SizeDelta.Y * rect.Pivot.Y);

    /// <summary>Moves the lower edge. The upper edge stays.</summary>
    public static void SetBottom(this Rect rect, float bottom)
    {
        float height = rect.SizeDelta.Y + rect.Bottom() - bottom;
        rect.SizeDelta = rect.SizeDelta with { Y = height };
        rect.Offset = rect.Offset with { Y = bottom + (height * rect.Pivot.Y) };
    }
}

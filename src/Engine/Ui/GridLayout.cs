/*
 * Places the items in cells counted from PerLine: the remainder of an item's index gives its
 * column, the quotient its line. Wish reports the length the grid would like on an axis, and
 * Arrange then places the items along it.
 */
using System.Numerics;

namespace Engine;

/// <summary>Sets the children in cells of one size, line by line.</summary>
public sealed class GridLayout() : LayoutGroup(TextAlign.TopLeft)
{
    private Vector2 cell = new(100);
    private Vector2 spacing;
    private int columns;

    public Vector2 Cell { get => cell; set => Change(ref cell, value); }

    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>The cells of a line; 0 sets as many as the width holds.</summary>
    public int Columns { get => columns; set => Change(ref columns, value); }

    /// <summary>
    /// The last cell needs no spacing behind it, so one spacing is added to the width: cells of 100
    /// with 10 between fit three times into 320, as 330 / 110. The 0.01 absorbs rounding.
    /// </summary>
    private int PerLine => columns > 0 ? columns : Math.Max(1, (int)((Inner(0) + spacing.X + 0.01f) / (cell.X + spacing.X)));

    internal override float Wish(int axis)
    {
        int count = Items.Count;
        // Without fixed columns the width wished for is that of all items in one line.
        return Border(axis) + Length(axis, axis == 0 ? (columns > 0 ? columns : count) : (count + PerLine - 1) / PerLine);
    }

    internal override void Arrange(int axis)
    {
        var items = Items;
        int perLine = PerLine;
        int lines = axis == 0 ? Math.Min(perLine, items.Count) : (items.Count + perLine - 1) / perLine;
        float start = Start(axis) + (Inner(axis) - Length(axis, lines)) * Lead(axis);
        float step = Along(cell + spacing, axis);
        for (int i = 0; i < items.Count; i++)
            items[i].Rect!.PlaceAlong(axis, start + step * (axis == 0 ? i % perLine : i / perLine), Along(cell, axis));
    }

    private float Length(int axis, int count) => count == 0 ? 0 : count * Along(cell + spacing, axis) - Along(spacing, axis);
}

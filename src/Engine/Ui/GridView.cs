using System.Numerics;

namespace Engine;

/// <summary>Equal cells in lines, centred in the view.</summary>
public sealed class GridView : RowsView
{
    /// <summary>The cells across; 0 sets as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>The size of a cell; without one the template's.</summary>
    public Vector2? Cell { get; set; }

    /// <summary>
    /// How many cells there will be, if the last line is to stand in the middle when it isn't full. 0 leaves it at the side.
    /// </summary>
    public int CentredCount { get; set; }

    protected override float Total => Count == 0 ? 0 : Before + Lines * Step - Spacing[Axis] + Behind;

    private int Across => 1 - Axis;

    private Vector2 Size => Cell ?? Original(0)?.Rect?.Size ?? new Vector2(100);

    private float Step => Size[Axis] + Spacing[Axis];

    private int Lines => (Count + PerLine - 1) / PerLine;

    private float Room => Content.Rect!.Size[Across] - (Horizontal ? Padding.Y + Padding.W : Padding.X + Padding.Z);

    private int PerLine => Columns > 0 ? Columns : Math.Max(1, (int)((Room + Spacing[Across] + 0.01f) / (Size[Across] + Spacing[Across])));

    protected override void Reset() { }

    protected override float LengthOf(int slot) => Size[Axis];

    protected override float StartOf(int slot) => Before + MathF.Floor((float)slot / PerLine) * Step;

    protected override (int First, int Last) SlotsIn(float from, float to)
    {
        int first = (int)MathF.Floor((from - Before) / Step) * PerLine;
        int last = (int)MathF.Ceiling((to - Before) / Step) * PerLine - 1;
        return Endless ? (first, last) : (Math.Clamp(first, 0, Count - 1), Math.Clamp(last, 0, Count - 1));
    }

    protected override void PlaceRow(ListRow row)
    {
        int perLine = PerLine;
        float step = Size[Across] + Spacing[Across];
        float left = (Horizontal ? Padding.Y : Padding.X) + (Room - perLine * step + Spacing[Across]) / 2;
        if (CentredCount > 0 && row.Slot / perLine == (CentredCount - 1) / perLine)
            left += (perLine - 1 - (CentredCount - 1) % perLine) * step / 2;

        var rect = row.Object.Rect!;
        rect.PlaceAlong(Axis, StartOf(row.Slot), Size[Axis]);
        rect.PlaceAlong(Across, left + (row.Slot % perLine + perLine) % perLine * step, Size[Across]);
    }
}

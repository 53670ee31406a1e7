/*
 * Turns the wish of the object's content into its size, one axis at a time: Apply checks with Sets
 * that the axis is switched on, takes the number from Wanted and writes it to the rect.
 */
namespace Engine;

/// <summary>Gives its object the size of what it holds: a text or a layout.</summary>
public sealed class FitContent : LayoutPart
{
    private bool width;
    private bool height = true;
    private float maxWidth = float.PositiveInfinity;
    private float minHeight;

    public bool Width { get => width; set => Change(ref width, value); }

    public bool Height { get => height; set => Change(ref height, value); }

    /// <summary>Texts wider than this break into lines.</summary>
    public float MaxWidth { get => maxWidth; set => Change(ref maxWidth, value); }

    public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }

    internal bool Sets(int axis) => axis == 0 ? width : height;

    /// <summary>
    /// Null when there is no wish, and Apply then leaves the size alone. MaxWidth only caps and
    /// MinHeight only raises: a wish of 300 with a MaxWidth of 200 gives 200.
    /// </summary>
    internal float? Wanted(int axis) =>
        Wish(Object, axis) is not { } wish ? null : axis == 0 ? MathF.Min(wish, maxWidth) : MathF.Max(wish, minHeight);

    internal void Apply(int axis)
    {
        if (!Sets(axis) || Wanted(axis) is not { } wanted)
            return;

        var rect = Object.Rect!;
        if (axis == 0)
            rect.SetWidth(wanted);
        else
            rect.SetHeight(wanted);
    }
}

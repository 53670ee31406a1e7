namespace Engine;

/// <summary>Sets the children in a row or a column.</summary>
public abstract class LinearLayout(int main, TextAlign align) : LayoutGroup(align)
{
    private float spacing;
    private bool controlWidth;
    private bool controlHeight;
    private bool expandWidth;
    private bool expandHeight;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Gives children the width that their content wants; otherwise they keep their own.</summary>
    public bool ControlWidth { get => controlWidth; set => Change(ref controlWidth, value); }

    public bool ControlHeight { get => controlHeight; set => Change(ref controlHeight, value); }

    /// <summary>Shares out the room that is left: to the children when their width is controlled, else between them.</summary>
    public bool ExpandWidth { get => expandWidth; set => Change(ref expandWidth, value); }

    public bool ExpandHeight { get => expandHeight; set => Change(ref expandHeight, value); }

    internal override float Wish(int axis)
    {
        float sum = 0f;
        float largest = 0f;
        var items = Items;
        foreach (var item in items)
        {
            float size = SizeOf(item, axis);
            sum += size;
            largest = MathF.Max(largest, size);
        }

        return Border(axis) + (axis == main ? sum + spacing * Math.Max(0, items.Count - 1) : largest);
    }

    internal override void Arrange(int axis)
    {
        if (axis == main)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    private bool Controls(int axis) => axis == 0 ? controlWidth : controlHeight;

    private bool Expands(int axis) => axis == 0 ? expandWidth : expandHeight;

    // In a row that is too short the texts give way, as they can shrink.
    private bool Yields(SceneObject item, int axis) => axis == 0 && controlWidth && item.Get<Text>() != null;

    private void ArrangeAlong(int axis)
    {
        var items = Items;
        float left = Inner(axis) - spacing * (items.Count - 1);
        float weights = 0f;
        float yielding = 0f;
        foreach (var item in items)
        {
            left -= SizeOf(item, axis);
            weights += WeightOf(item);
            if (Yields(item, axis))
                yielding += SizeOf(item, axis);
        }

        float lack = Math.Clamp(-left, 0, yielding);
        left += lack;
        bool isShared = Expands(axis) && left > 0 && weights > 0;
        float at = Start(axis) + (isShared ? 0 : left * Lead(axis));
        foreach (var item in items)
        {
            float size = SizeOf(item, axis);
            if (lack > 0 && Yields(item, axis))
                size -= lack * size / yielding;

            float room = isShared ? size + left * WeightOf(item) / weights : size;
            if (Controls(axis))
                size = room;

            item.Rect!.PlaceAlong(axis, at + (room - size) * Lead(axis), size);
            at += room + spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        float inner = Inner(axis);
        foreach (var item in Items)
        {
            float size = SizeOf(item, axis);
            if (Controls(axis))
                size = Expands(axis) ? inner : MathF.Min(size, inner);

            item.Rect!.PlaceAlong(axis, Start(axis) + (inner - size) * Lead(axis), size);
        }
    }

    // A child that has no wish and is to fill the room must not count with the size that it was given the last time.
    private float SizeOf(SceneObject item, int axis)
    {
        if (item.Get<FitContent>() is { IsOn: true } fit && fit.Sets(axis) && fit.Wanted(axis) is { } fitted)
            return fitted;
        if (!Controls(axis))
            return Along(item.Rect!.Size, axis);

        return Wish(item, axis) ?? (Expands(axis) ? 0 : Along(item.Rect!.Size, axis));
    }

    private static float WeightOf(SceneObject item) => item.Get<LayoutItem>() is { } asked ? asked.Weight : 1;
}

public sealed class HorizontalLayout() : LinearLayout(0, TextAlign.Left);

public sealed class VerticalLayout() : LinearLayout(1, TextAlign.Top);

using System.Numerics;
using Engine;

/// <summary>Lets a horizontal strip of equal cells glide to the nearest one after a drag.</summary>
public sealed class ScrollViewListener : Component
{
    private ScrollView scroll = null!;
    private int currentPageIndex = -1;
    private float? dragBegin;
    private float? target;
    private float glided;

    public event Action<int>? OnPageChanged;

    /// <summary>How fast the strip glides to a cell: the glide takes one second divided by this value.</summary>
    public float smooting { get; set; } = 4;

    /// <summary>How far the strip moves on after a drag, as a share of the drag's length.</summary>
    public float sensitivity { get; set; }

    /// <summary>The distance from one cell to the next.</summary>
    public float itemWidth { get; set; }

    public int totalCount { get; set; }

    private float Place
    {
        get => scroll.Scrolled.X;
        set => scroll.Scrolled = new Vector2(value, 0);
    }

    /// <summary>Moves the strip to a cell without gliding. An index without a cell is ignored.</summary>
    public void pageTo(int index)
    {
        if (index < 0 || index >= totalCount)
            return;

        Place = index * itemWidth;
        target = null;
        SetPageIndex(index);
    }

    public void SetPageIndex(int index)
    {
        if (index == currentPageIndex)
            return;

        currentPageIndex = index;
        OnPageChanged?.Invoke(index);
    }

    protected override void Created() => scroll = Get<ScrollView>()!;

    protected override void Tick()
    {
        if (scroll.IsDragged)
            dragBegin ??= Place;
        else if (dragBegin is { } begin)
            Aim(Place + (Place - begin) * sensitivity);
        else if (target is { } end)
            Glide(end);
    }

    private void Aim(float at)
    {
        float range = scroll.Range.X;

        // The last cells can't reach the left edge. The end of the strip counts as the last page that can.
        int page = (int)MathF.Ceiling(at >= range ? range / itemWidth : Math.Max(at, 0) / itemWidth - 0.5f);
        dragBegin = null;

        // Pulled beyond an end, the strip springs back to it by itself. Gliding would begin at the end, and so jump there.
        target = Place < 0 || Place > range ? null : Math.Min(page * itemWidth, range);
        glided = 0;
        SetPageIndex(page);
    }

    private void Glide(float end)
    {
        glided += World.Time.Delta * smooting;
        Place = float.Lerp(Place, end, Math.Min(glided, 1));
        if (glided >= 1)
            target = null;
    }
}

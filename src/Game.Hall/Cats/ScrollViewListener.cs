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

    /// <summary>A glide takes one second divided by this.</summary>
    public float smooting { get; set; } = 4;

    /// <summary>The share of a drag's way by which the strip is carried further.</summary>
    public float sensitivity { get; set; }

    public float itemWidth { get; set; }

    public int totalCount { get; set; }

    private float Place
    {
        get => scroll.Scrolled.X;
        set => scroll.Scrolled = new Vector2(value, 0);
    }

    /// <summary>Shows a cell at once, if there is such a one.</summary>
    public void pageTo(int index)
    {
        if (index < 0 || index >= totalCount) return;
        Place = index * itemWidth;
        target = null;
        SetPageIndex(index);
    }

    public void SetPageIndex(int index)
    {
        if (index == currentPageIndex) return;
        currentPageIndex = index;
        OnPageChanged?.Invoke(index);
    }

    protected override void Created() => scroll = Get<ScrollView>()!;

    protected override void Tick()
    {
        if (scroll.IsDragged) dragBegin ??= Place;
        else if (dragBegin is { } begin) Aim(Place + (Place - begin) * sensitivity);
        else if (target is { } end) Glide(end);
    }

    private void Aim(float at)
    {
        float range = scroll.Range.X;
        // The last cells can't come to the left edge, and the end of the strip stands for them.
        int page = (int)MathF.Ceiling(at >= range ? range / itemWidth : Math.Max(at, 0) / itemWidth - 0.5f);
        dragBegin = null;
        target = Math.Min(page * itemWidth, range);
        glided = 0;
        SetPageIndex(page);
    }

    private void Glide(float end)
    {
        glided += World.Time.Delta * smooting;
        Place = float.Lerp(Place, end, Math.Min(glided, 1));
        if (glided >= 1) target = null;
    }
}

using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Lets a horizontal scroll view come to rest only at its pages, which are the children of its content.</summary>
public sealed class PageView : Component, IPointerHandler
{
    private const float Sensitivity = 0.15f;
    private const float SmoothSpeed = 10;

    private readonly List<float> pages = [];
    private ScrollView? scroll;
    private float begin;
    private float target;
    private bool isDragged;
    private WheelNotches notches;
    private CallReachPage? first;
    private CallReachPage? last;
    private CallReachPage? other;

    public delegate void CallReachPage(int page);

    /// <summary>Where each page lies: from 0, the left end, to 1.</summary>
    public IReadOnlyList<float> mListPage => pages;

    /// <summary>The last page's index.</summary>
    public int mAllPageNum => pages.Count - 1;

    public int mCurIndex { get; private set; }

    PointerKinds IPointerHandler.Wants => PointerKinds.Scroll;

    private float Place
    {
        get => scroll!.Position.X;
        set => scroll!.Position = new Vector2(value, scroll.Position.Y);
    }

    /// <summary>Counts the pages and reports the first one.</summary>
    public void Init()
    {
        LoadPage();
        Report(0);
    }

    public void LoadPage()
    {
        pages.Clear();
        if (Object.Find("Viewport/Content") is { } content)
        {
            int steps = Math.Max(1, content.Children.Count - 1);
            pages.AddRange(Enumerable.Range(0, content.Children.Count).Select(page => (float)page / steps));
        }
    }

    /// <summary>Glides to a page, or to the nearest one that there is.</summary>
    public void ToPage(float page)
    {
        if (pages.Count > 0)
            GoTo((int)Math.Clamp(page, 0, mAllPageNum));
    }

    public void ToPrePage() => ToPage(mCurIndex - 1);

    public void ToNextPage() => ToPage(mCurIndex + 1);

    public void OnReachFirstPage(CallReachPage? callback) => first = callback;

    public void OnReachLastPage(CallReachPage? callback) => last = callback;

    public void OnReachOtherPage(CallReachPage? callback) => other = callback;

    /// <summary>Turns a page at each notch of the wheel, as the scroll view itself would only move a little and glide back.</summary>
    void IPointerHandler.Handle(PointerEvent happening)
    {
        float way = happening.Moved.X != 0 ? happening.Moved.X : -happening.Moved.Y;
        int turned = notches.Count(way);
        if (turned != 0)
            ToPage(mCurIndex + turned);
    }

    protected override void Created() => scroll = Get<ScrollView>();

    protected override void Tick()
    {
        if (scroll == null)
            return;

        if (scroll.IsDragged != isDragged)
        {
            isDragged = scroll.IsDragged;
            if (isDragged)
                begin = Place;
            else
                Settle();
        }

        // Pulled beyond an end, the scroll view springs back to it by itself. Setting its place there would make it jump to the end.
        bool isBeyondEnd = Place is < 0 or > 1;
        if (!isDragged && !isBeyondEnd && MathF.Abs(target - Place) > float.Epsilon)
            Place = float.Lerp(Place, target, Math.Min(1, World.Time.Delta * SmoothSpeed));
    }

    /// <summary>A short drag is enough to turn a page.</summary>
    private void Settle()
    {
        if (pages.Count == 0)
            LoadPage();

        if (pages.Count > 0)
        {
            float aim = Place + (Place > begin ? Sensitivity : -Sensitivity);
            GoTo(pages.IndexOf(pages.MinBy(page => MathF.Abs(page - aim))));
        }
    }

    private void GoTo(int page)
    {
        mCurIndex = page;
        target = pages[page];
        Report(page);
    }

    private void Report(int page)
    {
        var callback = page == 0 ? first
            : page < mAllPageNum ? other
            : last;
        callback?.Invoke(page);
    }
}

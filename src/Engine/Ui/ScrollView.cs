using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a part of something larger, to be dragged, wheeled and thrown. The child "Content" moves inside the child "Viewport",
/// which clips it; what is missing of both is made.
/// </summary>
public partial class ScrollView : Component, INeedsRect, IPointerHandler
{
    private const float Friction = 0.967f;
    private const float Approach = 0.2f;
    private const float SlowerThan = 8;

    private SceneObject? viewport;
    private SceneObject? content;
    private Vector2 scrolled;
    private Vector2 velocity;
    private Vector2? wanted;
    private Vector2 before;
    private int page;

    public bool Vertical { get; set; } = true;

    public bool Horizontal { get; set; }

    /// <summary>Whether it can be dragged a little beyond its ends, and then springs back.</summary>
    public bool Elastic { get; set; } = true;

    public bool Inertia { get; set; } = true;

    /// <summary>Comes to rest only at multiples of this length; a throw goes one further at most.</summary>
    public float PageSize { get; set; }

    /// <summary>Raised with the new position whenever it has moved.</summary>
    public Signal<Vector2> Moved { get; } = new();

    /// <summary>Raised when another page is chosen.</summary>
    public Signal<int> PageChanged { get; } = new();

    public SceneObject Viewport
    {
        get
        {
            FindParts();
            return viewport!;
        }
    }

    public SceneObject Content
    {
        get
        {
            FindParts();
            return content!;
        }
    }

    /// <summary>How far the content is moved out, to the left and upwards, in design pixels.</summary>
    [NotASetting]
    public Vector2 Scrolled
    {
        get => scrolled;
        set
        {
            velocity = default;
            wanted = null;
            Place(Limited(value));
            if (PageSize > 0)
                page = (int)MathF.Round(scrolled[Axis] / PageSize);
        }
    }

    /// <summary>The place in the content: 0 is its left and lower end, 1 its right and upper one.</summary>
    [NotASetting]
    public Vector2 Position
    {
        get
        {
            var range = Range;
            return new Vector2(range.X > 0 ? scrolled.X / range.X : 0, range.Y > 0 ? 1 - scrolled.Y / range.Y : 1);
        }
        set
        {
            Settle();
            Scrolled = new Vector2(value.X, 1 - value.Y) * Range;
        }
    }

    /// <summary>The page that it rests at or glides to.</summary>
    [NotASetting]
    public int Page
    {
        get => page;
        set => GoToPage(value, atOnce: !IsRunning);
    }

    public int PageCount => PageSize > 0 ? (int)MathF.Round(Range[Axis] / PageSize) + 1 : 1;

    /// <summary>How far it can be scrolled.</summary>
    public Vector2 Range => Vector2.Max(ContentSize - Viewport.Rect!.Size, Vector2.Zero);

    protected virtual Vector2 ContentSize => Content.Rect!.Size;

    /// <summary>Goes round and round, without ends.</summary>
    protected virtual bool IsEndless => false;

    protected int Axis => Horizontal ? 0 : 1;

    /// <summary>Where it glides to. Meanwhile the content may become longer or shorter.</summary>
    private Vector2? Goal => wanted is { } to ? Limited(to) : null;

    public void ScrollToStart(bool atOnce = true) => ScrollTo(Vector2.Zero, atOnce);

    public void ScrollToEnd(bool atOnce = true)
    {
        Settle();
        ScrollTo(atOnce || IsEndless ? Range : new Vector2(float.PositiveInfinity), atOnce);

        // Rows that come into view may turn out longer than they were thought to be.
        for (int tries = 0; atOnce && scrolled != Range && tries < 8; tries++)
            ScrollTo(Range);
    }

    public void ScrollTo(Vector2 to, bool atOnce = true)
    {
        if (atOnce)
        {
            Scrolled = to;
        }
        else
        {
            wanted = to;
            velocity = default;
        }
    }

    /// <summary>Glides on from the place to which it is gliding already. False where it has come to the end.</summary>
    /// <param name="way">To the right and downwards, in design pixels.</param>
    public bool GlideBy(Vector2 way)
    {
        var from = Goal ?? scrolled;
        var to = Limited(from + way);
        if (to == from)
            return false;

        ScrollTo(to, atOnce: false);
        return true;
    }

    public void GoToPage(int to, bool atOnce = true)
    {
        to = Math.Clamp(to, 0, PageCount - 1);
        var target = scrolled;
        target[Axis] = to * PageSize;
        bool isNew = to != page;
        ScrollTo(target, atOnce);
        page = to;
        if (isNew)
            PageChanged.Call(to);
    }

    protected override void Enabled() => FindParts();

    protected override void Disabled()
    {
        IsDragged = false;
        velocity = default;
        if (Goal is { } end)
            Place(end);

        wanted = null;
    }

    protected override void Tick()
    {
        if (IsDragged)
        {
            velocity = Vector2.Lerp(velocity, (scrolled - before) / Clock.Step, 0.35f);
            before = scrolled;
            return;
        }

        var next = scrolled;
        if (Horizontal)
            next.X = Glide(0);
        if (Vertical)
            next.Y = Glide(1);

        Place(next);
        if (scrolled == Goal)
            wanted = null;
    }

    /// <summary>Brings layouts up to date where sizes are needed at once.</summary>
    protected virtual void Settle() => Layout.Now(Content);

    protected virtual void Place(Vector2 to)
    {
        if (to == scrolled)
            return;

        scrolled = to;
        PlaceContent();
        Moved.Call(Position);
    }

    protected void PlaceContent()
    {
        var rect = Content.Rect!;
        if (Horizontal)
            rect.PlaceAlong(0, -scrolled.X, rect.Width);
        if (Vertical)
            rect.PlaceAlong(1, -scrolled.Y, rect.Height);
    }

    /// <summary>Moves the content and the grip on it alike, when what lies before the view changed its length.</summary>
    protected void Shift(float by)
    {
        scrolled[Axis] += by;
        before[Axis] += by;
        grabbedFrom[Axis] += by;
        if (wanted is { } end)
        {
            end[Axis] += by;
            wanted = end;
        }

        PlaceContent();
    }

    private float Glide(int axis)
    {
        float at = scrolled[axis];
        if (Goal is { } end)
            return Near(at, end[axis]);

        float speed = velocity[axis];
        at += speed * Clock.Step;
        float limit = IsEndless ? at : Math.Clamp(at, 0, Range[axis]);
        if (at != limit)
            at = Elastic ? Near(at, limit) : limit;

        speed *= at == limit ? Friction : 0.7f;
        velocity[axis] = MathF.Abs(speed) < SlowerThan ? 0 : speed;
        return at;
    }

    private static float Near(float at, float end) => MathF.Abs(end - at) < 0.5f ? end : at + (end - at) * Approach;

    private Vector2 Limited(Vector2 to)
    {
        to = new Vector2(Horizontal ? to.X : scrolled.X, Vertical ? to.Y : scrolled.Y);
        return IsEndless ? to : Vector2.Clamp(to, Vector2.Zero, Range);
    }

    private void FindParts()
    {
        // A late answer may still fill a list whose form is closed. Its parts are gone for good then, so there are none to look for.
        if (IsDestroyed && viewport != null && content != null)
            return;
        if (viewport.Alive() != null && content.Alive() != null)
            return;

        content = Object.FindDeep("Content");
        viewport = Object.Find("Viewport") ?? MakeViewport();
        content ??= viewport.Children.FirstOrDefault() ?? MakeContent();
        if (!content.IsBelow(viewport))
            content.SetParent(viewport, keepPlace: false);

        // Content that grows must do so away from where it begins.
        var rect = content.MakeRect();
        rect.Pivot = new Vector2(Horizontal ? 0 : rect.Pivot.X, Vertical ? 1 : rect.Pivot.Y);

        // Gaps between the things inside must be as good a grip as they are.
        if (viewport.Get<Visual>() is null)
            viewport.Add<Image>().Tint = SKColors.Transparent;

        PlaceContent();
    }

    private SceneObject MakeViewport()
    {
        var made = new SceneObject("Viewport", Object);
        made.MakeRect().Stretch();
        made.Add<Mask>();
        return made;
    }

    private SceneObject MakeContent()
    {
        var made = new SceneObject("Content", viewport);
        made.MakeRect().Stretch();
        return made;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>A component that arranges objects or gives them a size. It does so anew whenever something below it has changed.</summary>
public abstract class LayoutPart : Component, INeedsRect
{
    private readonly Action mark;

    protected LayoutPart() => mark = Mark;

    internal bool IsDirty { get; set; }

    protected void Mark()
    {
        if (Object is { IsTemplate: false }) World.Layouts.Mark(this);
    }

    /// <summary>Takes a setting over and arranges anew.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Mark();
    }

    protected override void Enabled()
    {
        Object.ChildrenChanged += mark;
        Mark();
    }

    protected override void Disabled() => Object.ChildrenChanged -= mark;

    protected override void SizeChanged() => Mark();

    /// <summary>The size that an object wants along an axis, or null when it has no wish of its own.</summary>
    internal static float? Wish(SceneObject o, int axis)
    {
        if (o.Get<LayoutItem>() is { IsOn: true } item && (axis == 0 ? item.Width : item.Height) is >= 0 and var asked) return asked;
        if (o.Get<LayoutGroup>() is { IsOn: true } group) return group.Wish(axis);
        if (o.Get<Text>() is { IsOn: true } text) return axis == 0 ? text.PreferredWidth : text.PreferredHeight;
        return null;
    }
}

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

    internal float? Wanted(int axis) =>
        Wish(Object, axis) is not { } wish ? null : axis == 0 ? MathF.Min(wish, maxWidth) : MathF.Max(wish, minHeight);

    internal void Apply(int axis)
    {
        if (!Sets(axis) || Wanted(axis) is not { } wanted) return;
        var rect = Object.Rect!;
        if (axis == 0) rect.SetWidth(wanted); else rect.SetHeight(wanted);
    }
}

/// <summary>What an object asks of the layout that it stands in.</summary>
public sealed class LayoutItem : Component, INeedsRect
{
    private float width = -1;
    private float height = -1;
    private float weight = 1;
    private bool ignore;

    /// <summary>The wanted size; below 0 the content decides.</summary>
    public float Width { get => width; set => Change(ref width, value); }

    public float Height { get => height; set => Change(ref height, value); }

    /// <summary>The share of the room that is left over, in layouts that expand.</summary>
    public float Weight { get => weight; set => Change(ref weight, value); }

    /// <summary>Whether the layout leaves the object where it is.</summary>
    public bool Ignore { get => ignore; set => Change(ref ignore, value); }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        if (Object is { IsTemplate: false }) World.Layouts.WishChanged(Object);
    }
}

/// <summary>Arranges the children of its object.</summary>
public abstract class LayoutGroup : LayoutPart
{
    private readonly List<SceneObject> items = [];
    private Vector4 padding;
    private TextAlign align;

    protected LayoutGroup(TextAlign align) => this.align = align;

    /// <summary>The free border: left, top, right, bottom.</summary>
    public Vector4 Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Where the children stand when there is room left.</summary>
    public TextAlign Align { get => align; set => Change(ref align, value); }

    internal abstract float Wish(int axis);

    internal abstract void Arrange(int axis);

    /// <summary>The children that take part, in order.</summary>
    protected List<SceneObject> Items
    {
        get
        {
            items.Clear();
            foreach (var child in Object.Children)
                if (child is { ActiveSelf: true, Rect: not null } && child.Get<LayoutItem>() is not { Ignore: true }) items.Add(child);
            return items;
        }
    }

    protected float Inner(int axis) => Along(Object.Rect!.Size, axis) - Border(axis);

    protected float Start(int axis) => axis == 0 ? padding.X : padding.Y;

    protected float Border(int axis) => axis == 0 ? padding.X + padding.Z : padding.Y + padding.W;

    /// <summary>The share of the free room before the children, from the left or from the top.</summary>
    protected float Lead(int axis) => axis == 0 ? align.FromLeft() : align.FromTop();

    protected static float Along(Vector2 size, int axis) => axis == 0 ? size.X : size.Y;
}

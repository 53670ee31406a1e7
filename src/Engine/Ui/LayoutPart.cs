namespace Engine;

/// <summary>A component that arranges objects or gives them a size. It does so anew whenever something below it has changed.</summary>
public abstract class LayoutPart : Component, INeedsRect
{
    private readonly Action mark;

    protected LayoutPart() => mark = Mark;

    internal bool IsDirty { get; set; }

    protected void Mark()
    {
        if (Object is { IsTemplate: false })
            World.Layouts.Mark(this);
    }

    /// <summary>Takes a setting over and arranges anew.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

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
        if (o.Get<LayoutItem>() is { IsOn: true } item && (axis == 0 ? item.Width : item.Height) is >= 0 and var asked)
            return asked;
        if (o.Get<LayoutGroup>() is { IsOn: true } group)
            return group.Wish(axis);
        if (o.Get<Text>() is { IsOn: true } text)
            return axis == 0 ? text.PreferredWidth : text.PreferredHeight;

        return null;
    }
}

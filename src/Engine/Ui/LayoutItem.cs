namespace Engine;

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
        if (Object is { IsTemplate: false })
            World.Layouts.WishChanged(Object);
    }
}

using System.Numerics;

namespace Engine;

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
                if (child is { ActiveSelf: true, Rect: not null } && child.Get<LayoutItem>() is not { Ignore: true })
                    items.Add(child);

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

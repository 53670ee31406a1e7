using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an interface object. Its edges hang on anchors, which are shares of the parent's rectangle;
/// <see cref="SizeDelta"/> adds to the stretch between the anchors, <see cref="Offset"/> moves the pivot from its place there.
/// </summary>
public sealed class Rect
{
    private readonly SceneObject owner;
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 offset;
    private Vector2 sizeDelta = new(100);
    private Vector2 fittedPivot;

    internal Rect(SceneObject owner)
    {
        this.owner = owner;
        offset = new Vector2(owner.LocalPosition.X, owner.LocalPosition.Y);
        Fit();
    }

    public Vector2 Size { get; private set; }

    public float Width => Size.X;

    public float Height => Size.Y;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>From the anchors' own point to the pivot, in design pixels, y up.</summary>
    public Vector2 Offset { get => offset; set => Set(ref offset, value); }

    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The lower left corner in the object's own coordinates.</summary>
    public Vector2 Min => -pivot * Size;

    public Vector2 Max => Size - pivot * Size;

    public Vector2 Center => (new Vector2(0.5f) - pivot) * Size;

    private Vector2 ParentSize => owner.Parent?.Rect?.Size ?? Vector2.Zero;

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        anchorMin = min;
        anchorMax = max;
        Fit();
    }

    /// <summary>Gives the rectangle a size, whatever its anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (anchorMax - anchorMin) * ParentSize;

    public void SetWidth(float width) => SetSize(new Vector2(width, Size.Y));

    public void SetHeight(float height) => SetSize(new Vector2(Size.X, height));

    /// <summary>Fills the parent but for these margins.</summary>
    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new Vector2(-left - right, -top - bottom);
        offset = new Vector2(left, bottom) + sizeDelta * pivot;
        Fit();
    }

    /// <summary>Places the rectangle along one axis, counted from the parent's left or upper edge.</summary>
    internal void PlaceAlong(int axis, float start, float size)
    {
        var (anchor, to) = axis == 0 ? (0f, start + pivot.X * size) : (1f, -start - (1 - pivot.Y) * size);
        if (anchorMin[axis] == anchor && anchorMax[axis] == anchor && offset[axis] == to && sizeDelta[axis] == size)
            return;

        anchorMin[axis] = anchorMax[axis] = anchor;
        offset[axis] = to;
        sizeDelta[axis] = size;
        Fit();
    }

    public bool Contains(Vector2 local)
    {
        var (min, max) = (Min, Max);
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;

        field = value;
        Fit();
    }

    /// <summary>Places the rectangle in its parent's, and the children's in it.</summary>
    internal void Fit()
    {
        var around = ParentSize;
        var size = Vector2.Max((anchorMax - anchorMin) * around + sizeDelta, Vector2.Zero);
        owner.PlaceRect(AnchorPoint(around) + offset);
        bool resized = size != Size;
        if (!resized && pivot == fittedPivot)
            return;

        Size = size;
        fittedPivot = pivot;
        for (int i = 0; i < owner.Children.Count; i++)
            owner.Children[i].Rect?.Fit();
        if (resized)
            owner.TellSizeChanged();
    }

    internal void TakePosition()
    {
        var at = owner.LocalPosition;
        offset = new Vector2(at.X, at.Y) - AnchorPoint(ParentSize);
    }

    private Vector2 AnchorPoint(Vector2 around)
    {
        var parentPivot = owner.Parent?.Rect?.pivot ?? new Vector2(0.5f);
        var share = anchorMin + (anchorMax - anchorMin) * pivot;
        return (share - parentPivot) * around;
    }

    internal void CopyFrom(Rect other)
    {
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        pivot = other.pivot;
        offset = other.offset;
        sizeDelta = other.sizeDelta;
        Fit();
    }
}

namespace Engine;

/// <summary>One of the few row objects that a list moves along with its view. It comes back as its last record left it.</summary>
public sealed class ListRow : Component, INeedsRect
{
    public RowsView List { get; internal set; } = null!;

    /// <summary>The place of its record.</summary>
    public int Index { get; internal set; }

    /// <summary>Filled for the first time: the moment to add listeners.</summary>
    public bool IsNew { get; internal set; }

    /// <summary>The place in the row of places, which runs on past the last record where a list has no end.</summary>
    internal int Slot { get; set; }

    internal int Kind { get; set; }

    protected override void SizeChanged() => List?.RowResized(this);
}

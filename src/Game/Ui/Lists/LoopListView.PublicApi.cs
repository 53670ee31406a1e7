using KVX;

public sealed partial class LoopListView
{
    [PublicAPI]
    public IAdapter? GetAdapter() => adapter;

    /// <summary>Does nothing: the cells follow the adapter's change notices.</summary>
    [PublicAPI]
    public void Refresh() { }

    /// <summary>The length of each cell along the list.</summary>
    [PublicAPI]
    public float GetCellViewSize()
    {
        var cell = (Rows.Row is [var template, ..] ? template.Root : Object.FindDeep("Row"))!.Rect!;
        return Rows.Horizontal ? cell.Width : cell.Height;
    }
}

using Engine;
using KVX;

/// <summary>Lets an adapter fill the list of its object with cells of one size, which can drift by on their own.</summary>
public sealed partial class LoopListView : Component, IScrollView
{
    /// <summary>Pixels a second for a step of 1.</summary>
    private const float StepSpeed = 100;

    private IAdapter? adapter;

    public bool isAutoScroll { get; set; }

    public float autoScrollStep { get; set; } = 0.1f;

    /// <summary>Drifts towards the top of a vertical list, towards the right end of a horizontal one.</summary>
    public bool autoScrollUp { get; set; } = true;

    private RowsView Rows => Get<RowsView>() ?? throw new InvalidOperationException($"\"{Object.FullPath}\" is no list");

    /// <summary>The first adapter is shown at once, a later one with its first change.</summary>
    public void SetAdapter(IAdapter adapter)
    {
        bool isFirst = this.adapter == null;
        this.adapter = adapter;
        adapter.RegisterNotifyChange(Reload);
        adapter.RegisterGetItemView(_ => null);

        if (isFirst)
            Reload();
    }

    public void ScrollToItem(int index) => Rows.GoTo(index);

    public int GetNumberOfCells() => adapter?.GetCount() ?? 0;

    /// <summary>Called each frame: lets the list drift at the speed that is set now.</summary>
    public void OnUpdate()
    {
        float speed = autoScrollUp == Rows.Horizontal ? StepSpeed : -StepSpeed;
        Rows.AutoScroll = adapter != null && isAutoScroll ? autoScrollStep * speed : 0;
    }

    protected override void Tick() => OnUpdate();

    private void Reload() => this.Alive()?.Rows.Show(GetNumberOfCells(), GetCellView);

    public void GetCellView(ListRow cell)
    {
        cell.Object.Name = $"item{cell.Index}";

        // An adapter that was replaced may have had more records.
        if (cell.Index < GetNumberOfCells())
            adapter!.GetView(cell.Index, cell.Object);
    }
}

using Engine;
using KVX;

/// <summary>A list that an adapter can fill.</summary>
public interface IScrollView
{
    void SetAdapter(IAdapter adapter);

    void ScrollToItem(int index);
}

/// <summary>Lets an adapter fill the list or grid of its object.</summary>
public abstract class AdapterView : Component, IScrollView
{
    private IAdapter? adapter;

    /// <summary>
    /// Keeps the place also when the number of records changes: for lists from which the player takes one record after another.
    /// </summary>
    public bool KeepsPlace { get; set; }

    protected RowsView Rows => Get<RowsView>() ?? throw new InvalidOperationException($"\"{Object.FullPath}\" is no list");

    public virtual void SetAdapter(IAdapter adapter)
    {
        this.adapter = adapter;
        adapter.RegisterNotifyChange(Refresh);
        adapter.RegisterItemNotifyChange(Rows.RefreshRow);
        adapter.RegisterGetItemView(index => Rows.RowAt(index)?.Object);
        Show();
    }

    public void ScrollToItem(int index) => Rows.GoTo(index);

    /// <summary>Fills the rows in sight anew. As a rule, another number of records begins at the start again.</summary>
    private void Refresh()
    {
        if (IsDestroyed || adapter == null)
            return;

        if (KeepsPlace || adapter.GetCount() == Rows.Count)
            Rows.Refresh(adapter.GetCount());
        else
            Show();
    }

    private void Show() => Rows.Show(adapter!.GetCount(), row => adapter.GetView(row.Index, row.Object));
}

public sealed class SimpleListView : AdapterView;

public sealed class SimpleGridView : AdapterView
{
    [NotASetting]
    public bool enableScroll { get => Rows.Draggable; set => Rows.Draggable = value; }
}

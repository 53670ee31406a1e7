using Engine;

namespace KVX;

/// <summary>
/// The records of a list and how one of them fills a row. An adapter serves one list at a time: the one bound last.
/// </summary>
public abstract class Adapter<T> : Notifier, IAdapter
{
    private Action? refresh;
    private Action<int>? refreshItem;
    private Func<int, SceneObject?>? findItem;

    public List<T>? dataList { get; set; }

    /// <summary>The screen that owns the list.</summary>
    public Component? context { get; set; }

    public virtual int GetCount() => dataList?.Count ?? 0;

    public virtual void RegisterNotifyChange(Action callback) => refresh = callback;

    public virtual void RegisterItemNotifyChange(Action<int> callback) => refreshItem = callback;

    public virtual void RegisterGetItemView(Func<int, SceneObject?> callback) => findItem = callback;

    /// <summary>Fills a row from a record. The row may have shown another one before, so set all that depends on the record.</summary>
    public abstract SceneObject GetView(int position, SceneObject itemView);

    public virtual void OnDataChanged() { }

    /// <summary>The owning screen closes: the moment to stop timers.</summary>
    public virtual void OnDestroy() { }

    /// <summary>The row that shows a record now, or null.</summary>
    public SceneObject? GetItemView(int position) => findItem?.Invoke(position);

    public void NotifyDataChanged()
    {
        OnDataChanged();
        refresh?.Invoke();
    }

    public void NotifyDataChanged(int index)
    {
        OnDataChanged();
        refreshItem?.Invoke(index);
    }
}

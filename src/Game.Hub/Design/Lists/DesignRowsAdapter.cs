using Engine;
using Gloabal;
using KVX;

namespace Dialog3D;

public interface IDesignRows
{
    void NotifyDataChanged(int index);
}

/// <summary>What slot lists and catalogues share: finding an item, tapping it for a guide, and listening to its parts.</summary>
public abstract partial class DesignRowsAdapter<T> : Adapter<T>, IDesignRows where T : DesignedOwnedInfo
{
    protected const float NotOwnedAlpha = 0.5f;

    protected readonly UIContext DesignUIContext;

    protected DesignRowsAdapter(UIContext form, List<T> list)
    {
        context = form;
        DesignUIContext = form;
        dataList = list;
    }

    public int GetPositionById(string id) => dataList!.FindIndex(item => item.id == id);

    /// <summary>The position that a guide means, which sends a position or an id.</summary>
    public int GetPosition(object? positionOrId) => positionOrId is string id ? GetPositionById(id) : positionOrId as int? ?? -1;

    public virtual void ClickItem(int position) => ItemDetial(position);

    public void ClickItem(string id) => ClickItem(GetPositionById(id));

    public virtual void UseItem(int position) { }

    public void UseItem(string id) => UseItem(GetPositionById(id));

    public void ItemDetial(int position)
    {
        if (ItemAt(position) is { } item)
            OnClickDetail(item);
    }

    public void ItemDetial(string id) => ItemDetial(GetPositionById(id));

    /// <summary>The item at a position; null for an empty slot and beyond the list.</summary>
    public T? ItemAt(int position) => dataList!.ElementAtOrDefault(position) is { id.Length: > 0 } item ? item : null;

    public virtual void OnCancelNew(T item) { }

    protected abstract void OnClickDetail(T item);

    protected abstract string NameOf(T item);

    /// <summary>Changes the item of an id and returns its position, or -1.</summary>
    protected int Change(string id, Action<T> change)
    {
        int position = GetPositionById(id);
        if (position >= 0)
            change(dataList![position]);

        return position;
    }

    protected void Open(string dialog, object? body = null) => SendInstanceCommand<ShowDialogCommand>(dialog, body);

    protected static THolder GetViewHolder<THolder>(SceneObject itemView) where THolder : Component, new() => itemView.Holder<THolder>();

    protected static void AddClickListener(Button? button, Action action, string sound = "") =>
        SelfFunction.AddClickListener(button, action, sound);

    protected void AddPressDownListener_Aniway(SceneObject? target, Action action)
    {
        if (target != null)
            DesignUIContext.AttachPressDownListener_Aniway(target, action);
    }

    protected void AddPressUpListener(SceneObject? target, Action<bool> action)
    {
        if (target != null)
            DesignUIContext.AttachPressUpListener(target, action);
    }
}

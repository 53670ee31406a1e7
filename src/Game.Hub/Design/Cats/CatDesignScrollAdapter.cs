using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>The cats that work or could work in a shop.</summary>
public sealed partial class CatDesignScrollAdapter(UIContext form, List<DesignOutput> list, SceneObject? shakeMaskArea)
    : DesignScrollAdapter(form, list, shakeMaskArea)
{
    public int SetName(string catId, string name) => Change(catId, cat => cat.name = name);

    protected override void SetContentPanel(DesignViewHolder holder, int position)
    {
        base.SetContentPanel(holder, position);
        holder.Object.Name = CatRows.ViewName(holder.data.id, position);
        if (!holder.data.isUsed)
            holder.icon.Picture = CatRows.WholeFigure(holder.data.id);
    }

    protected override void SetEmptyView(SceneObject emptyPanel, DesignOutput item) => emptyPanel.Find("catExtra")?.ActiveSelf = true;

    protected override void OnClickDetail(DesignOutput item) => CatRows.ShowDetail(item.id);
}

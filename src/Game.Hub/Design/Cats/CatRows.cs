using Davo3VScene;
using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>What both pages of cats need.</summary>
internal static class CatRows
{
    public const string Upgraded = "Notify_CatUpgrade";
    public const string Renamed = "Notify_UpdateCatName";

    public static Picture? WholeFigure(string id) => Rule.LoadGoodsSpriteById(GoodsBigType.Cat, id, "B");

    /// <summary>Guides find a cat's view by this name.</summary>
    public static string ViewName(string id, int position) =>
        id == Davo3V4GuideCommand.Guide_CatId ? Davo3V4GuideCommand.Guide_ListItemName : $"{position}";

    public static void ShowDetail(string id) => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(
        Davo3VScene.Define.UI.CatDetailDialog,
        new CatDetailInputData
        {
            catId = id,
            RefreshReddot = () => Facade.GetInstance().SendNotification(Define.Notify.Design_Reddot_CatDetail, id),
        });
}

/// <summary>The cats that work or could work in a shop.</summary>
public sealed class CatDesignScrollAdapter(UIContext form, List<DesignOutput> list, SceneObject? shakeMaskArea)
    : DesignScrollAdapter(form, list, shakeMaskArea)
{
    [PublicAPI]
    public int GetIndex(string catId) => GetPositionById(catId);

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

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

using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

/// <summary>Fills the book: what is new comes first, then all else that was found, then the shadows of what is missing.</summary>
public sealed class CollectionDisplayTool(SceneObject pPanelView, Text number) : Review.ScrollPageViewTool(pPanelView)
{
    private const int PAGE_ITEM_NUM = 15;

    public static void ShowCollectionPicture(SceneObject pItemRoot, string pColletionId, bool pHavePicture)
    {
        ShowPicture(pItemRoot, "toy", pHavePicture, GameStore.LoadCatCollectionPicture(pColletionId));
        ShowPicture(pItemRoot, "toy_black", !pHavePicture, GameStore.LoadCatCollectionBlackPicture(pColletionId));
    }

    protected override void OnChildStart()
    {
        var items = Instance.CatCollectionsEditData!.datas
            .Select(row => (row.id, Owned: Util.GetListDataById(row.id, Instance.PlayerData!.bag.ownedCollections)))
            .OrderBy(item => item.Owned == null).ThenBy(item => item.Owned?.isNew != true).ToList();
        number.Text = $"{items.Count(item => item.Owned != null)}/{items.Count}";
        var pages = items.Chunk(PAGE_ITEM_NUM).ToList();
        foreach (var page in pages)
        {
            var grid = GenerateScrollItem().Need("ToyGrid");
            foreach (var (id, owned) in page) SetGridItemData(GenerateScrollGridItem(grid), id, owned);
        }
        GenerateIndicators(pages.Count);
    }

    private static void SetGridItemData(SceneObject cell, string id, ClientDefine.Store.CatCollectionOwnedInfo? owned)
    {
        ShowCollectionPicture(cell, id, owned != null);
        var (button, sign) = (cell.Get<Button>()!, cell.Need("icon_new"));
        (button.Interactive, sign.ActiveSelf) = (owned != null, owned?.isNew == true);
        button.AddClickMethod(() =>
        {
            var detail = DialogManager.Instance.ShowPickupCollectionDialog();
            detail.SetData(id);
            detail.ShowGoldCoin = false;
            if (!owned!.isNew) return;
            owned.isNew = sign.ActiveSelf = false;
            Instance.SavePlayerData();
        });
    }
}

/*
 * Lays out the keepsake book in pages of a fixed number of cells. OnChildStart has
 * GenerateCollectionData split the data rows into found and missing, writes the totals, then makes
 * the pages and fills them through SetItemData, which treats both lists as one sequence. A found
 * cell opens a detail dialog and loses its new sign at the first click, but keeps its place; a
 * missing one is disabled.
 */
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

/// <summary>Fills the book: first new keepsakes, then all others that were found, then the shadows of the missing ones.</summary>
public sealed class CollectionDisplayTool(SceneObject pPanelView) : Review.ScrollPageViewTool(pPanelView)
{
    private const int PAGE_ITEM_NUM = 15;

    private readonly List<string> missing = [];
    private List<DisplayItem> found = [];

    /// <summary>The text that shows how many keepsakes there are, and how many were found.</summary>
    public required Text NumberTransform { private get; init; }

    public static void ShowCollectionPicture(SceneObject pItemRoot, string pColletionId, bool pHavePicture)
    {
        ShowPicture(pItemRoot, "toy", pHavePicture, GameStore.LoadCatCollectionPicture(pColletionId));
        ShowPicture(pItemRoot, "toy_black", !pHavePicture, GameStore.LoadCatCollectionBlackPicture(pColletionId));
    }

    /// <summary>Collects the keepsakes to show, and returns the number of pages.</summary>
    public int GenerateCollectionData()
    {
        var rows = Instance.CatCollectionsEditData!.datas;
        found.Clear();
        missing.Clear();

        foreach (var row in rows)
        {
            if (Owned(row.id) is { } owned)
                found.Add(new(owned.isNew, row));
            else
                missing.Add(row.id);
        }

        // The sort is stable, so new ones move to the front and both parts keep the order of the
        // data rows.
        found = [.. found.OrderByDescending(item => item.isNew)];
        // Rounds up: 30 rows give 44 / 15 = 2 pages, 31 rows give 45 / 15 = 3.
        return (rows.Count + PAGE_ITEM_NUM - 1) / PAGE_ITEM_NUM;
    }

    protected override void OnChildStart()
    {
        int pages = GenerateCollectionData();
        NumberTransform.Text = $"{found.Count}/{found.Count + missing.Count}";
        for (int page = 0; page < pages; page++)
            SetItemData(GenerateScrollItem().Need("ToyGrid"), page * PAGE_ITEM_NUM);

        GenerateIndicators(pages);
    }

    private static ClientDefine.Store.CatCollectionOwnedInfo? Owned(string id) =>
        Util.GetListDataById(id, Instance.PlayerData!.bag.ownedCollections);

    private void SetItemData(SceneObject grid, int first)
    {
        foreach (var item in found.Skip(first).Take(PAGE_ITEM_NUM))
            SetGridItemData(GenerateScrollGridItem(grid), item);

        // A negative skip skips nothing. With 20 found and 15 missing, the second page starts at
        // 15: it takes the last 5 found, skips 15 - 20 = -5 and adds 10 missing. The third skips
        // 30 - 20 = 10 and shows the last 5.
        foreach (string id in missing.Skip(first - found.Count).Take(PAGE_ITEM_NUM - grid.Children.Count))
            SetGridItemData(GenerateScrollGridItem(grid), id);
    }

    private static void SetGridItemData(SceneObject cell, DisplayItem shown)
    {
        string id = shown.item.id;
        ShowCollectionPicture(cell, id, pHavePicture: true);
        cell.Need("icon_new").ActiveSelf = shown.isNew;
        cell.Get<Button>().AddClickMethod(() =>
        {
            var detail = DialogManager.Instance.ShowPickupCollectionDialog();
            detail.SetData(id);
            detail.ShowGoldCoin = false;
            // Looked up again at the click, since an earlier click may have cleared the flag; then
            // there is nothing to save.
            if (Owned(id) is not { isNew: true } owned)
                return;

            owned.isNew = cell.Need("icon_new").ActiveSelf = false;
            Instance.SavePlayerData();
        });
    }

    private static void SetGridItemData(SceneObject cell, string missingId)
    {
        ShowCollectionPicture(cell, missingId, pHavePicture: false);
        cell.Get<Button>()!.Interactive = cell.Need("icon_new").ActiveSelf = false;
    }

    /// <summary>A keepsake that was found. <c>isNew</c> until the player has looked at it.</summary>
    public readonly record struct DisplayItem(bool isNew, CatCollectionsProperty item);
}

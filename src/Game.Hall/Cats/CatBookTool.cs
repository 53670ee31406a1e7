/*
 * Fills a paged book with a cell for each cat in CatEditData. The base class splits the list into
 * pages, while the subclasses decide which cats count as known and what a cell shows:
 * CatMenuScrollTool2 goes by owned cats, CatMenuScrollTool by those in appearCats. Both use
 * ShowCatPicture for the picture and the button's state, and LeadToDetails for the click on a
 * known cat.
 */
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The pages of a book of all cats. Cats that the player doesn't know yet are shown with fewer facts.</summary>
public abstract class CatBookTool(SceneObject pPanelView) : ScrollPageViewTool(pPanelView)
{
    private const int PAGE_ITEM_NUM = 9;

    protected abstract int Known { get; }

    protected override void OnChildStart()
    {
        var cats = Instance.CatEditData!.datas;
        // With 20 cats this gives pages of 9, 9 and 2. An empty list gives no pages.
        foreach (var onPage in cats.Chunk(PAGE_ITEM_NUM))
        {
            var page = GenerateScrollItem();
            // Counts the whole book and not the page, so each page says the same, such as 5/20.
            page.Write("Label/Text", $"{Known}/{cats.Count}");
            foreach (var cat in onPage)
                SetGridItemData(GenerateScrollGridItem(page.Need("CatGrid")), cat);
        }
    }

    protected abstract void SetGridItemData(SceneObject cell, CatProperty cat);

    /// <summary>
    /// The two pictures get opposite flags, so a known cat asks for its portrait and an unknown one
    /// for the shadow.
    /// </summary>
    protected static void ShowCatPicture(SceneObject cell, string catId, bool isKnown, Picture? shadow = null)
    {
        ShowPicture(cell, "cat", isKnown, GameStore.LoadCatGroupPicture(catId, isBg: false));
        ShowPicture(cell, "cat_bg", !isKnown, shadow);
        cell.Get<Button>()!.Interactive = isKnown;
    }

    protected static void LeadToDetails(SceneObject cell, string catId, Action? closed = null) => cell.Get<Button>().AddClickMethod(() =>
    {
        var details = DialogManager.Instance.ShowCatInfoDialog();
        details.InitData(catId);
        details.OnDismiss(() => closed?.Invoke());
    });
}

/// <summary>Shows the player's own cats, with their levels.</summary>
public sealed class CatMenuScrollTool2(SceneObject pPanelView) : CatBookTool(pPanelView)
{
    protected override int Known => Instance.PlayerData!.bag.ownedCats.Count;

    protected override void SetGridItemData(SceneObject cell, CatProperty cat)
    {
        var owned = GameRule.Cat.GetOwnedCat(cat.id);
        ShowCatPicture(cell, cat.id, owned != null);
        cell.Need("name").ActiveSelf = cell.Need("progress").ActiveSelf = owned != null;
        if (owned == null)
            return;

        ShowName();
        cell.Need<CatLevelBar>("progress").Show(owned);
        // The name is written again when the details close, as the player may have renamed the cat
        // there.
        LeadToDetails(cell, cat.id, ShowName);

        void ShowName() => cell.Write("name/Text", GameRule.Cat.GetCatName(cat.id));
    }
}

/// <summary>The oldest of these books. It shows the name of every cat that has come to the yard.</summary>
public sealed class CatMenuScrollTool(SceneObject pPanelView) : CatBookTool(pPanelView)
{
    /// <summary>
    /// Counts visits on record, whether or not the player owns the cat.
    /// </summary>
    protected override int Known => Visitors.Count;

    private static List<Store.CatAppearInfo> Visitors => Instance.PlayerCatData!.appearCats;

    protected override void SetGridItemData(SceneObject cell, CatProperty cat)
    {
        bool isKnown = Visitors.Exists(visitor => visitor.id == cat.id);
        ShowCatPicture(cell, cat.id, isKnown, GameStore.LoadCatGroupPicture(cat.id, isBg: true));
        // In spite of its name, this object also holds the text with the cat's name.
        var name = cell.Need("icon_unlock");
        Function.Vantor.ShowInVisualField(name, Function.Vantor.Axis.x, isKnown, useRotation: false);
        Function.Vantor.ShowInVisualField(cell.Need("icon_locked"), Function.Vantor.Axis.x, !isKnown, useRotation: false);
        if (!isKnown)
            return;

        name.Write("Text", GameRule.Cat.GetCatName(cat.id));
        LeadToDetails(cell, cat.id);
    }
}

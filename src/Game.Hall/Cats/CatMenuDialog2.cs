using ClientDefine.Editor;
using Engine;
using KVX;
using Review;

public sealed partial class DialogManager
{
    public CatMenuDialog2 ShowCatMenuDialog2() => _NewPage<CatMenuDialog2>("Prefabs/Yard/CatMenu/CatMenuUI2", DialogVantor.Layer.L_1_Low);
}

namespace Review
{
    /// <summary>The book of all cats that there are.</summary>
    public sealed class CatMenuDialog2 : Zodizi.BaseDialog
    {
        public Button btnClose { get; set; } = null!;

        public Template itemPrefab { get; set; } = null!;

        public Template gridItemPrefab { get; set; } = null!;

        public SceneObject scrollPanel { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Back(btnClose);

        protected override void OnDialogStart()
        {
            var book = new CatMenuScrollTool2(scrollPanel) { LeaveTrans = Object.Need("Leaves") };
            book.SetPrefab(itemPrefab, gridItemPrefab, null);
            book.OnStart();
        }
    }

    /// <summary>The pages of the cats' book. Of a cat that isn't the player's they show only a shadow.</summary>
    public sealed class CatMenuScrollTool2(SceneObject pPanelView) : ScrollPageViewTool(pPanelView)
    {
        private const int PAGE_ITEM_NUM = 9;

        protected override void OnChildStart()
        {
            var saves = ResourceManager.Instance;
            var cats = saves.CatEditData!.datas;
            foreach (var onPage in cats.Chunk(PAGE_ITEM_NUM))
            {
                var page = GenerateScrollItem();
                page.Write("Label/Text", $"{saves.PlayerData!.bag.ownedCats.Count}/{cats.Count}");
                foreach (var cat in onPage) SetGridItemData(GenerateScrollGridItem(page.Need("CatGrid")), cat);
            }
        }

        private static void SetGridItemData(SceneObject cell, CatProperty cat)
        {
            var owned = GameRule.Cat.GetOwnedCat(cat.id);
            ShowPicture(cell, "cat", owned != null, ResourceManager.GameStore.LoadCatGroupPicture(cat.id, false));
            ShowPicture(cell, "cat_bg", owned == null, null);
            cell.Need("name").ActiveSelf = cell.Need("progress").ActiveSelf = cell.Get<Button>()!.Interactive = owned != null;
            if (owned == null) return;
            ShowName();
            cell.Need<CatLevelBar>("progress").Show(owned);
            cell.Get<Button>().AddClickMethod(() =>
            {
                var details = DialogManager.Instance.ShowCatInfoDialog();
                details.InitData(cat.id);
                details.OnDismiss(ShowName);
            });

            void ShowName() => cell.Write("name/Text", GameRule.Cat.GetCatName(cat.id));
        }
    }
}

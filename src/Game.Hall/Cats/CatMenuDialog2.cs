using Engine;
using KVX;
using Review;

namespace Review
{
    /// <summary>The book of all cats.</summary>
    public sealed class CatMenuDialog2 : Zodizi.BaseDialog
    {
        public Button btnClose { get; set; } = null!;

        public Template itemPrefab { get; set; } = null!;

        public Template gridItemPrefab { get; set; } = null!;

        public SceneObject scrollPanel { get; set; } = null!;

        /// <summary>
        /// Whether the book shows the cats that have come to the yard, as it did at first, and not those that the player owns.
        /// </summary>
        public bool showsVisitors { get; set; }

        protected override void OnDialogAwake() => AddClick_Back(btnClose);

        protected override void OnDialogStart()
        {
            CatBookTool book = showsVisitors ? new CatMenuScrollTool(scrollPanel) : new CatMenuScrollTool2(scrollPanel);
            book.LeaveTrans = Object.Need("Leaves");
            book.SetPrefab(itemPrefab, gridItemPrefab, null);
            book.OnStart();
        }
    }
}

public static class CatMenuDialog2Entry
{
    extension(DialogManager dialogs)
    {
        public CatMenuDialog2 ShowCatMenuDialog2() =>
            dialogs._NewPage<CatMenuDialog2>("Prefabs/Yard/CatMenu/CatMenuUI2", DialogVantor.Layer.L_1_Low);
    }
}

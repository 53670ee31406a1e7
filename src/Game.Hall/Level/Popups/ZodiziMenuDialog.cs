/*
 * Fills a list with one row per drink, taken from the edit data and sorted by the level that
 * unlocks it. Each row is written from its drink and from the player's shop level, which decides
 * between the locked and the unlocked look.
 */
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>All drinks with their recipes, in the order in which the shop learns them.</summary>
    public sealed class ZodiziMenuDialog : Zodizi.BaseDialog
    {
        private static ResourceManager Records => ResourceManager.Instance;

        public ListView scrollView { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected override void OnDialogStart()
        {
            // Sorted once into an array, so that a row's index keeps pointing to the same drink.
            ZodiziProperty[] drinks = [.. Records.ZodiziEditData!.datas.OrderBy(drink => drink.level)];
            scrollView.Show(drinks.Length, row => SetItemData(row.Object, drinks[row.Index]));
        }

        private static void SetItemData(SceneObject row, ZodiziProperty drink)
        {
            row.Draw("img", ResourceManager.GameStore.LoadZodiziPicture(drink.material));
            row.Write("name", drink.name);
            row.Write("description", drink.description);
            row.Write("price", $"基础售价：{drink.sellPrice}");
            row.Write("material", "配方：" + string.Join('+', drink.material.Select(NameOfMaterial)));
            // Reaching the level is enough: with shopLevel 3, a drink of level 3 is unlocked and
            // one of level 4 is locked.
            bool isLocked = Records.PlayerData!.shopLevel < drink.level;
            row.Need<Image>("UnlockLevel").Source = isLocked ? "Sprites/ZodiziMenu/lock" : "Sprites/ZodiziMenu/unlock";
            row.Write("UnlockLevel/Text", isLocked ? $"餐厅等级达到{drink.level}" : "可制作");
        }

        /// <summary>
        /// Each character of a recipe is one material: '2' becomes 2, the enum value to look up. A
        /// value without a name shows as "?".
        /// </summary>
        private static string NameOfMaterial(char digit) =>
            ClientDefine.Constant.ZODIZI_MATERIAL_TYPE_NAME.GetValueOrDefault((ZodiziMaterialType)(digit - '0'), "?");
    }
}

public static class ZodiziMenuDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ZodiziMenuDialog ShowZodiziMenuDialog() =>
            dialogs._NewDialog<Review.ZodiziMenuDialog>("Prefabs/Review/ZodiziMenu/ZodiziMenuDialog");
    }
}

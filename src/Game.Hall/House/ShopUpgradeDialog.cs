/*
 * InitData stores the new drinks, and OnDialogStart later turns them into one item each, made from
 * itemPrefab. With no drinks the dialog shows its thanks instead of items. The level shown is read
 * from the player's record, so that must have been raised before the dialog starts.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>Announces the new level of the hall's shop and the drinks that come with it.</summary>
    public sealed class ShopUpgradeDialog : Zodizi.BaseDialog
    {
        private List<ZodiziMenu> drinks = [];

        public Template itemPrefab { get; set; } = null!;

        /// <summary>
        /// Call it before OnDialogStart, which reads the list once. Null counts as no drinks.
        /// </summary>
        public void InitData(List<ZodiziMenu>? newZodizis) => drinks = newZodizis ?? [];

        protected override void OnDialogAwake()
        {
            Log.Info("--ShopUpgradeDialog Awake--");
            AddClick_Close("ok");
        }

        protected override void OnDialogStart()
        {
            AudioManager.Instance.PlaySoundAsync(QVFW.SoundAudio3DEnum.Upgrade_Shop);
            var records = ResourceManager.Instance;
            // The portrait depends on the player's sex: 1 gives portrait 2, any other value gives
            // 1.
            Object.Need<upgrade>("upgrade").Show(records.PlayerData!.shopLevel, portrait: records.UserData!.sex == 1 ? 2 : 1);
            Object.Need("upgrade/sheet/content/thanks").ActiveSelf = drinks.Count == 0;

            // The new drinks are on the menu only once they have been learned there.
            if (drinks.Count > 0)
                Object.Write("upgrade/sheet/content/heading/words", "啦，去“店铺”学新饮品吧");
            foreach (var drink in drinks)
                SetItemData(itemPrefab.Make(Object.Need("Zodizi")), drink);
        }

        private static void SetItemData(SceneObject item, ZodiziMenu drink)
        {
            // A missing picture is only logged; the item still gets its name and its light.
            var picture = ResourceManager.GameStore.LoadZodiziPicture2(drink.id);
            if (picture == null)
                Log.Error("lack of zodizi picture:" + drink.id);

            item.Draw("icon", picture);
            item.Write("name", drink.name);
            AnimLight(item);
        }

        private static void AnimLight(SceneObject item)
        {
            item.Need("Image").Shine(1, 0.7f);
            item.Need("Image1").Shine(1, 0.7f);
        }
    }
}

public static class ShopUpgradeDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ShopUpgradeDialog ShowShopUpgradeDialog() =>
            dialogs._NewDialog<Review.ShopUpgradeDialog>("Prefabs/Yard/ShopUpgrade/ShopUpgradeUI");
    }
}

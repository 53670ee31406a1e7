/*
 * Opens a box in the pet shop: the dialog has GameRule.Cat fill one list, hands that same list on
 * to be saved, and then makes a row for each entry. The saving comes before the rows, so what is
 * shown is what was drawn.
 */
using ClientDefine;
using Engine;

public sealed partial class DialogManager
{
    public Review.OpenBoxDialog ShowPetShopBoxDialog() => _NewDialog<Review.OpenBoxDialog>("Prefabs/PetShop/OpenBoxDialog");
}

namespace Review
{
    /// <summary>The pet shop's box of food. What it holds is drawn and put into the bag as soon as it is shown.</summary>
    public sealed class OpenBoxDialog : Zodizi.BaseDialog
    {
        private const int CatFood = 1;

        public Template boxGoodsItemPrefab { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("Button");

        protected override void OnDialogStart()
        {
            List<Store.PetShopBoxData> content = [];
            GameRule.Cat._CalculateBoxData(content);
            GameRule.Cat._SaveBoxData(content);
            foreach (var entry in content) AddItem(entry.type, entry.code!, entry.count);
        }

        private void AddItem(int type, string code, int count)
        {
            // Type 1 is shown as cat food and any other type as a snack, so a third type would
            // need a case of its own here.
            var (row, ware) = (boxGoodsItemPrefab.Make(Object.Need("GoodsPanel")), type == CatFood ? Ware.CatFood : Ware.Snack);
            row.Need<Image>("img_good").Picture = ware.PictureOf(code);
            row.Need<Text>("txt_count").Text = $"+{count}";
            row.Need<Text>("txt_name").Text = ware.NameOf(code);
        }
    }
}

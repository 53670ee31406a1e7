/*
 * Fills the adoption popup for a cat and gives DialogManager methods that open the pet shop's
 * buying dialogs. Those methods only create a dialog, so the caller has to hand over the goods
 * afterwards through InitData or SetViewData.
 */
using ClientDefine;

namespace Review
{
    /// <summary>Shows a cat, and lets the player adopt it for stars.</summary>
    public sealed partial class BuyCatDialog : BasePetBuyerDialog1
    {
        /// <param name="canBuy">Whether the cat can be adopted, and not just looked at.</param>
        public void InitData(string pCatId, bool canBuy)
        {
            // The inherited buy button reads mData when it is clicked, so the offer has to be set
            // before the player can press it.
            mData = PetShopOffer.Of(pCatId, PetShopGoodsType.cat);
            Object.Need<CatSheet>("Content").Show(pCatId);
            Object.Write("Content/btn_buy/Text", $"{mData.price}");
            Object.Need("Frame_Top").ActiveSelf = canBuy;
            // An owned or locked cat has no buy button. With canBuy false, the purse, the button
            // and both notices are hidden.
            Object.Need("Content/btn_buy").ActiveSelf = canBuy && !mData.IsOwned && !mData.IsLocked;
            Object.Need("Content/btn_ownd").ActiveSelf = canBuy && mData.IsOwned;
            Object.Need("Content/locked").ActiveSelf = canBuy && mData.IsLocked;
            Object.Write("Content/locked/Text", $"第{mData.Day}天起可以领养");
        }
    }
}

public static class BuyDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.BuyCatDialog ShowBuyCatDialog() =>
            dialogs._NewDialog<Review.BuyCatDialog>("Prefabs/PetShop/v2/BuyCatUI", higher: true);

        public Review.BuyConsumeDialog ShowBuyConsumeDialog() =>
            dialogs._NewDialog_TopMode<Review.BuyConsumeDialog>("Prefabs/PetShop/v2/BuyConsumeUI");

        public Review.BuyInstallationDialog ShowBuyInstallationDialog() =>
            dialogs._NewDialog_TopMode<Review.BuyInstallationDialog>("Prefabs/PetShop/v2/BuyInstallationUI");
    }
}

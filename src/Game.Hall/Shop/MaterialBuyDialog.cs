/*
 * Fits the coin purchase of BasePetBuyerDialog to one row of goods: OnDialogAwake wires the
 * buttons, and SetDialogData copies the row into mData and shows it. MaterialItemController opens
 * the dialog and then calls SetDialogData and SetCallBuy, which have to come before the player can
 * buy.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Review
{
    /// <summary>Sells one of the hall's goods.</summary>
    public sealed class MaterialBuyDialog : BasePetBuyerDialog
    {
        private Text numberText => Object.Need<Text>("img_number/number");

        private Text moneyText => Object.Need<Text>("btn_buy/txt_money");

        public void SetDialogData(GoodsProperty pData)
        {
            // Buy in the base class picks the kind of goods by this type. With a type it doesn't
            // list, it would take the coins and hand out nothing.
            mData.type = GoodsType;
            mData.id = pData.id;
            mData.price = pData.price;
            mData.name = pData.name;
            mData.description = pData.description;
            // Comes after the price is set, as the total is worked out from mData. At the starting
            // count of 1 it equals the price.
            ShowCount(numberText, moneyText);
            Object.Write("txt_name", mData.name);
            Object.Write("txt_content", mData.description);
            Object.Draw("img_good", ResourceManager.GameStore.LoadGoodsPropertyPicture(mData.id));
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            Object.Need<Button>("btn_buy").AddClickMethod(OnClickBuy, system: false);
            AddClick_AddNumber("btn_add", numberText, moneyText);
            AddClick_MinusNumber("btn_subtract", numberText, moneyText);
        }
    }
}

public static class MaterialBuyDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.MaterialBuyDialog ShowMaterialBuyDialog() =>
            dialogs._NewDialog<Review.MaterialBuyDialog>("Prefabs/Purchase/BuyMaterialUI", overlay: PopupOverlay.Clear);
    }
}

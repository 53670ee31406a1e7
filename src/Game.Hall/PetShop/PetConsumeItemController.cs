/*
 * Shows a consumable as an item of the shop and supplies the dialog that sells it. A click first
 * compares the player's coins with the price of a single piece: if they fall short, OnBuyResult
 * gets false and no dialog opens.
 */
using Engine;
using KVX;

namespace Review;

/// <summary>Goods of the pet shop that are used up, such as food.</summary>
public sealed class PetConsumeItemController : PetOfferController
{
    public override void SetPicture()
    {
        Part<Image>("consumeImg").Picture = Offer.picture;
        Part<Text>("namePanel/Text").Text = Offer.name;
        Part<Text>("pricePanel/countText").Text = $"{Offer.price}";
    }

    protected override void OnItemClick()
    {
        if (ResourceManager.Instance.PlayerData!.allIncome < Offer.price)
            OnBuyResult(false);
        else
            base.OnItemClick();
    }

    protected override BasePetBuyerDialog1 OpenDialog()
    {
        var dialog = DialogManager.Instance.ShowBuyConsumeDialog();
        dialog.SetViewData(Offer.id, (int)Offer.type);
        return dialog;
    }
}

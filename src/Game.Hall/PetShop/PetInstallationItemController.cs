/*
 * Shows a piece of equipment in its current state and supplies the dialog that sells it.
 * SetPicture works out each panel anew from the offer, so a repeated call brings the item up to
 * date.
 */
using Engine;
using SkiaSharp;

namespace Review;

/// <summary>Equipment in the pet shop, such as a basin or a cat tree. It may still be locked.</summary>
public sealed class PetInstallationItemController : PetOfferController
{
    /// <summary>
    /// Alpha 153 of 255 is 60 percent opacity.
    /// </summary>
    private static readonly SKColor faint = SKColors.White.WithAlpha(153);

    public override void SetPicture()
    {
        var image = Part<Image>("installationImg");
        image.Picture = Offer.picture;
        image.Tint = Offer.IsLocked ? faint : SKColors.White;
        Part<Text>("namePanel/Text").Text = Offer.name;
        ShowPanel("lockImg", Offer.IsLocked);
        // Coins and stars exclude each other here, and an owned item shows neither price.
        ShowPanel("pricePanel", !Offer.IsOwned && !Offer.CostsStars, $"{Offer.price}");
        ShowPanel("starPanel", !Offer.IsOwned && Offer.CostsStars, $"{Offer.price}");
        ShowPanel("ownedPanel", Offer.IsOwned);
    }

    protected override BasePetBuyerDialog1 OpenDialog()
    {
        var dialog = DialogManager.Instance.ShowBuyInstallationDialog();
        dialog.InitData(Offer.id, (int)Offer.type);
        // Has to follow InitData, which sets the offer that ShowForHouse reads and may switch on
        // the panel that it hides.
        if (Object.GetAbove<PetShopDialog1>() is { IsForHouse: true })
            dialog.ShowForHouse();

        return dialog;
    }
}

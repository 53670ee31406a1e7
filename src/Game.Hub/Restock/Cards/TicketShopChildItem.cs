using Engine;
using static Gloabal.ProConst.MessageType;
using static PurchaseScene.ProConst.MessageName;

namespace PurchaseScene;

/// <summary>A ticket that the restocking shop sells.</summary>
public sealed class TicketShopChildItem : TicketCard
{
    private string cardId = "";

    public Image ItemImage { get; set; } = null!;

    public Text NameText { get; set; } = null!;

    public Text PriceText { get; set; } = null!;

    public Image PriceIcon { get; set; } = null!;

    public void SetItemData(ShopTicketInfo offer, int index)
    {
        Show(offer, index, ItemImage, NameText);
        cardId = offer.cardId;
        PriceText.Text = offer.price;
        PriceIcon.Picture = offer.priceTypeImage;
    }

    public override void OnItemSelected() => SendMessage(MESSAGE_Select, MESSAGE_TickeShoptItem, cardId);
}

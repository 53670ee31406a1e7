using Davo3VScene;
using Engine;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The paid gifts: those that each player may buy once, or the limited one that runs now.</summary>
public sealed class RmbGiftUI3 : OfferDialog<RmbGiftUI3Mediator>
{
    public Text title { get; set; } = null!;

    public SceneObject sheet { get; set; } = null!;
}

public sealed class RmbGiftUI3Mediator : OfferMediator<RmbGiftUI3, RmbGiftUI3Mediator>
{
    private const int Wrappings = 5;
    private const float LimitedHeight = 660;

    private ServerShelf shelf = null!;

    protected override string WhyEmpty => shelf.WhyEmpty;

    internal static string PictureOf(GiftServerData gift) => $"Shop/Gift/{Math.Abs(Cell.Number(gift.id) % Wrappings)}";

    protected override void Open(object? data)
    {
        bool isLimited = data is RMBShopType.LimitGift;
        view.title.Text = isLimited ? "限时礼包" : "特惠礼包";
        if (isLimited) view.sheet.Rect!.SetHeight(LimitedHeight);
        shelf = new ServerShelf(isLimited ? RMBShopType.LimitGift : RMBShopType.RmbGift, RefreshIfOpen);
    }

    protected override IEnumerable<Offer> ListOffers() => RMB.ToGiftServerDatas(shelf.Groups).Where(PaidGifts.IsOnSale).Select(gift =>
        new Offer(gift.labelName, PictureOf(gift), gift.rewards)
        {
            Note = gift.limitNum < 0 ? "" : $"还可购买{PaidGifts.CountLeft(gift)}次",
            Tag = gift.shopType == RMBShopType.LimitGift ? TimeTexts.Clock(PaidGifts.SecondsLeft(gift)) : DiscountOf(gift),
        }.SoldAs(PaidGifts.ItemOf(gift)));

    private string DiscountOf(GiftServerData gift) =>
        shelf.Groups.SelectMany(group => group.dataList).First(item => item.id == gift.id).discount;
}

using Davo3VScene;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The gift packs that are sold for money.</summary>
public sealed class RmbGiftUI3Mediator : OfferMediator<RmbGiftUI3, RmbGiftUI3Mediator>
{
    private const int Wrappings = 5;

    /// <summary>The height of the sheet: what surrounds the gifts, each of them, and its limits.</summary>
    private const float Frame = 250, GiftHeight = 244, Lowest = 660, Highest = 1500;

    private ServerShelf shelf = null!;

    protected override string WhyEmpty => shelf.WhyEmpty;

    internal static string PictureOf(GiftServerData gift) => $"Shop/Gift/{Math.Abs(Cell.Number(gift.id) % Wrappings)}";

    protected override void Open(object? data)
    {
        var shop = data is RMBShopType.LimitGift or RMBShopType.Activity ? (RMBShopType)data : RMBShopType.RmbGift;
        view.title.Text = shop switch
        {
            RMBShopType.LimitGift => "限时礼包",
            RMBShopType.Activity => "活动礼包",
            _ => "特惠礼包",
        };
        view.sheet.Rect!.SetHeight(Lowest);
        shelf = new ServerShelf(shop, RefreshIfOpen);
    }

    protected override void Refresh()
    {
        // It doesn't shrink when a gift is sold: what the player looks at would move.
        float needed = Math.Min(Frame + (GiftHeight * ListOffers().Count()), Highest);
        view.sheet.Rect!.SetHeight(MathF.Max(view.sheet.Rect.Height, needed));
        base.Refresh();
    }

    protected override IEnumerable<Offer> ListOffers() => RMB.ToGiftServerDatas(shelf.Groups).Where(PaidGifts.IsOnSale).Select(gift =>
        new Offer(gift.labelName, PictureOf(gift), gift.rewards)
        {
            Note = DailyPacks.IsDaily(gift) ? "每天一份"
                : gift.limitNum < 0 ? ""
                : $"{(shelf.Shop == RMBShopType.Activity ? "今天" : "")}还可购买{PaidGifts.CountLeft(gift)}次",
            Tag = gift.shopType == RMBShopType.LimitGift ? TimeTexts.Clock(PaidGifts.SecondsLeft(gift)) : DiscountOf(gift),
        }.SoldAs(PaidGifts.ItemOf(gift)));

    private string DiscountOf(GiftServerData gift) =>
        shelf.Groups.SelectMany(group => group.dataList).First(item => item.id == gift.id).discount;
}

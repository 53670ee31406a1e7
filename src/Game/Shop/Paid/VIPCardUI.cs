using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>The cards with their daily rewards, and on a second tab the play card with the hourly power.</summary>
public sealed class VIPCardUI : OfferDialog<VIPCardUIMediator>;

public sealed class VIPCardUIMediator : OfferMediator<VIPCardUI, VIPCardUIMediator>
{
    private const RedDot.DesktopPlace Dot = RedDot.DesktopPlace.VIPCard;

    /// <summary>The fund has a dialog of its own, and the play card has replaced the decoration card.</summary>
    private static readonly Dictionary<VipCardType, (GoodsType Goods, string Promise)> Sold = new()
    {
        [VipCardType.month] = (GoodsType.Mouth_Card, "30天里每天可领取："),
        [VipCardType.life] = (GoodsType.Vip_card, "永久每天可领取："),
        [VipCardType.ad] = (GoodsType.AD_card, "永久有效：不用看广告，直接领取广告奖励"),
        [VipCardType.Treasure] = (GoodsType.Treasure_card, "永久有效：店铺声望每升一级，多领一份宝藏"),
    };

    private ServerShelf shelf = null!;

    protected override string WhyEmpty => shelf.WhyEmpty;

    protected override void Open(object? data) => BindTabs(
        data is RMBShopType.SpecialCard ? RMBShopType.SpecialCard : RMBShopType.Card, shop => shelf = new ServerShelf(shop, RefreshIfOpen));

    protected override void Refresh()
    {
        view.Object.FindDeep("tabs")!.Need("Card/reddot").ActiveSelf = RMB.IsShowVIPCardReddot();
        view.Object.FindDeep("tabs")!.Need("SpecialCard/reddot").ActiveSelf = RedDot.HasNew_SpecialCard();
        base.Refresh();
    }

    protected override IEnumerable<Offer> ListOffers() => shelf.Shop == RMBShopType.Card
        ? RMB.GetVIPCardOutput(shelf.Groups).Where(card => Sold.ContainsKey(card.vipType)).Select(CardOffer)
        : [.. RMB.GetSpecialCardOutput(shelf.Groups).Select(PlayCardOffer), Power(new("休息一下", "Icon/bolt", [])
        {
            Note = "每位店长每隔1小时都可领取：",
        }, isVip: false)];

    private static string PictureOf(GoodsType card) => $"Gloabal/Textures/Goods/Goods/{card:D}";

    private static string Bullets(IEnumerable<string> lines) => string.Join('\n', lines.Select(line => "· " + line));

    private Offer CardOffer(RMBShopCardOutput card)
    {
        var (goods, promise) = Sold[card.vipType];
        bool isDaily = card.rewards.Count > 0;
        var offer = new Offer(card.name, PictureOf(goods), isDaily ? card.rewards : [])
        {
            Note = Bullets([.. card.descriptionList, promise]),
            Label = isDaily ? "明天再来" : "已开通",
        };
        if (card.cardState == RMBShopCardStatus.NoVip) return offer.SoldAs(card, () => Announce([], Dot));
        offer = offer with { Tag = card.vipType == VipCardType.month ? $"还剩{card.leftDay}天" : "永久" };
        return isDaily && card.cardState == RMBShopCardStatus.NotReceived
            ? offer.ToCollect(() => Announce(FreeRewards.TakeDaily(card), Dot))
            : offer;
    }

    private Offer PlayCardOffer(RMBShopCardOutput card)
    {
        var offer = new Offer(card.name, PictureOf(GoodsType.SpecialCard_Play), FreeRewards.HourlyPower(true))
        {
            Note = Bullets(card.descriptionList),
        };
        return card.cardState == RMBShopCardStatus.NoVip
            ? offer.SoldAs(card, () => Announce([], Dot))
            : Power(offer with { Tag = "永久" }, isVip: true);
    }

    private Offer Power(Offer offer, bool isVip)
    {
        long wait = ProxyCollection.rmbShopProxy.GetSpecialCardRemainTime_Play(isVip);
        offer = offer with { Goods = FreeRewards.HourlyPower(isVip) };
        return wait < 0
            ? offer.ToCollect(() => Announce(FreeRewards.TakeHourlyPower(isVip), Dot))
            : offer with { Label = TimeTexts.Clock(wait) };
    }
}

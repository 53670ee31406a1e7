using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>The cards that are sold for money, and what the player's own ones give each day.</summary>
public sealed class VIPCardUIMediator : OfferMediator<VIPCardUI, VIPCardUIMediator>
{
    private const RedDot.DesktopPlace Dot = RedDot.DesktopPlace.VIPCard;

    private const string DecorationCard = "Shop/Card/adorn";

    /// <summary>The cards that this dialog sells. The fund's card is missing, as it has a dialog of its own.</summary>
    private static readonly Dictionary<VipCardType, (string Picture, string Promise)> sold = new()
    {
        [VipCardType.month] = (PictureOf(GoodsType.Mouth_Card), "两种券在背包里叫摇奖券和猫爪币\n· 摊位攒8小时收益，有专属头像框\n· 29天里每天可领取："),
        [VipCardType.life] = (PictureOf(GoodsType.Vip_card), "永久每天可领取："),
        [VipCardType.ad] = (PictureOf(GoodsType.AD_card), "永久有效：不用看广告，直接领取广告奖励"),
        [VipCardType.Treasure] = (PictureOf(GoodsType.Treasure_card), "永久有效：店铺声望每升一级，多领一份宝藏"),
        [VipCardType.Adorn] = (DecorationCard, "永久有效：做甜点时，所有拼搭装饰随心用"),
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

    protected override IEnumerable<Offer> ListOffers()
    {
        if (shelf.Shop == RMBShopType.Card)
            return RMB.GetVIPCardOutput(shelf.Groups).Where(card => sold.ContainsKey(card.vipType)).Select(CardOffer);

        var forEverybody = new Offer("休息一下", "Icon/bolt", []) { Note = "每位店长每隔1小时都可领取：" };
        return [.. RMB.GetSpecialCardOutput(shelf.Groups).Select(PlayCardOffer), Power(forEverybody, isVip: false)];
    }

    private static string PictureOf(GoodsType card) => $"Gloabal/Textures/Goods/Goods/{card:D}";

    private static string Bullets(IEnumerable<string> lines) => string.Join('\n', lines.Select(line => "· " + line));

    private Offer CardOffer(RMBShopCardOutput card)
    {
        var (picture, promise) = sold[card.vipType];
        bool isDaily = card.rewards.Count > 0;
        var offer = new Offer(card.name, picture, isDaily ? card.rewards : [])
        {
            Note = Bullets([.. card.descriptionList, promise]),
            Label = isDaily ? "明天再来" : "已开通",
            Tag = card.vipType == VipCardType.Adorn && Gift.HasAllAdorns ? "畅玩卡已含" : "",
        };
        if (card.cardState == RMBShopCardStatus.NoVip)
        {
            var extras = card.goods.FindAll(goods => goods.type != GoodsBigType.Goods);
            return (isDaily ? offer : offer with { Goods = extras }).SoldAs(card, () => Announce([], Dot));
        }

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

    /// <summary>Lets an offer give power, which can be taken again after an hour.</summary>
    private Offer Power(Offer offer, bool isVip)
    {
        long wait = ProxyCollection.rmbShopProxy.GetSpecialCardRemainTime_Play(isVip);
        offer = offer with { Goods = FreeRewards.HourlyPower(isVip) };
        return wait < 0
            ? offer.ToCollect(() => Announce(FreeRewards.TakeHourlyPower(isVip), Dot))
            : offer with { Label = TimeTexts.Clock(wait) };
    }
}

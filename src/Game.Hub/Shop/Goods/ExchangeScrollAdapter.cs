using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>The cards of the exchange shop, and of shops like it that take crystals.</summary>
public sealed class ExchangeScrollAdapter : OfferAdapter
{
    protected override string StampOfBought => "已兑换";

    protected override void Fill(SceneObject content, GoodsViewData goods)
    {
        bool isDish = goods.goodsType == GoodsBigType.FoodMenu;
        (float scale, float y) = (goods.moneyType == MoneyType.Crystal, isDish) switch
        {
            (true, true) => (1, 40),
            (true, false) => (0.9f, 15),
            (false, true) => (1, 47),
            (false, false) => (1, 25),
        };

        var picture = content.Need<Image>("stand/img");
        picture.Picture = goods.imgSprite;
        picture.Object.LocalScale = new(scale);
        picture.Object.Rect!.Offset = new(0, y);
        content.Need<Image>("bg").Picture = Rule.LoadQualityBGSprite($"{Math.Max(1, goods.quality)}");
        content.Need<Image>("quality").ShowQuality(goods.quality);
        content.Need("maxTag").ActiveSelf = goods.maxTag.Length > 0;
        content.Need<Text>("maxTag/Text").Text = goods.maxTag;
    }

    protected override void SavePurchase(GoodsViewData goods) => Exchange.BuyExchangeData(goods.place);

    protected override void Announce(GoodsViewData goods) => SendNotification(Define.Notify.Exchange_Buy, goods, "TypeUI");
}

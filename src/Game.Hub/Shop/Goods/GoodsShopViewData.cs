using Dialog3D;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>What a shop shows at present: its goods, and how they can be redrawn.</summary>
public sealed class GoodsShopViewData
{
    public int shopType;
    public int refreshCoin; // the price of the next redraw
    public MoneyType refreshMoneyType; // none where the shop can't be redrawn by hand
    public Picture? refreshCoinSprite;
    public long time; // of the next daily redraw: seconds from now in the goods shop, Unix seconds in the exchange
    public List<GoodsViewData> goodsList = [];
    public MoneyType moneyType; // what the goods are paid in
    public Picture? ownedCoinSprite;
    public string ownedCoin = "";

    public GoodsShopViewData() { }

    internal GoodsShopViewData(MoneyType money, MoneyType redrawMoney, int redrawPrice)
    {
        moneyType = money;
        ownedCoinSprite = IconOf(money);
        ownedCoin = MoneyCostOutput.ToText(ProxyCollection.bagProxy.GetMoney(money));
        refreshMoneyType = redrawMoney;
        refreshCoinSprite = IconOf(redrawMoney);
        refreshCoin = redrawPrice;
    }

    internal static Picture? IconOf(MoneyType money) =>
        money == MoneyType.None ? null : Rule.LoadGoodsIcon(GoodsBigType.Money, $"{money:D}");
}

public sealed class GoodsShopViewDataProxy : ViewDataProxy<GoodsShopViewData>
{
    public void UpdateGoodsShopViewData(GoodsShopViewData page, string notification) => Show(page, notification);
}

public sealed class ExchangeViewDataProxy : ViewDataProxy<GoodsShopViewData>
{
    public void UpdateGoodsShopViewData(GoodsShopViewData page, string notification) => Show(page, notification);
}

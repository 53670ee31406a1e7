using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Publishes today's page of the shop whose type is the body.</summary>
public sealed class GoodsShopClickTabCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int shopType = (int)notification.Body!;
        QVFW.Log.ShowDebugLog("shoptype：" + shopType, DebugLevel.Info, GetType());
        var shop = GoodsShop.CheckGoodsShopData(shopType);
        Facade.InstanceProxy<GoodsShopPropertyDataProxy>()
            .GetRefreshMoneyByType(shopType, shop.refreshCount, out int redrawMoney, out int redrawPrice, out int money);
        if (!GoodsShop.HasGoodsLeft(shopType))
            redrawMoney = (int)MoneyType.None;

        var page = new GoodsShopViewData((MoneyType)money, (MoneyType)redrawMoney, redrawPrice)
        {
            shopType = shopType,
            time = GoodsShop.GetRefreshTime(),
            goodsList = shop.goodsList.ConvertAll(GoodsViewData.Of),
        };
        Facade.InstanceProxy<GoodsShopViewDataProxy>().UpdateGoodsShopViewData(page, Define.Notify.GoodsShop_ClickTab);
    }
}

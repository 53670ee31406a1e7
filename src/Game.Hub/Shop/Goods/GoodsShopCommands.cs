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

/// <summary>Draws new goods for the shop that is shown: for free when the body says that the day is over, else for its price.</summary>
public sealed class GoodsShopRefreshCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        bool isAuto = (bool)notification.Body!;
        var page = Facade.InstanceProxy<GoodsShopViewDataProxy>().data!;
        if (!isAuto && !ProxyCollection.bagProxy.UpdateMoney(page.refreshMoneyType, -page.refreshCoin))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(page.refreshMoneyType, page.refreshCoin);
            return;
        }

        // On a new day, opening the page below draws the new goods. Drawing them here as well would fill the shop twice.
        if (!isAuto)
            GoodsShop.RefreshGoodsShopData(page.shopType, isAuto);

        SendCommand(Define.Notify.GoodsShop_ClickTab, page.shopType);
    }
}

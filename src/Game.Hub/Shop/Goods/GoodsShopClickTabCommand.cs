using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Publishes today's page of the shop whose type is the body. One that isn't open yet only shows its goods.</summary>
public sealed class GoodsShopClickTabCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int shopType = (int)notification.Body!;
        QVFW.Log.ShowDebugLog("shoptype：" + shopType, DebugLevel.Info, GetType());
        var shop = GoodsShop.CheckGoodsShopData(shopType);
        Facade.InstanceProxy<GoodsShopPropertyDataProxy>()
            .GetRefreshMoneyByType(shopType, shop.refreshCount, out int redrawMoney, out int redrawPrice, out int money);
        if (!GoodsShop.IsOpen(shopType) || !GoodsShop.HasGoodsLeft(shopType))
            redrawMoney = (int)MoneyType.None;

        var page = new GoodsShopViewData((MoneyType)money, (MoneyType)redrawMoney, redrawPrice)
        {
            shopType = shopType,
            time = GoodsShop.GetRefreshTime(),
            goodsList = shop.goodsList.ConvertAll(GoodsViewData.Of),
        };
        page.goodsList.ForEach(goods => goods.whyClosed = WhyClosed(shopType));
        Facade.InstanceProxy<GoodsShopViewDataProxy>().UpdateGoodsShopViewData(page, Define.Notify.GoodsShop_ClickTab);
    }

    private static string WhyClosed(int shopType) => GoodsShop.IsOpen(shopType) ? ""
        : GoodsShop.LevelOf(shopType) is > 0 and var level ? $"{level}级开张"
        : "暂未开放";
}

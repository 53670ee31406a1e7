using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Publishes today's page of the exchange shop.</summary>
public sealed class ExchangeInitCommand : LoggedCommand
{
    private static CatSourceDataProxy CatTable => ProxyCollection.catSourceProxy;
    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;

    protected override void Run(INotification notification)
    {
        var stock = Exchange.CheckExchangeData().goodsList;
        var redrawMoney = Exchange.HasGoodsLeft() ? MoneyType.Diamond : MoneyType.None;
        var page = new GoodsShopViewData(MoneyType.GoldenDriedFish, redrawMoney, ExchangeRefreshCommand.Price)
        {
            time = Exchange.GetRefreshTime(),
            goodsList = stock.ConvertAll(GoodsViewData.Of),
        };
        page.goodsList.ForEach(goods => goods.maxTag = MainProperty(goods));
        Facade.InstanceProxy<ExchangeViewDataProxy>().UpdateGoodsShopViewData(page, Define.Notify.Exchange_InitData);
    }

    private static string MainProperty(GoodsViewData goods) => goods.goodsType switch
    {
        GoodsBigType.Cat when CatTable.GetData(goods.id) is { } cat =>
            CatTable.GetMainProperty(cat),
        GoodsBigType.FoodMenu when FoodTable.GetData(goods.id) is { } dish =>
            FoodTable.GetMainProperty(dish),
        _ => "",
    };
}

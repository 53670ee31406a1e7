using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Buys the cheapest offer of the stall to which the task leads, and comes back the next day when none is affordable.</summary>
public sealed class BuyGoodsStep : TaskStep
{
    private static int OpenStall => ProxyCollection.GetFacade().InstanceProxy<Davo3VScene.GoodsShopViewDataProxy>().data.shopType;

    /// <summary>Buys the cheapest wanted offer at the stall that is open; false when there is none that the purse allows.</summary>
    public static bool Buy(JourneyPlayer player, Predicate<Davo3VScene.OwnedGoodsShopInfo> isWanted)
    {
        var offers = GoodsShop.CheckGoodsShopData(OpenStall).goodsList;
        var offer = offers.FindAll(isWanted).Where(goods => goods is { isBuy: false, isAd: false }).MinBy(goods => goods.price);
        if (offer == null || offer.price > ProxyCollection.bagProxy.GetMoney(offer.moneyType))
            return false;

        player.Wait(1);
        player.Tap(player.ScrollTo("goodsGridView", offers.IndexOf(offer)));
        player.Tap(offer.goodsType == GoodsBigType.Waiter ? "btn_Buy" : "btn_ok", 2);
        return true;
    }

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_BuyInShop;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        if (!Buy(player, _ => true))
        {
            player.ComeBackAfter(TimeSpan.FromDays(1));
            Shopkeeping.Work(player);
        }
    }
}

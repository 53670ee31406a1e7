using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Buys the cheapest offer of the fish stall, and comes back the next day when none is affordable.</summary>
public sealed class BuyGoodsStep : TaskStep
{
    /// <summary>Buys the cheapest wanted offer in the shop that is open; false when there is none that the purse allows.</summary>
    /// <param name="stall">The shop that is open.</param>
    public static bool Buy(JourneyPlayer player, Predicate<Davo3VScene.OwnedGoodsShopInfo> isWanted,
        SellPlaceType stall = SellPlaceType.SmallDriedFishShop)
    {
        var offers = GoodsShop.CheckGoodsShopData((int)stall).goodsList;
        var offer = offers.FindAll(isWanted).Where(goods => goods is { isBuy: false, isAd: false }).MinBy(goods => goods.price);
        if (offer == null || offer.price > ProxyCollection.bagProxy.GetMoney(offer.moneyType)) return false;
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

using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Puts a new piece into the cafe each day, as long as it costs little of what the purse holds.</summary>
public sealed class FurnishHabit : Habit
{
    private const int FirstLevel = 10;

    /// <summary>The purse must hold so many times the price. Gold is saved for the shop's next level.</summary>
    private const int Caution = 5, CautionWithGold = 30;

    public override void Indulge(JourneyPlayer player)
    {
        if (ShopUnlock.Level < FirstLevel || !IsNewDay(player))
            return;

        Shopkeeping.GoTo(player, ShopType.Zodizi);
        var places = MainView.sceneViewHolder.shopTrans!.Need("position/FurnitruePlace").Children;
        player.LookAt(places[0]);
        player.Tap("btn_furniture", 1);
        var spots = places.Where(spot => spot.Find("FurniturePlaceItem/icon") is { Active: true }).ToArray();
        foreach (var spot in spots)
        {
            int place = int.Parse(spot.Name.Split('_')[0]);
            int row = Yard.GetFurnitures(ShopType.Zodizi, place).FindIndex(IsCheap);
            if (row < 0)
                continue;

            player.LookAt(spot);
            player.Tap(spot.Need("FurniturePlaceItem/icon"));
            if (player.TryTap($"item{row}", 1.3))
                player.BuyFurniture(row);

            break;
        }

        player.Settle();
        player.TryTap("btn_back");
    }

    private static bool IsCheap(HousePuttingOutput piece) => piece is { needBuy: true, isFromShop: false, moneyList: [var price] }
        && price.num * (price.type == MoneyType.Gold ? CautionWithGold : Caution) <= ProxyCollection.bagProxy.GetMoney(price.type);
}

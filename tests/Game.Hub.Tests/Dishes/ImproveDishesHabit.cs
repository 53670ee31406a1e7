/*
 * Once on each new day, when the dish upgrade entrance is open, this spends the purse down to a
 * reserve on materials and then feeds them to the developed dish with the lowest level, again and
 * again. Buying comes first because feeding can only use what is already in the bag. Opening and
 * feeding a dish is left to ImproveDishesStep, while the rules on money and on which dish comes
 * next are kept here. The run ends when no dish lies below the shop's level, when its count of
 * dishes is used up, or when the way to the lorries appears.
 */
using Gloabal;
using KVX.Rule;
using PurchaseScene;

namespace Game.Tests.Hub;

/// <summary>
/// Buys materials and feeds them to the plainest drinks, whose guests then pay more. With nothing left, sends the lorries for more.
/// </summary>
public sealed class ImproveDishesHabit : Habit
{
    private const int UsualDishes = 1, GreedyDishes = 6;

    /// <summary>What stays in the purse for tickets, staff, cat food and the cheapest of the cats' clothes.</summary>
    private const long FishKept = 600, DiamondsKept = 100;

    public override void Indulge(JourneyPlayer player)
    {
        if (!ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LevelUpButton_Food) || !IsNewDay(player))
            return;

        BuyMaterials(player);

        // A greedy player, or one whose shop is at the top, gets six passes a day, others one.
        for (int dishes = player.IsGreedy || ShopUnlock.IsAtTop ? GreedyDishes : UsualDishes; dishes > 0; dishes--)
        {
            // Asked afresh on each pass, so levels gained in the last one count: with dishes at 3
            // and 5, the first is fed until it passes the second or materials end, and then the
            // lower one is chosen again.
            var plainest = ProxyCollection.bagProxy.data.ownedFoodMenu.datas
                .Where(dish => dish.isDeveloped && dish.level < ShopUnlock.Level && (ShopUnlock.IsAtTop || IsOfCoffeeShop(dish.id)))
                .MinBy(dish => dish.level);
            if (plainest == null)
                return;

            ImproveDishesStep.OpenUpgrade(player, plainest.id);
            // Feed does the work inside the condition. The level is read again each time, so
            // feeding stops at the shop's level even with materials left.
            while (plainest.level < ShopUnlock.Level && ImproveDishesStep.Feed(player))
            { }

            if (player.TryTap("btn_Cook", 3))
            {
                SendLorries(player);
                return;
            }

            player.Settle();
        }
    }

    private static bool IsOfCoffeeShop(string dish) => ProxyCollection.foodSourceProxy.GetData(dish)!.shopType == ShopType.Zodizi;

    private static void BuyMaterials(JourneyPlayer player)
    {
        player.OpenFromSideBox("btn_goodsShop");
        BuyAll(MoneyType.SmallDriedFish, FishKept);
        if (player.TryTap("tagToggleGroup/Toggle2", 1))
            BuyAll(MoneyType.Diamond, DiamondsKept);

        player.Settle();
        player.CloseSideBox();

        void BuyAll(MoneyType money, long kept)
        {
            // The purse is read anew for each offer, so the loop ends by itself once another
            // purchase would break the reserve.
            while (BuyGoodsStep.Buy(player, IsMaterial))
                player.Uncover();

            // The reserve holds for the tab's own money only; goods priced in another need just be
            // affordable. With 1000 fish, a price of 400 leaves 600 and passes, while 401 is
            // refused.
            bool IsMaterial(Davo3VScene.OwnedGoodsShopInfo goods) =>
                ProxyCollection.bagProxy.GetMoney(goods.moneyType) - goods.price >= (goods.moneyType == money ? kept : 0)
                && (goods.goodsType == GoodsBigType.FoodMaterial || (goods.goodsType == GoodsBigType.UpgradeMaterial
                    && ProxyCollection.updateMaterialSourceProxy.GetData(goods.goodsId)?.type == (int)GoodsSmallType.FoodUpgradeMaterials));
        }
    }

    private static void SendLorries(JourneyPlayer player)
    {
        if (PurchaseInfo.Of(0).unLockState == UnLockState.Lock)
            return;

        // The reserve is checked before each sending, so a purse of exactly 600 sends none.
        while (ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish) > FishKept && SendLorriesStep.Send(player))
        { }
    }
}

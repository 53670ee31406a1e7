/*
 * Spends a JourneyPlayer's money on a new day, once the shop is at its top level. Indulge first
 * sets gold aside in savings, then buys the wished furniture from it, visits the stalls, and plays
 * the queued pleasures while time is left. The savings field ties these together: FulfilWish draws
 * on it, and IsAffordable keeps the stalls from touching it. The pleasures go to places by GoTo or
 * the side box and tap buttons by name, mostly ending when a tap finds nothing or a limit is
 * reached.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using DialogBroadcast = Dialog3D.DialogBroadcast;
using RedirectInfo = Dialog3D.RedirectInfo;
using RedirectionType = Dialog3D.RedirectionType;

namespace Game.Tests.Hub;

/// <summary>
/// What somebody does with the purse once the shop has its last level: saves half of the gold for the furniture that the hub names, buys
/// what the stalls and the exchange have, turns the wheels, and lets buildings, staff and regulars grow. What doesn't fit into an evening
/// comes first on the next one.
/// </summary>
public sealed class SpendingHabit : Habit
{
    private const int StallTabs = 4, MostOfAKind = 6, MostMeals = 30;

    /// <summary>What stays in the purse for cat food, tickets and what else an evening takes.</summary>
    private const long Kept = 200;

    /// <summary>
    /// The order survives from one evening to the next, because Indulge only rotates this queue.
    /// </summary>
    private readonly Queue<Action<JourneyPlayer>> pleasures =
        new([TrainCats, VisitExchange, TurnWheel, HuntTreasure, Build, TrainStaff, GreetRegulars]);

    /// <summary>The gold that is put aside for the next piece of furniture.</summary>
    private long savings;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public override void Indulge(JourneyPlayer player)
    {
        if (!ShopUnlock.IsAtTop || !IsNewDay(player))
            return;

        // Half of the gold not yet saved is added: with 1000 gold and 200 saved, 400 more makes
        // 600. If other spending has pushed the purse below the savings, the difference is
        // negative and they shrink: 100 gold and 300 saved gives 200.
        savings += (Bag.GetMoney(MoneyType.Gold) - savings) / 2;
        FulfilWish(player);
        VisitStalls(player);
        // The count is taken once, so no pleasure comes twice in an evening, and the time is
        // checked before each one.
        for (int left = pleasures.Count; left > 0 && player.HasTimeFor(TimeSpan.FromSeconds(20)); left--)
        {
            // It goes to the back before it is played. If time runs out after TrainCats and
            // VisitExchange, TurnWheel is at the front next time.
            var pleasure = pleasures.Dequeue();
            pleasures.Enqueue(pleasure);
            pleasure(player);
            player.Settle();
        }
    }

    private static void GoTo(JourneyPlayer player, RedirectionType place)
    {
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(place));
        player.Wait(2);
        player.TurnDownOffer();
    }

    private void FulfilWish(JourneyPlayer player)
    {
        // Prices are held against the savings, not the purse, so savings can't fall below zero
        // here. A further wish is looked up after each purchase.
        while (WishBar.FindWish() is { } wish && WishBar.PriceOf(wish).num <= savings && player.TryTap("btn_wish", 2))
        {
            savings -= WishBar.PriceOf(wish).num;
            // BuyFurniture takes a position, which is found by id among the pieces of the same
            // shop and place.
            player.BuyFurniture(Yard.GetFurnitures(wish.shopType, wish.place).FindIndex(piece => piece.id == wish.id));
            player.Settle();
            player.TryTap("btn_back");
        }
    }

    private void VisitStalls(JourneyPlayer player)
    {
        player.OpenFromSideBox("btn_goodsShop");
        for (int tab = 1; tab <= StallTabs; tab++)
        {
            player.TryTap($"tagToggleGroup/Toggle{tab}", 1);
            // Buys until no offer passes IsAffordable, clearing the view after each purchase.
            while (BuyGoodsStep.Buy(player, IsAffordable))
                player.Uncover();
        }

        player.Settle();
        player.CloseSideBox();
    }

    private bool IsAffordable(OwnedGoodsShopInfo offer)
    {
        // Gold keeps the savings back, other money the fixed 200. With 1000 gold and 600 saved, an
        // offer of 400 still passes and one of 401 doesn't.
        long kept = offer.moneyType == MoneyType.Gold ? savings : Kept;
        return !Gift.IsOwned(offer.goodsType, offer.goodsId) && offer.price + kept <= Bag.GetMoney(offer.moneyType);
    }

    private static void VisitExchange(JourneyPlayer player)
    {
        GoTo(player, RedirectionType.DestinyBox);
        if (!player.TryTap("ExchangeButton", 2))
            return;

        for (int bought = 0; bought < MostOfAKind; bought++)
        {
            // The offers are read anew in each round, since a purchase changes what isBuy and the
            // purse say.
            var offers = Exchange.CheckExchangeData().goodsList;
            int row = offers.FindIndex(offer => !offer.isBuy && !Gift.IsOwned(offer.goodsType, offer.goodsId)
                && offer.price <= Bag.GetMoney(offer.moneyType));
            if (row < 0)
                return;

            player.Tap(player.ScrollTo("goodsGridView", row), 1.5);
            // The button goes by either spelling; btn_ok is tried only if neither is there. The
            // round counts in any case, so the loop ends after six.
            if (!player.TryTap("btn_buy", 2) && !player.TryTap("btn_Buy", 2))
                player.TryTap("btn_ok", 2);

            player.Uncover(2);
        }
    }

    private static void TurnWheel(JourneyPlayer player) => Draw(player, RedirectionType.DestinyBox, MoneyType.LotteryTicket);

    private static void HuntTreasure(JourneyPlayer player) => Draw(player, RedirectionType.LukyWheel, MoneyType.CatClawCoin);

    private static void Draw(JourneyPlayer player, RedirectionType lottery, MoneyType money)
    {
        // Five are drawn at a time, so fewer than 5 of the money ends it. The balance is read
        // again before each draw.
        for (int draws = 0; draws < MostOfAKind && Bag.GetMoney(money) >= 5; draws++)
        {
            GoTo(player, lottery);
            if (!player.TryTap("fiveRandomButton", 1))
                return;

            player.TryTap("SkipButton");
            player.Wait(4);
            player.Settle();
        }
    }

    private static void Build(JourneyPlayer player)
    {
        (RedirectionType Place, int Kind)[] buildings =
        [
            (RedirectionType.Yard_Pan_LevelUp, 1), (RedirectionType.Yard_FishPool_LevelUp, 2), (RedirectionType.Yard_FlowerBox_LevelUp, 3),
        ];
        foreach (var (place, kind) in buildings)
        {
            // Skips the way to a building that can't grow.
            if (!CheckDot.IsBuildingCanUpgrade(kind))
                continue;

            GoTo(player, place);
            // The condition does all the work: it asks again after each upgrade and stops when
            // none is possible or the button is gone.
            while (CheckDot.IsBuildingCanUpgrade(kind) && player.TryTap("btn_upgrade", 1.5))
            { }

            player.Settle();
        }
    }

    private static void TrainStaff(JourneyPlayer player)
    {
        player.OpenFromSideBox("btn_waiter");
        foreach (string shop in (string[])["Zodizi", "Cold"])
        {
            player.TryTap($"shopToggleGroup/{shop}", 1);
            // The grid has to be on screen here. Its rows are counted anew for each shop, after
            // the tab is tapped.
            int rows = player.Seen("designGridView")!.Get<RowsView>()!.Shown.Count();
            for (int row = 0; row < rows; row++)
            {
                player.Tap(player.ScrollTo("designGridView", row), 1);
                // Tapping the row has made this clerk the one that the proxy holds, so the read
                // must follow the tap.
                var clerk = Facade.GetInstance().InstanceProxy<WaiterViewDataProxy>().data;
                for (int levels = 0; levels < MostOfAKind && CheckDot.IsWaiterCanUpgrade(clerk.id); levels++)
                {
                    player.TryTap("UpgradeButton", 1);
                    if (!player.TryTap("btn_upstar", 2))
                        break;
                }

                player.Uncover();
            }
        }
    }

    /// <summary>Cooks what the yard has grown, and feeds one cat after the other until the snacks run out.</summary>
    private static void TrainCats(JourneyPlayer player)
    {
        // Both harvests come before cooking, so that their yield can go into the snacks that the
        // cats are fed.
        YardWork.Harvest(player, pond: true);
        YardWork.Harvest(player, pond: false);
        CookSnacksStep.TryCook(player);
        player.Settle();

        GoTo(player, RedirectionType.CatDesign);
        TrainCatStep.OpenFirstCat(player);
        // Each turn moves one cat to the right, so the number of owned cats bounds the round; it
        // ends sooner when no snack is left.
        for (int cats = Bag.data.ownedCat.datas.Count; cats > 0 && Bag.data.ownedSnacks.datas.Exists(snack => snack.count > 0); cats--)
        {
            if (player.TryTap("DevelopButton"))
            {
                player.TryTap("closeButton");
                // A meal is filled by the first button and given by the second. The loop needs no
                // body and stops at 30 meals or when either button can't be tapped.
                for (int meals = 0; meals < MostMeals && player.TryTap("btn_AutoAdd") && player.TryTap("btn_feed", 1); meals++)
                { }

                player.TryTap("SnacksPanel/btn_back");
            }

            if (!player.TryTap("buttonPanel1/RightButton", 1))
                return;
        }
    }

    private static void GreetRegulars(JourneyPlayer player)
    {
        var levels = Facade.GetInstance().InstanceProxy<CustomerLevelSourceDataProxy>();
        GoTo(player, RedirectionType.Customer);
        foreach (var shop in (ShopType[])[ShopType.Zodizi, ShopType.Cold])
        {
            player.TryTap($"ShopToggle/{shop}", 1);
            for (int guests = 0; guests < MostOfAKind; guests++)
            {
                // Levels change with each guest, so the list and its lowest level are worked out
                // again every round. MinBy gives null for an empty list, which ends this shop.
                var known = Design.FilterCustomerList(shop);
                var guest = known.MinBy(one => one.level);
                if (guest == null || guest.level >= ShopUnlock.Level || player.Dialogs.Length == 0)
                    break;

                // The position in the filtered list serves as the row to scroll to.
                player.Tap(player.ScrollTo("ScrollView_TopToBottom", known.IndexOf(guest)), 1);
                var friend = Bag.data.ownedCustomer.GetData(guest.id)!;
                // The price in hearts depends on the friend's present level, so it is looked up
                // again before each tap. No guest is raised above the shop's own level.
                while (friend.level < ShopUnlock.Level && Bag.GetMoney(MoneyType.Heart) >= levels.GetLevelDataById(friend.level).heart
                    && player.TryTap("UpgradeButton", 1))
                { }

                player.Uncover();
            }
        }
    }
}

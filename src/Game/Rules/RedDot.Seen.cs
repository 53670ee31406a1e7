using Gloabal;

namespace KVX.Rule;

/// <summary>
/// Gifts keep their dot until they are taken. What only invites the player, and can be left for weeks, calls once: its dot goes out when
/// they have looked at it, until there is more of it.
/// </summary>
public static partial class RedDot
{
    /// <summary>The player looks at what waits at a place, and decides whether to use it.</summary>
    public static void Look(DesktopPlace place)
    {
        if (CheckReddot(place) || reddotDic[place])
            ProxyCollection.reddotProxy.NoteSeen(place, CountInvitations(place));
    }

    /// <summary>Whether a place has more than the player has left there.</summary>
    private static bool HasNews(DesktopPlace place)
    {
        int waiting = CountInvitations(place);
        int seen = ProxyCollection.reddotProxy.CountSeen(place);
        if (waiting < seen)
            ProxyCollection.reddotProxy.NoteSeen(place, waiting);

        return waiting == 0 || waiting > seen;
    }

    /// <summary>Always 0 for places with gifts.</summary>
    private static int CountInvitations(DesktopPlace place) => place switch
    {
        DesktopPlace.Setting => 1,
        DesktopPlace.FoodDesign => CountRecipes(),
        DesktopPlace.CatToy => CountUnusedToys(),
        DesktopPlace.LuckyWheel => CheckDot.CountWheelDraws(),
        DesktopPlace.CatLuck => CheckDot.CountTreasureDraws(),
        DesktopPlace.Wardrobe => CheckDot.CountFreeClothes(),
        DesktopPlace.LittleGame => CheckDot.CountGamesToTry(),
        DesktopPlace.Purchase => PurchaseScene.PurchaseDataArchiveProxy.Instance.CountSlotsWaiting(),

        // A building can't rise above the shop, so it may have become worth its gold when the shop has grown.
        DesktopPlace.Pan or DesktopPlace.Fishing or DesktopPlace.PlantBox => ShopUnlock.Level,
        _ => 0,
    };

    private static int CountRecipes()
    {
        int count = 0;
        foreach (var dish in Bag.data.ownedFoodMenu.datas)
        {
            if (!dish.isDeveloped && FoodTable.GetData(dish.id) is { } row && Design.IsShopOpen(row.shopType))
                count++;
        }

        return count;
    }

    private static int CountUnusedToys()
    {
        int count = 0;
        foreach (var toy in Bag.data.ownedCatToy.datas)
            count += toy.CountUnused();

        return count;
    }
}

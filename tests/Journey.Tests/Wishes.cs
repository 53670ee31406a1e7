/*
 * Works out from the source tables and the player's bag what is left to buy and how far levels
 * have come. Once gathers prices by currency, for buildings, locked routes and wares, in one
 * dictionary that its local functions fill. Growth puts average levels and counts into a line of
 * text. Both read the shared proxies, so they describe the game that is loaded when they are
 * called.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;
using PurchaseScene;
using Building = Davo3VScene.YardBuilding;

namespace Game.Tests;

/// <summary>What a player can still want, read from tables and bag.</summary>
internal static class Wishes
{
    private const int Buildings = 3;

    private static BagData Bag => ProxyCollection.bagProxy.data;

    /// <summary>What all things would cost together of which one is enough, in the money that the first list of prices names.</summary>
    public static Dictionary<MoneyType, long> Once()
    {
        var left = new Dictionary<MoneyType, long>();
        foreach (int kind in Enumerable.Range(1, Buildings))
        {
            var building = Building.Of(kind);
            // The row of a level holds the price of leaving it: from level 2 to a ShopUnlock.Level
            // of 5, rows 2, 3 and 4 are added. A building already there adds nothing.
            for (int level = building.Level; level < ShopUnlock.Level; level++)
                Add(MoneyType.Gold, building.RowOf(level)!.money);
        }

        for (int route = 0; route < PurchaseScene.Rule.Routes.Count; route++)
        {
            if (PurchaseInfo.Of(route) is { unLockState: UnLockState.Lock } closed)
                Add(MoneyType.Gold, closed.unLockPrice);
        }

        AddWares(GoodsBigType.Furniture, ProxyCollection.furnitureSourceProxy.data.datas.Select(row => (row.id, row.price)));
        AddWares(GoodsBigType.Cat, ProxyCollection.catSourceProxy.data.datas.Select(row => (row.id, row.price)));
        AddWares(GoodsBigType.FoodMenu, ProxyCollection.foodSourceProxy.data.datas.Select(row => (row.id, row.price)));
        AddWares(GoodsBigType.Waiter, ProxyCollection.waiterSourceProxy.data.datas.Select(row => (row.id, row.price)));
        // Toys and clothes whose id is in the bag are dropped here, before AddWares asks
        // Gift.WouldArrive about the rest.
        AddWares(GoodsBigType.CatToy, ProxyCollection.catToySourceProxy.data.datas
            .Where(row => !Bag.ownedCatToy.datas.Exists(toy => toy.id == row.id)).Select(row => (row.id, row.price)));
        AddWares(GoodsBigType.CatCloth, ProxyCollection.catClothSourceProxy.data.datas
            .Where(row => !Bag.ownedCatCloth.datas.Exists(cloth => cloth.id == row.id))
            .Select(row => (row.id, row.price)));
        return left;

        void Add(MoneyType money, long price) => left[money] = left.GetValueOrDefault(money) + price;

        void AddWares(GoodsBigType kind, IEnumerable<(string Id, string Price)> rows)
        {
            foreach (var (id, price) in rows.Where(row => Gift.WouldArrive(kind, row.Id)))
            {
                // A price of "1,500|2,30" adds 500 of currency 1. If the part before the first bar
                // isn't exactly two fields, as in an empty price, the row adds nothing.
                if (price.Split('|')[0].Split(',') is [var money, var amount])
                    Add((MoneyType)int.Parse(money), long.Parse(amount));
            }
        }
    }

    /// <summary>How far what can grow has come, in percent of all levels.</summary>
    public static string Growth()
    {
        return $"levels: dishes {Share(Bag.ownedFoodMenu.datas.Where(dish => dish.isDeveloped).Select(dish => dish.level))}, "
            + $"staff {Share(Bag.ownedWaiter.datas.Select(clerk => clerk.level))}, "
            + $"cats {Share(Bag.ownedCat.datas.Select(cat => cat.level))}, "
            + $"regulars {Share(Bag.ownedCustomer.datas.Select(guest => guest.level))}; owned: dishes {Bag.ownedFoodMenu.datas.Count}, "
            + $"staff {Bag.ownedWaiter.datas.Count}, cats {Bag.ownedCat.datas.Count}, toys {Bag.ownedCatToy.datas.Count}";

        // An empty list counts as a single 0, since Average would throw on it. Levels 1, 2 and 2
        // give 1.7.
        static string Share(IEnumerable<int> levels) => $"{levels.DefaultIfEmpty().Average():0.0}";
    }
}

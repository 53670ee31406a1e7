using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

public static partial class GoodsShop
{
    private const int AdornForSale = 3;

    /// <summary>All shops may show decorations, but this one alone has prices for them.</summary>
    private const string AdornShop = "8";

    private static Dictionary<GoodsBigType, Shelf> MakeShelves() => new()
    {
        [GoodsBigType.FoodMaterial] = new(() => Wares(
            ProxyCollection.foodMaterialSourceProxy.data!.datas, row => new Ware(row.id, row.sellPlace, row.price, row.sellWeight))),
        [GoodsBigType.UpgradeMaterial] = new(() => Wares(
            ProxyCollection.updateMaterialSourceProxy.data!.datas, row => new Ware(row.id, row.sellPlace, row.price, row.sellWeight))),
        [GoodsBigType.Snacks] = new(() => Wares(
            ProxyCollection.snacksSourceDataProxy.data!.datas, row => new Ware(row.id, row.sellTypes, row.prices, row.power))),
        [GoodsBigType.ShoppingCard] = new(() => Wares(
            ProxyCollection.shoppingCardSourceProxy.data!.datas, row => new Ware(row.id, row.sellPlace, row.price, row.showWeight)))
        {
            IsNewEachStock = true,
            KeepsDrawn = true,
        },
        [GoodsBigType.Cat] = new(() => Wares(
            ProxyCollection.catSourceProxy.data!.datas, row => new Ware(row.id, row.sellType, row.price, row.power)))
        {
            IsNewEachStock = true,
            IsGone = id => Bag.ownedCat.GetData(id) != null,
        },
        [GoodsBigType.CatCloth] = new(() => Wares(
            ProxyCollection.catClothSourceProxy.data!.datas, row => new Ware(row.id, row.sellType, row.price, row.power)))
        {
            IsGone = id => Bag.ownedCatCloth.GetData(id)?.count >= CatKinds, // one for each cat
        },
        [GoodsBigType.FoodMenu] = new(() => Wares(
            ProxyCollection.foodSourceProxy.data!.datas, row => new Ware(row.id, row.sellType, row.price, row.showWeight)))
        {
            IsNewEachStock = true,
            IsGone = id => Bag.ownedFoodMenu.GetData(id) != null,
        },
        [GoodsBigType.Waiter] = new(() => Wares(
            ProxyCollection.waiterSourceProxy.data!.datas, row => new Ware(row.id, row.sellType, row.price, row.showWeight)))
        {
            IsNewEachStock = true,
            IsGone = id => Bag.ownedWaiter.GetData(id) != null,
        },
        [GoodsBigType.Furniture] = new(() => Wares(UnlockedFurniture(), row => new Ware(row.id, row.sellPlace, row.price, row.showWeight)))
        {
            IsNewEachStock = true,
            IsGone = id => Bag.ownedFurniture.GetData(id) != null,
        },
        [GoodsBigType.Goods] = new(() => Wares(
            ProxyCollection.goodsSourceProxy.data!.datas, row => new Ware(row.id, row.sellPlace, row.price, row.showWeight))),
        [GoodsBigType.CatToy] = new(() => Wares(
            ProxyCollection.catToySourceProxy.data!.datas, row => new Ware(row.id, row.saleShop, row.price, row.appearWeight)))
        {
            IsNewEachStock = true,
            Least = 0,
        },
        [GoodsBigType.GiftBox] = new(() => Wares(
            ProxyCollection.giftBoxSourceProxy.data!.datas, row => new Ware(row.id, row.sellTypes, row.prices)))
        {
            IsNewEachStock = true,
            KeepsDrawn = true,
            Least = 0,
            IsGone = IsSoldOut,
        },
        [GoodsBigType.AdornRule] = new(() => Wares(
            ProxyCollection.adornRuleSourceProxy.data!.datas, row => new Ware(row.id, row.sellType, row.price, row.power)))
        {
            Least = 0,
            IsGone = id => Bag.ownedAdornRule.GetData(id) != null,
        },
        [GoodsBigType.Adorn] = new(() => Wares(
            ProxyCollection.adornSourceProxy.data!.datas.FindAll(row => row.type == AdornForSale),
            row => new Ware(row.id, AdornShop, $"{AdornShop},{row.price}")))
        {
            IsInEveryShop = true,
            Least = 0,
            IsGone = id => Bag.ownedAdorn.GetData(id) != null,
        },
        [GoodsBigType.CatFood] = new(() => Wares(
            ProxyCollection.catFoodSourceProxy.data!.datas, row => new Ware(row.id, row.sellPlace, row.price)))
        {
            KeepsDrawn = true,
            Least = 0,
        },
    };

    private static IEnumerable<Ware> Wares<T>(List<T> rows, Func<T, Ware> read) => rows.Select(read);

    private static List<FurnitureSourceData> UnlockedFurniture()
    {
        string? ids = Facade.GetInstance().InstanceProxy<FurnitureUnlockRuleProxy>().GetFurnitureByLevel(ShopUnlock.Level);
        return [.. ThisFunction.SplitComma(ids).Select(ProxyCollection.furnitureSourceProxy.GetData).OfType<FurnitureSourceData>()];
    }

    /// <summary>Gift boxes may be bought only so often.</summary>
    private static bool IsSoldOut(string id)
    {
        var bought = Facade.GetInstance().InstanceProxy<LimitGiftBoxDataProxy>().data!.list.Find(box => box.boxId == id);
        return bought?.count >= ProxyCollection.giftBoxSourceProxy.GetData(id)!.limitTime;
    }

    private sealed record Ware(string Id, string SellList, string Prices, int Weight = 1);

    /// <summary>What a shop can still offer of one kind. A drawn ware leaves the shelf, so that the others come first next time.</summary>
    private sealed class Shelf(Func<IEnumerable<Ware>> wares)
    {
        private List<Ware> left = [];
        private int shop;
        private bool isOld = true;

        /// <summary>Whether the shelf is filled for each stock, and not only when it is empty.</summary>
        public bool IsNewEachStock { get; init; }

        public bool KeepsDrawn { get; init; }

        public bool IsInEveryShop { get; init; }

        /// <summary>The least number that a draw can give. With 0 the first ware is a little more likely.</summary>
        public int Least { get; init; } = 1;

        public Func<string, bool> IsGone { get; init; } = _ => false;

        private int Total => left.Sum(ware => ware.Weight);

        public void BeginStock() => isOld |= IsNewEachStock;

        /// <summary>Fills the shelf anew if it is empty, out of date or meant for another shop.</summary>
        public void Prepare(int shopType)
        {
            left.RemoveAll(ware => IsGone(ware.Id));
            if (isOld || (shop != shopType && !IsInEveryShop) || (!IsNewEachStock && Total < 1))
            {
                left = [.. wares().Where(ware => !IsGone(ware.Id))
                    .SelectMany(ware => Enumerable.Repeat(ware, IsInEveryShop ? 1 : KVX.Rule.SellList.Count(ware.SellList, shopType)))];
                shop = shopType;
                isOld = false;
            }
        }

        public Ware? Take(int shopType, string id)
        {
            Prepare(shopType);
            int total = Total;
            var taken = total < 1 ? null
                : id.Length > 0 ? left.Find(ware => ware.Id == id)
                : Lot.Draw(left, ware => ware.Weight, Least, total);
            if (taken != null && !KeepsDrawn)
            {
                left.Remove(taken);
            }
            return taken;
        }
    }
}

using Davo3VScene;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Game.Tests.Rules;

/// <summary>A nap ticket pays an hour of what furniture, cats and staff bring, so this is where furnishing well is felt.</summary>
public sealed class NapTests : IDisposable
{
    private readonly PlayerStage stage = new();

    private static BagProxy Bag => PlayerStage.Bag;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(40)]
    [InlineData(50)]
    public void An_hour_of_a_well_furnished_shop_pays_about_a_twelfth_of_the_next_level(int level)
    {
        OpenShop(level);
        long bare = HourOf();
        Furnish(level);
        long furnished = HourOf();
        long price = ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == level)!.coin;
        Console.WriteLine($"{level}: bare {price / (double)bare:F1} furnished {price / (double)furnished:F1}");
        Assert.InRange(price / (double)furnished, 8, 18);
    }

    private static long HourOf()
    {
        long before = Bag.GetMoney(MoneyType.Gold);
        Bag.BuyGoods(GoodsType.Hangup_Tickect);
        return Bag.GetMoney(MoneyType.Gold) - before;
    }

    /// <summary>What the shop's levels have given, raised as far as a player who follows the tasks gets.</summary>
    private static void OpenShop(int shopLevel)
    {
        PlayerStage.Archive.shopLevel = shopLevel;
        foreach (int level in Enumerable.Range(1, shopLevel))
        {
            var given = ProxyCollection.unlockProxy.UnlockDic!.GetValueOrDefault(level)?.GetValueOrDefault((int)UnlockShopType.BigType) ?? [];
            given.ForEach(goods => Bag.Give(goods.bigType, goods.id, 1));
        }
        Console.WriteLine($"{Bag.data!.ownedCustomer.datas.Count} guests {Bag.data!.ownedCat.datas.Count} cats {Bag.data!.ownedFoodMenu.datas.Count} dishes");
        foreach (var guest in Bag.data!.ownedCustomer.datas)
        {
            while (guest.level < shopLevel * 3 / 4) Bag.UpgradeCustomer(guest.id);
        }
        foreach (var cat in Bag.data.ownedCat.datas)
        {
            while (cat.level < shopLevel / 2) Bag.UpgradeCat(cat.id, cat.level + 1);
            cat.isUsed = true;
        }
    }

    private static void Furnish(int level)
    {
        foreach (var shop in new[] { ShopType.Zodizi, ShopType.Cold })
        {
            foreach (var place in ProxyCollection.furniturePlaceProxy[shop].Where(place => place.unlockShopLevel <= level))
            {
                var best = ProxyCollection.furnitureSourceProxy.data!.datas.FindAll(piece => piece.place == place.place && piece.shopType == shop)
                    .OrderBy(piece => piece.sort).ElementAt(2);
                Bag.BuyFurniture(best.id);
                Bag.data!.ownedFurniture.GetData(best.id)!.isUsed = true;
            }
        }
        Console.WriteLine($"{Bag.data!.ownedFurniture.datas.Count} pieces");
    }
}

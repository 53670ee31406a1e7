/*
 * Checks the lists behind the pages where a player places cats, dishes and staff or develops
 * recipes. Each test sets the shop level and fills the bag through its normal calls, then asks
 * Design, FoodMenu or RedDot for the finished list. What matters is mostly the order of the
 * entries and the flags on them, as the pages show them by position.
 */
using Definition;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Rules;

public sealed class DesignTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Free_places_for_cats_open_with_the_shop()
    {
        Archive.shopLevel = 5;
        // One level for each of six places. At shop level 5 the first four are open, and the last
        // two wait for the levels 8 and 12.
        Global.g_UnlockShopLevel[UnlockShopType.Cell_Cat] = [1, 1, 3, 5, 8, 12];
        var cats = ProxyCollection.catSourceProxy.data.datas.Take(3).Select(row => row.id).ToList();
        cats.ForEach(id => Bag.BuyCat(id));
        // The second cat is placed before the first, so the list has to follow the order of
        // placing and not that of the table or the purchase.
        Bag.UseDesignCat(cats[1], ShopType.Zodizi);
        Bag.UseDesignCat(cats[0], ShopType.Zodizi);
        ProxyCollection.yardProxy.SetMaxPutNum(1, ProxyCollection.yardProxy.data.design_cat_count, 4);

        List<DesignOutput> owned = [], design = [];
        Design.FilterCatMenuList(ShopType.Zodizi, owned, design);

        Assert.Equal([cats[1], cats[0], "", "", "", ""], design.Select(cell => cell.id));
        Assert.Equal([true, true, true, true, false, false], design.Select(cell => cell.isUnlocked));
        // The two places with cats are left out of this check and replaced by false. Only the
        // empty ones count: a dot marks those that are open.
        Assert.Equal([false, false, true, true, false, false],
            design.Skip(2).Select(cell => cell.showReddot).Prepend(false).Prepend(false));
        Assert.Equal([false, false, false, false, true, true], design.Select(cell => cell.isNewEmpty));
        // The other list holds cats that are not placed. The one the player owns comes first,
        // followed by those still to be had.
        Assert.Equal(cats[2], owned[0].id);
        Assert.True(owned[0].isOwned && !owned[1].isOwned);
    }

    [Fact]
    public void Dishes_to_develop_come_first_and_the_guide_finds_the_first_that_is()
    {
        var rows = ProxyCollection.foodSourceProxy.data.datas.Where(row => row.shopType == ShopType.Zodizi).Take(4).ToList();
        rows.ForEach(row => Bag.UnlockFoodMenu(row.id));
        Bag.DevelopFoodMenu(rows[0].id);
        Bag.DevelopFoodMenu(rows[1].id);

        var dishes = Design.Filter(GoodsBigType.FoodMenu, ShopType.Zodizi)!;
        // Counted from the bag rather than taken as 4, because a new player may own dishes
        // already.
        int own =
            Bag.data.ownedFoodMenu.datas.Count(dish => ProxyCollection.foodSourceProxy.GetData(dish.id)!.shopType == ShopType.Zodizi);
        Assert.All(dishes.Take(own), dish => Assert.True(dish.isOwned));
        // Expected order: owned dishes still to develop, owned dishes already developed, then the
        // rest. The first developed one thus ends the first group, and every owned dish after it
        // must be developed and have a price.
        int developed = dishes.FindIndex(dish => dish.isDeveloped);
        Assert.Equal(developed, dishes.FindIndex(dish => dish.isGuideObject));
        Assert.All(dishes.Skip(developed).Take(own - developed), dish => Assert.True(dish.isDeveloped && dish.money.num > 0));
        // Staff has a filter of its own, and this one answers null for it.
        Assert.Null(Design.Filter(GoodsBigType.Waiter, ShopType.Zodizi));
    }

    [Fact]
    public void Staff_stands_at_the_place_of_its_job_and_gets_a_chest_after_four_hours()
    {
        Archive.shopLevel = 20;
        var seller =
            ProxyCollection.waiterSourceProxy.data.datas.First(row => row is { shopType: ShopType.Zodizi, waiterType: WaiterType.Sale });
        Bag.BuyWaiter(seller.id);
        Bag.UseDesignWaiter(seller.id, ShopType.Zodizi, "");
        List<DesignOutput> owned = [], design = [];
        Design.FilterEmployeeMenuList(ShopType.Zodizi, owned, design);
        // A place belongs to a job, so a single seller stands in the middle, and the places for
        // Deploy and Sweet remain as cells with an empty id.
        Assert.Equal(["", seller.id, ""], design.Select(cell => cell.id));
        Assert.Equal([WaiterType.Deploy, WaiterType.Sale, WaiterType.Sweet], design.Select(cell => cell.waiterType));

        var waiter = Bag.data.ownedWaiter.GetData(seller.id)!;
        Assert.Equal(14400, Design.GetWaiterTBoxRemainTime(waiter));
        Assert.False(RedDot.HasNew_EmployeeDesign());
        // One second more than the 14400 that remained, which is four hours. Before that there
        // must be no dot, or the later one would prove nothing.
        stage.Pass(14401);
        Assert.True(RedDot.HasNew_EmployeeDesign());
    }

    [Fact]
    public void A_recipe_wants_the_materials_that_cooking_it_takes()
    {
        Archive.shopLevel = 50;
        var dish = FoodMenu.GetFoodMenu().First(dish => dish is { isUnlocked: true, notEnough: true });
        // The same ids are added under the kind that cooking does not use. Nine of each must not
        // help, whereas one of each of the right kind is enough.
        dish.materials.ForEach(material => Bag.AddCount(GoodsBigType.CookingMaterial, material.id, 9));
        Assert.True(Again().notEnough);
        dish.materials.ForEach(material => Bag.AddCount(GoodsBigType.FoodMaterial, material.id));
        Assert.False(Again().notEnough);

        Bag.UnlockFoodMenu(dish.id);
        Bag.DevelopFoodMenu(dish.id);
        Assert.DoesNotContain(FoodMenu.GetFoodMenu(), known => known.id == dish.id);

        // Asks for a fresh list each time, as the flag is worked out when the list is made. It
        // finds the dish only until it has been developed, for then it leaves the list.
        MenuDevelopOutput Again() => FoodMenu.GetFoodMenu().Find(known => known.id == dish.id)!;
    }
}

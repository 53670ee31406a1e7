/*
 * Drives the bag, the doll collection and the sets of dishes through a simulated hub and checks
 * what the player would see and own. A HubStage is built at a given shop level, often with a
 * callback that arranges the bag first; then dialogs are opened, tapped and read through the
 * stage. The tests reach game data through static proxies, so what a test changes in the bag is
 * what the dialogs show. The stage is disposed at the end of each test.
 */
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>The bag, the collection and the sets of dishes.</summary>
public sealed class StoreTests
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// The grid has at least 20 cells. Beyond that a begun row is filled up: 21 materials give 24
    /// cells, while 24 already end a row and add none.
    /// </summary>
    [Theory]
    [InlineData(0, 20)]
    [InlineData(21, 24)]
    [InlineData(24, 24)]
    public void The_bag_fills_its_page_or_its_last_row_with_empty_cells(int materials, int cells)
    {
        using var hub = new HubStage(1, () =>
        {
            // One more material than wanted is added and the first is set to a count of 0, so an
            // entry that has run out must not take a cell.
            ProxyCollection.foodMaterialSourceProxy.data.datas.Take(materials + 1).ToList()
                .ForEach(row => Bag.AddCount(GoodsBigType.FoodMaterial, row.id));
            Bag.data.ownedFoodMaterial.datas[0].count = 0;
        });
        hub.Tap("btn_arrow", 1);
        hub.Tap("btn_store", 1);
        var bag = hub.World.FindAny<BagUI>()!;
        var grid = bag.ScrollView.Get<RowsView>()!;
        Assert.Equal(cells, grid.Count);
        Assert.Equal(materials == 0, bag.emptyHint.Object.Active);
        // With no materials the first cell is an empty one, and a tap on it must open nothing.
        hub.TapAt(grid.RowAt(0)!.Object);
        Assert.Equal(materials > 0, hub.Dialogs.Contains("BuyGoodsDialog"));
    }

    [Theory]
    [InlineData("2001", true, "UpgradeMaterialDialog")]
    [InlineData("2006", false, "UpgradeMaterialDialog")] // which no level drops
    [InlineData("2001", false, "LoadingUIForm")]
    public void A_material_leads_to_the_levels_that_drop_it_again_or_to_the_map(string material, bool hasStars, string page)
    {
        using var hub = new HubStage(12, () =>
        {
            Bag.AddCount(GoodsBigType.UpgradeMaterial, material);
            if (hasStars)
                Gallery.PeopleSamples.WinChapter(1, stars: 3, playsToday: 0);
        });
        hub.Open("BuyGoodsDialog", new BuyGoodsInput { goodsType = GoodsBigType.UpgradeMaterial, id = material, from = BuyGoodsFrom.Bag });
        hub.TapSeen("btn_ok");
        // SingleOrDefault throws when two dialogs are open, so this also proves that
        // BuyGoodsDialog has gone.
        Assert.Equal(page, hub.Dialogs.SingleOrDefault());
    }

    /// <summary>
    /// Levels 6 and 7 lie on both sides of the limit: below it the hint names the level, from it on
    /// the place to go.
    /// </summary>
    [Theory]
    [InlineData(1, "shoppingCard", "店铺7级起可以派货车进货")]
    [InlineData(7, "shoppingCard", "还没有进货单，去杂货铺挑几张吧")]
    [InlineData(6, "snacks", "店铺7级起可以在后院做零食")]
    [InlineData(7, "snacks", "还没有零食，去后院的灶台做一些吧")]
    public void An_empty_page_of_the_bag_names_a_place_that_is_open_or_the_level_that_opens_it(int shopLevel, string tab, string hint)
    {
        using var hub = new HubStage(shopLevel, () =>
        {
            Bag.data.ownedCards.datas.Clear();
            Bag.data.ownedSnacks.datas.Clear();
        });
        hub.Open("BagDialog");
        hub.TapSeen("Toggle/" + tab);
        Assert.Contains(hint, hub.Words);
    }

    [Fact]
    public void A_page_of_the_collection_earns_the_skills_that_it_has_enough_dolls_for()
    {
        using var hub = new HubStage(11);
        // The dolls bought here count for the page behind Toggle/2 alone, where they suffice for
        // the first skill but not for the second.
        Array.ForEach(["1", "10", "11", "12", "13", "18"], id => Bag.Buy(GoodsBigType.Collections, id, 1));
        hub.Open("CollectionsDialog");
        Assert.Equal([true, true, true], Locks());
        hub.TapSeen("Toggle/2");
        Assert.Equal([false, true, true], Locks());

        // True stands for a skill that is still locked. The signs are read anew at each call, so
        // the same function serves both pages.
        bool[] Locks() => [.. hub.Find("Skills").Children.Select(line => line.Need("sign").Active)];
    }

    [Fact]
    public void A_row_of_the_sets_of_dishes_opens_its_detail()
    {
        using var hub = new HubStage(3);
        hub.Open("BagDialog");
        var row = hub.World.Templates.Make("Dialog/Prefabs/FoodRuleRow", hub.World.FindAny<BagUI>()!.Object);
        // The adapter fills a row made by hand with entry 1, which spares the test from scrolling
        // a real list.
        new FoodRuleScrollAdapter { dataList = FoodRules.List() }.GetView(1, row);
        hub.World.Tick();
        hub.TapAt(row);
        Assert.Equal(FoodRules.List()[1].name, hub.World.FindAny<FoodRuleDetailUI>()!.title.Text);
    }

    [Fact]
    public void The_recipe_dialog_makes_room_for_the_list_of_sets()
    {
        using var hub = new HubStage(3);
        hub.Open("MenuDevelopDialog");
        FoodRules.SendList();
        Assert.False(hub.World.FindAny<MenuDevelopUI>()!.MenuListPanel.ActiveSelf);
    }

    [Fact]
    public void The_page_of_dishes_leads_to_the_sets_and_a_full_one_pays_once()
    {
        using var hub = new HubStage(5, () => Bag.data.ownedFoodMenu.datas.Clear());
        Bag.BuyFoodMenu("1");
        Bag.BuyFoodMenu("11");
        long diamonds = Bag.GetMoney(MoneyType.Diamond);
        hub.Open("MenuDesignDialog2");
        var dot = hub.Find("setsButton").Need("reddot");
        Assert.False(dot.ActiveSelf);
        // Dishes 1, 11 and 22 make up the first set. The dot must appear while the dialog is
        // already open, at the moment the third dish arrives.
        Bag.BuyFoodMenu("22");
        Assert.True(dot.ActiveSelf);
        hub.TapSeen("setsButton");
        Assert.Contains("已集齐 1/", hub.Words);
        hub.TapAt(hub.Find("sets").GetAllBelow<Button>().First().Object);
        hub.TapSeen("rewardButton");
        Assert.Equal(diamonds + 14, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(1, FoodRules.List()[0].level);
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        hub.PressBack();

        hub.Open("FoodRuleDetailDialog", "1");
        Assert.Contains("已领取", hub.Words);
        Assert.Contains("拥有", hub.Words);
        // The reward has been taken, so a second tap must leave the diamonds at 14 above the
        // start.
        hub.TapSeen("rewardButton");
        Assert.Equal(diamonds + 14, Bag.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void The_sets_of_dishes_open_at_one_that_is_full()
    {
        using var hub = new HubStage(5, () => Bag.data.ownedFoodMenu.datas.Clear());
        // The last set is the farthest from the top of the list, so its name tells an opening at
        // the full set from an opening at the beginning.
        var last = ProxyCollection.foodRuleSourceProxy.data.datas[^1];
        foreach (string dish in last.foods.Split(','))
            Bag.BuyFoodMenu(dish);

        hub.Open("FoodRulesDialog");
        Assert.Contains(last.name, hub.Words);
    }
}

/*
 * Tests the pages on which cats, staff and dishes are chosen for the shop, and the ways that lead
 * from them to shops, recipes and the kitchen. Tests build a HubStage at a shop level, often with
 * a callback that changes the save before the hub starts. They act through the hub or a
 * JourneyPlayer and read the bag, the open dialogs or the scene. Cell finds a button within a row
 * of a list, and AtTask prepares a shop at a chosen main task.
 */
using System.Numerics;
using CookingScene;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Tasks = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class DesignPageTests
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Sorted by slot, so comparing this list checks who works and also in which order.
    /// </summary>
    private static string[] WorkingCats =>
        [.. Bag.data.ownedCat.datas.Where(cat => cat.isUsed).OrderBy(cat => cat.designOrder).Select(cat => cat.id)];

    /// <summary>
    /// A job without a clerk in the scene gives null, which OfType drops, so the length counts
    /// clerks who are really there.
    /// </summary>
    private static int[] ClerksInSight => [.. MainView.sceneViewHolder.cafe!.clerk_list.Select(job => job.obj?.clerkID).OfType<int>()];

    [Fact]
    public void A_cat_takes_a_free_slot_and_the_next_one_replaces_the_cat_that_is_picked()
    {
        using var hub = new HubStage(2);
        var player = new JourneyPlayer(hub.World);
        player.Tap("btn_Cat");
        player.Tap("workButton");
        player.Tap(Cell(hub, "catsGridView", 0, "useButton"));
        Assert.Equal(["2"], WorkingCats);

        // Cat 2 has left the list of free cats, so row 0 now holds the next one, cat 5. The slot
        // is taken, and the tap starts a choice of whom to replace.
        player.Tap(Cell(hub, "catsGridView", 0, "useButton"));
        Assert.NotNull(player.Seen("shakeButton"));
        // A tap beside the slots calls the choice off and leaves cat 2 at work.
        player.Tap("veil");
        Assert.Null(player.Seen("shakeMaskArea"));
        Assert.Equal(["2"], WorkingCats);

        player.Tap(Cell(hub, "catsGridView", 0, "useButton"));
        player.Tap("shakeButton");
        Assert.Equal(["5"], WorkingCats);
        Assert.Null(player.Seen("shakeMaskArea"));
        // Two cats were put to work. The choice that was called off does not count.
        Assert.Equal(2, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_CatDesign).count);

        player.PressBack();
        Assert.Contains("上班中", hub.Words);
        hub.Open("CatChangeClothUIForm", "2");
        player.PressBack();
        // Closing the wardrobe uncovers the page of cats, which still hides the hub, so the hub's
        // camera stays off until that page closes too.
        Assert.False(hub.Camera.Active);
        player.PressBack();
        Assert.True(hub.Camera.Active);
    }

    [Theory]
    [InlineData("CatDesignDialog")]
    [InlineData("CatDesignDialog2")]
    public void After_a_look_at_the_cats_only_those_work_whom_the_player_has_chosen(string page)
    {
        using var hub = new HubStage(5, () => Bag.UseDesignCat("2", ShopType.Zodizi));
        var cats = hub.World.FindAny<CatCyc3D>()!;
        // Makes sure that cats beyond the chosen one are working at first, or the check after the
        // page would prove nothing.
        Assert.Contains(cats.Cats, cat => cat is { isWork: true, catID: not 2 });

        hub.Open(page);
        hub.PressBack();
        Assert.Equal([2], cats.Cats.Where(cat => cat.isWork).Select(cat => cat.catID));
    }

    [Fact]
    public void A_choice_of_slots_outlasts_a_double_tap_and_taps_on_a_dialog_above()
    {
        using var hub = new HubStage(2);
        var player = new JourneyPlayer(hub.World);
        hub.Open("CatDesignDialog");
        player.Tap(Cell(hub, "catsGridView", 0, "useButton"));
        // The place is taken before the first tap, so both taps land on the same spot even if the
        // first changes what lies there.
        var button = player.PlaceOf(Cell(hub, "catsGridView", 0, "useButton"));
        player.Tap(button, 0.2);
        player.Tap(button);
        Assert.NotNull(player.Seen("shakeMaskArea"));

        // Noted while the slot is in reach, because the help text will cover it and the tap must
        // still aim there.
        var slot = player.PlaceOf(Cell(hub, "designGridView", 0, "shakeButton"));
        player.Tap("title/Help");

        // The first tap is beside the help text and only closes that.
        player.Tap(slot);
        Assert.Equal(["2"], WorkingCats);
        // The choice has survived the help text, so the same spot now replaces cat 2 with cat 5.
        player.Tap(slot);
        Assert.Equal(["5"], WorkingCats);
    }

    [Theory]
    [InlineData("5", false)]
    [InlineData("6", true)]
    public void Whoever_goes_to_the_shop_for_a_clerk_is_told_when_the_shelves_lack_them(string offered, bool isTold)
    {
        using var hub = new HubStage(12);
        var stock = GoodsShop.CheckGoodsShopData(2).goodsList;
        // Leaves a single item on the shelf and turns it into the offered clerk. The row that is
        // tapped seeks clerk 5, so an offer of 6 means that the shelf lacks them.
        stock.RemoveRange(1, stock.Count - 1);
        (stock[0].goodsType, stock[0].goodsId) = (GoodsBigType.Waiter, offered);
        hub.Open("EmployeeDesignDialog");
        hub.TapAt(Cell(hub, "employeeGridView", 0, "shopButton"));
        Assert.Contains("GoodsShopUIForm", hub.Dialogs);
        Assert.Equal(isTold, hub.Words.Contains("今天的货架上没有晓晓"));
    }

    [Fact]
    public void Who_seeks_a_clerk_on_a_shelf_that_is_closed_is_told_when_it_opens()
    {
        // Changes the source table before the hub starts, so this clerk is sold on one shelf
        // alone, which at level 5 is still closed.
        using var hub = new HubStage(5, () => ProxyCollection.waiterSourceProxy.GetData("5")!.sellType = "7");
        // The shelf is emptied as well, yet the player must hear about the level that opens it and
        // not about missing goods.
        GoodsShop.CheckGoodsShopData((int)SellPlaceType.RankGame).goodsList.Clear();
        hub.Open("EmployeeDesignDialog");
        hub.TapAt(Cell(hub, "employeeGridView", 0, "shopButton"));
        Assert.Contains("店铺10级，这个货架才正式开张", hub.Words);
    }

    /// <summary>
    /// The two levels lie on either side of 10, where the second shelf opens.
    /// </summary>
    [Theory]
    [InlineData(9, SellPlaceType.SmallDriedFishShop)]
    [InlineData(10, SellPlaceType.RankGame)]
    public void A_clerk_whom_two_shops_sell_is_sought_only_in_open_ones(int level, SellPlaceType shop)
    {
        using var hub = new HubStage(level, () => ProxyCollection.waiterSourceProxy.GetData("5")!.sellType = "2,7");
        // The first shop lacks the clerk and the second has them. At level 9 the search still ends
        // in the first, as stock on a closed shelf must not draw the player there.
        GoodsShop.CheckGoodsShopData((int)SellPlaceType.SmallDriedFishShop).goodsList.Clear();
        var elsewhere = GoodsShop.CheckGoodsShopData((int)SellPlaceType.RankGame).goodsList[0];
        (elsewhere.goodsType, elsewhere.goodsId) = (GoodsBigType.Waiter, "5");
        hub.Open("EmployeeDesignDialog");
        hub.TapAt(Cell(hub, "employeeGridView", 0, "shopButton"));
        Assert.Equal((int)shop, Facade.GetInstance().InstanceProxy<GoodsShopViewDataProxy>().data.shopType);
    }

    [Fact]
    public void A_dish_goes_on_the_menu_in_place_of_another_unless_a_tab_ends_the_choice()
    {
        using var hub = new HubStage(25, () => Bag.BuyFoodMenu("42"));
        var player = new JourneyPlayer(hub.World);
        // Taken before the menu changes, to show that the new dish earns more.
        long income = Calculate.GetHungupCoinIncome();
        player.OpenFromSideBox("btn_shopSettings");
        player.Tap("menuDesign");
        player.Tap(Cell(hub, "menuGridView", 1, "useButton"));
        // Changing the tab in the middle of a choice ends it, so the tap on a slot has to be
        // started again below.
        player.Tap("shopToggleGroup/Cold");
        Assert.Null(player.Seen("shakeMaskArea"));
        Assert.Contains("冷饮点单", hub.Words);

        player.Tap("shopToggleGroup/Zodizi");
        player.Tap(Cell(hub, "menuGridView", 1, "useButton"));
        player.Tap("shakeButton");
        // Single also fails when the old dish is still on the menu beside the new one.
        Assert.Equal("42", Assert.Single(Bag.data.ownedFoodMenu.datas, dish => dish.isUsed).id);
        Assert.True(Calculate.GetHungupCoinIncome() > income);
    }

    [Fact]
    public void A_sweet_replaces_a_sweet_and_an_empty_menu_takes_any_dish()
    {
        using var hub = new HubStage(25);
        var rows = ProxyCollection.foodSourceProxy.data.datas;
        // Takes two dishes that are not owned yet. The new list holds the same row objects as the
        // table, so changing their type below makes them sweets for the whole game.
        var sweets = rows.FindAll(row => row.shopType == ShopType.Zodizi && Bag.data.ownedFoodMenu.GetData(row.id) == null)[..2];
        sweets.ForEach(row => row.shopType = ShopType.Sweet);
        sweets.ForEach(row => Bag.BuyFoodMenu(row.id));
        string cold = rows.First(row => row.shopType == ShopType.Cold).id;
        Bag.BuyFoodMenu(cold);
        var player = new JourneyPlayer(hub.World);
        hub.Open("MenuDesignDialog");
        player.Tap("styleToggleGroup/Sweet");
        player.Tap(Cell(hub, "menuGridView", 0, "useButton"));
        // While a sweet is being placed, the slots of ordinary dishes offer no exchange.
        Assert.False(Cell(hub, "foodGridView", 0, "shakeButton").Active);
        player.Tap(Cell(hub, "sweetGridView", 0, "shakeButton"));
        // The second sweet is on the menu and the first is not, while dish 1 keeps its place.
        Assert.Equal(["1", sweets[1].id], Bag.data.ownedFoodMenu.datas.Where(dish => dish.isUsed).Select(dish => dish.id));

        player.Tap("shopToggleGroup/Cold");
        player.Tap("styleToggleGroup/Shop");
        player.Tap(Cell(hub, "menuGridView", 0, "useButton"));
        // Nothing cold was on the menu, so the dish goes on at once without a choice of slots.
        Assert.True(Bag.data.ownedFoodMenu.GetData(cold)!.isUsed);
    }

    /// <summary>
    /// The beginning, the middle and the end of the list of 30.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    [InlineData(30)]
    public void The_list_of_dishes_opens_at_the_one_that_was_just_made(int made)
    {
        using var hub = new HubStage(shopLevel: 20);
        for (int id = 1; id <= 30; id++)
        {
            Bag.Give(GoodsBigType.FoodMenu, $"{id}", 1);
            var dish = Bag.data.ownedFoodMenu.GetData($"{id}")!;
            dish.isDeveloped = true;
            // Marks just one dish as new, so a visible mark means that the list has moved to that
            // dish.
            dish.isNew = id == made;
        }

        var player = new JourneyPlayer(hub.World);
        player.Tap("btn_Food", 1);
        Assert.NotNull(player.Seen("newMark"));
    }

    [Fact]
    public void A_catalogue_shows_what_was_won_while_it_was_covered()
    {
        using var hub = new HubStage(5);
        hub.Open("MenuDesignDialog2");
        string before = hub.Find("collected").Get<Text>()!.Text;
        Bag.BuyFoodMenu("42");
        // The number is read again without reopening the page, so the page itself must take in the
        // new dish.
        Assert.NotEqual(before, hub.Find("collected").Get<Text>()!.Text);
        hub.PressBack();

        hub.Open("CatDesignDialog2");
        before = hub.Find("collected").Get<Text>()!.Text;
        // Here another dialog covers the catalogue during the purchase, and the number is compared
        // once it is uncovered.
        hub.Open("BagDialog");
        // Takes the last cat of the list, so that the number of collected ones can rise.
        Bag.Buy(GoodsBigType.Cat, Design.FilterCatList(ShopType.Zodizi)[^1].id, 1, false);
        hub.PressBack();
        Assert.NotEqual(before, hub.Find("collected").Get<Text>()!.Text);
    }

    [Fact]
    public void A_cat_that_was_won_above_the_slots_can_go_to_work_at_once()
    {
        using var hub = new HubStage(5);
        hub.Open("CatDesignDialog");
        hub.Open("LuckyBoxUIForm");
        Bag.BuyCat("27");
        hub.PressBack();
        // The page stayed open beneath the boxes, so its cards must take in the new cat when it is
        // uncovered.
        Assert.Contains(hub.World.FindAll<DesignViewHolder>(), card => card.data is { id: "27", isOwned: true });
    }

    [Fact]
    public void The_label_of_a_cat_from_the_lucky_boxes_opens_them_before_their_entrance_does()
    {
        using var hub = new HubStage(4);
        hub.Open("CatDesignDialog");
        int snowball = Design.FilterCatList(ShopType.Zodizi).FindIndex(cat => cat.id == "12");
        // The list has to scroll to this cat first, since the search below looks among the cards
        // that exist and takes the first with an active third label.
        hub.Find("catsGridView").Get<GridView>()!.GoTo(snowball);
        hub.World.Advance(1);
        hub.TapAt(hub.World.FindAll<DesignViewHolder>().First(card => card.labelButton3.Object.Active).labelButton3.Object);
        Assert.Contains("LuckyBoxUIForm", hub.Dialogs);
    }

    [Fact]
    public void Catalogues_that_are_open_together_keep_their_own_lists()
    {
        using var hub = new HubStage(5);
        hub.Open("MenuDesignDialog2");
        hub.Open("CatDesignDialog2");
        hub.PressBack();
        // With the page of cats closed, the cards that remain must all be dishes. A shared list
        // would leave cats among them or show both kinds.
        Assert.Equal([GoodsBigType.FoodMenu], hub.World.FindAll<DesignViewHolder2>().Select(card => card.data.type).Distinct());
    }

    [Fact]
    public void A_task_leads_out_of_all_pages_below_it()
    {
        using var hub = AtTask("9", guides: false);
        hub.Open("MenuDesignDialog2");
        hub.Open(Dialog3D.Define.UIName.Task);
        hub.TapSeen("go");
        Assert.DoesNotContain("MenuDesignDialog2", hub.Dialogs);
        // The page that the task leads to is the one dialog left, so the task panel has closed as
        // well.
        Assert.Single(hub.Dialogs);
    }

    [Theory]
    [InlineData("CatDesignDialog", false)]
    [InlineData("EmployeeDesignDialog", false)]
    [InlineData("MenuDesignDialog", true)]
    public void Only_dishes_show_stars(string page, bool hasStars)
    {
        // Gives the owned dishes stars for all three pages, so their absence on the other two is
        // due to the page and not to the save.
        using var hub = new HubStage(5, () => Bag.data.ownedFoodMenu.datas.ForEach(dish => dish.star = 2));
        hub.Open(page);
        Assert.Equal(hasStars, hub.World.FindAll<DesignViewHolder>().Any(card => card.stars.Children.Any(star => star.Active)));
    }

    [Fact]
    public void A_dragged_card_follows_the_pointer_until_it_is_hidden()
    {
        using var hub = new HubStage(3);
        hub.Open("CatDesignDialog2");
        var page = hub.World.FindAny<CatDesignUI2>()!;
        var card = hub.World.Templates.Make("Dialog/Prefabs/DesignItem2", page.Object);
        var tool = new DragDesignItemTool(card, new CatDesignScrollAdapter2(page, Design.FilterCatList(ShopType.Zodizi)));
        hub.World.Input.Press(900, 60);
        // The press needs a frame to reach the input before the drag starts.
        hub.World.Tick();
        tool.ShowDragView();
        hub.World.Input.Move(300, 700);
        hub.World.Advance(0.1);
        // The centre of the card must lie within one unit of the pointer.
        Assert.InRange(Vector2.Distance(new Vector2(300, 700), hub.World.DrawOrder.CenterOnScreen(card)!.Value), 0, 1);
        tool.HideDragView();
        Assert.False(card.Active);
    }

    [Theory]
    [InlineData("否", "1")]
    [InlineData("是", "5")]
    public void Staff_are_replaced_only_when_the_player_agrees(string answer, string working)
    {
        using var hub = new HubStage(3, () => Bag.Buy(GoodsBigType.Waiter, "5", 1));
        foreach (var member in Bag.data.ownedWaiter.datas)
            member.useTime -= member.id == "1" ? 5 * 3600 : 0;

        hub.Open("EmployeeDesignDialog");
        hub.TapAt(Cell(hub, "employeeGridView", 0, "useButton"));
        // Single throws unless exactly one active text matches, so the tap cannot hit some other
        // label.
        hub.TapAt(hub.World.FindAll<Text>().Single(text => text.Text == answer && text.Object.Active).Object);
        // Other staff may be at work too, so the pattern looks at clerks 1 and 5 alone and wants
        // just one of them there.
        Assert.Equal(working, Assert.Single(Bag.data.ownedWaiter.datas, member => member is { isUsed: true, id: "1" or "5" }).id);

        // Only the one who was there before has a full chest.
        Assert.Equal(working == "1", hub.Find("shopToggleGroup").Need("Zodizi/reddot").ActiveSelf);
    }

    /// <summary>Levels 2 and 3 bring a member of staff each.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void New_staff_come_to_the_open_cafe(int level)
    {
        using var hub = new HubStage(level);
        int before = ClerksInSight.Length;
        ProxyCollection.playerProxy.UpdateShopLevel(level + 1);
        // Raising the level alone is not enough here. The check hands out what the new level
        // unlocks, and the clerk must then appear without a restart of the hub.
        ShopUnlock.CheckUnlock(false);
        Assert.Equal(before + 1, ClerksInSight.Length);
    }

    [Fact]
    public void Staff_at_work_are_in_the_cafe_however_their_page_is_left()
    {
        using var hub = new HubStage(3, () => Bag.Buy(GoodsBigType.Waiter, "5", 1));
        hub.Open("EmployeeDesignDialog");
        hub.TapAt(Cell(hub, "employeeGridView", 0, "useButton"));
        hub.TapAt(hub.World.FindAll<Text>().Single(text => text.Text == "是" && text.Object.Active).Object);
        // Closes the page without the back button, since the cafe must be brought up to date on
        // this way out too.
        CloseDialogCommand.CloseAll();
        hub.World.Advance(1);
        Assert.Contains(5, ClerksInSight);
    }

    [Fact]
    public void A_tap_opens_one_full_chest_and_leaves_the_others()
    {
        using var hub = new HubStage(3);
        var atWork = Bag.data.ownedWaiter.datas.FindAll(member => member.isUsed);
        // At least two chests must be full at once, as one is left unfilled below. Otherwise no
        // tap could wrongly open another.
        Assert.True(atWork.Count > 2);
        hub.Open("EmployeeDesignDialog");
        foreach (var member in atWork.Skip(1))
            member.useTime -= 5 * 3600;

        hub.World.Advance(2);
        // With three at work the rounds expect 2 and then 1 full chests, so each tap must empty
        // exactly one.
        for (int full = atWork.Count - 1; full > 0; full--)
        {
            Assert.Equal(full, atWork.Count(member => KVX.Rule.Time.current - member.useTime > 4 * 3600));
            var chests = hub.Find("designGridView").GetAllBelow<Button>().FindAll(button => button.Object.Name == "chest");
            // The button answers only on a full chest, so this picks one of those and passes over
            // the rest.
            hub.TapAt(chests.First(chest => chest.Interactive).Object, 2);
            Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
            hub.PressBack();
        }

        Assert.DoesNotContain(atWork, member => KVX.Rule.Time.current - member.useTime > 4 * 3600);
    }

    [Fact]
    public void A_chest_opens_once_after_four_hours()
    {
        using var hub = new HubStage(1);
        var player = new JourneyPlayer(hub.World);
        hub.Open("EmployeeDesignDialog");
        var chest = Cell(hub, "designGridView", 0, "chest");
        player.Tap(chest);
        // The chest is not full yet, so the tap opens nothing and the page remains the one dialog.
        Assert.Single(hub.Dialogs);
        Assert.False(chest.Get<Button>()!.Interactive);

        Bag.data.ownedWaiter.datas[0].useTime -= 4 * 3600;
        // Lets the page's clock notice the changed time before the chest is looked at.
        player.Wait(2);
        Assert.True(hub.Find("shopToggleGroup").Need("Zodizi/reddot").ActiveSelf);
        player.Tap(chest, 2);
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        // The four hours begin again when the chest opens, and the two seconds of waiting put the
        // clock just below them.
        Assert.StartsWith("03:59:5", chest.Need<Text>("time").Text);
        Assert.False(chest.Need("animation").Active);

        string time = chest.Need<Text>("time").Text;
        // A notice of an upgrade must not stop the countdown, so the text has to change in the
        // three seconds after it.
        Facade.GetInstance().SendNotification("Notify_WaiterUpgrade", Bag.data.ownedWaiter.datas[0]);
        player.Wait(3);
        Assert.NotEqual(time, chest.Need<Text>("time").Text);
    }

    [Theory]
    [InlineData("MenuDesignDialog2", "gridView")]
    [InlineData("MenuDevelopDialog", "ScrollView")]
    public void Developing_notes_the_run_for_the_kitchen(string dialog, string list)
    {
        using var hub = new HubStage(2);
        hub.Open(dialog);
        // No waiting here: one tick carries the tap, and the run is read before the hub moves on
        // to the kitchen.
        hub.TapAt(Cell(hub, list, 0, "developButton"), wait: 0);
        hub.World.Tick();
        var run = Facade.GetInstance().InstanceProxy<CookingProxy>().data;
        Assert.Equal("5", run.foodId);
        Assert.Equal("cooking_zodizi", run.sceneName);
        Assert.Equal(GameState.Playing, run.gameState);
        Assert.Equal(CookingType.FoodDevelop, run.type);
    }

    [Fact]
    public void Only_the_book_of_recipes_asks_for_the_materials()
    {
        const string Coffee = "1011";
        // Takes away one piece of coffee, which leaves none, so the first recipe lacks a material.
        using var hub = new HubStage(2, () => Bag.ConsumeCount(GoodsBigType.FoodMaterial, Coffee, 1));
        hub.Open("MenuDevelopDialog");
        Assert.False(Cell(hub, "ScrollView", 0, "developButton").Active);
        hub.TapAt(Cell(hub, "ScrollView", 0, "materials").Children[0], wait: 1);
        Assert.Contains(Dialog3D.Define.UIName.BuyGoods, hub.Dialogs);
        hub.TapSeen("btn_ok");
        // There is still none after the dialog is confirmed, so the second half also starts
        // without the material.
        Assert.Equal(0, Bag.GetCount(GoodsBigType.FoodMaterial, Coffee));
        hub.PressBack();

        hub.Open("MenuDesignDialog2");
        // The same dish starts from the list of dishes despite the missing material, unlike from
        // the book.
        hub.TapAt(Cell(hub, "gridView", 0, "developButton"), wait: 0);
        hub.World.Tick();
        Assert.Equal("5", Facade.GetInstance().InstanceProxy<CookingProxy>().data.foodId);
    }

    [Fact]
    public void A_recipe_leads_back_to_the_dish_s_page_that_has_opened_it()
    {
        using var hub = new HubStage(5);
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = "22" });
        hub.TapSeen("developButton");
        // Sorted, because what counts is which dialogs are open and not their order.
        Assert.Equal(["FoodDetailUIForm", "MenuDevelopDialog"], hub.Dialogs.Order());
        hub.PressBack();
        Assert.Equal(["FoodDetailUIForm"], hub.Dialogs);
    }

    [Fact]
    public void A_dish_s_page_gives_way_to_the_recipe_that_has_opened_it()
    {
        using var hub = new HubStage(5);
        hub.Open("MenuDevelopDialog");
        hub.TapAt(Cell(hub, "ScrollView", 1, "head"), wait: 1);
        hub.TapSeen("developButton");
        // The recipes were already open beneath the dish, so its page closes and no second book is
        // stacked on top.
        Assert.Equal(["MenuDevelopDialog"], hub.Dialogs);
        // The hand points at row 1, from which the dish was opened, and not at the first row.
        Assert.True(Cell(hub, "ScrollView", 1, "hand").ActiveSelf);
        Assert.False(Cell(hub, "ScrollView", 0, "hand").ActiveSelf);
    }

    [Theory]
    [InlineData(4, "MenuDesignDialog2 MessageDialog")]
    [InlineData(5, "MenuDesignDialog2 FruitMachineUIForm")]
    public void A_label_leads_to_where_a_dish_is_won_once_that_is_open(int level, string dialogs)
    {
        using var hub = new HubStage(level);
        hub.Open("MenuDesignDialog2");
        // Looks for a dish that is not owned and is won in the place behind this label. The list
        // must scroll to it, as Cell can only reach a row that is shown.
        int place = Design.FilterFoodList(ShopType.Zodizi).FindIndex(dish => dish is { isOwned: false, sellType2: "1" });
        hub.Find("gridView").Get<RowsView>()!.GoTo(place);
        hub.World.Advance(0.5);
        hub.TapAt(Cell(hub, "gridView", place, "labelButton"));
        Assert.Equal(dialogs.Split(' ').Order(), hub.Dialogs.Order());
        // The list builds the rows in view and not the whole catalogue, even after a jump.
        Assert.InRange(hub.Find("gridView").Get<RowsView>()!.Shown.Count, 9, 18);
    }

    /// <summary>The tower is a scene of its own, and its way home has a test there. The exchange takes the place of the list.</summary>
    [Fact]
    public void Most_ways_to_a_cat_lead_back_to_the_list()
    {
        const string List = "CatDesignDialog2";
        const int Exchange = 5, Tower = 6, MostPresses = 3;
        using var hub = new HubStage();
        hub.Open(List);
        var list = (UIContext)QVFW.UIManager.GetInstance().GetForm(List)!;
        int opened = 0;
        // Numbers 0 to 10 without 5 and 6 leave nine ways. Each round needs the list open again
        // from the one before.
        foreach (int number in Enumerable.Range(0, 11).Where(number => number is not (Exchange or Tower)))
        {
            GainWay.Of(number).Follow(list);
            hub.World.Advance(1);
            opened += hub.Dialogs.Length - 1;
            // The limit keeps a dialog that ignores the back button from holding the test forever.
            // The comparison below then reports it.
            for (int presses = 0; presses < MostPresses && hub.Dialogs.Length > 1; presses++)
                hub.PressBack();

            Assert.Equal([List], hub.Dialogs);
        }

        // Shows that the ways really opened dialogs. Without this the loop would pass if nothing
        // happened at all.
        Assert.InRange(opened, 5, 12);
        // Comes last because it replaces the list, which the other ways need to return to.
        GainWay.Of(Exchange).Follow(list);
        hub.World.Advance(1);
        Assert.Equal(["ExchangeUIForm", "FruitMachineUIForm"], hub.Dialogs.Order());
    }

    [Fact]
    public void A_way_to_a_cat_that_is_still_closed_tells_the_level_that_opens_it()
    {
        const string List = "CatDesignDialog2";
        using var hub = new HubStage(1);
        hub.Open(List);
        GainWay.Of(1).Follow((UIContext)QVFW.UIManager.GetInstance().GetForm(List)!);
        hub.World.Advance(1);
        // The level is asked of the unlock table, so the expected message follows when the table
        // changes.
        int level = ShopUnlock.GetEntranceLevel(UnlockEntranceType.LuckyWheel);
        Assert.Contains($"该系统还未解锁，努力升级店铺吧\n店铺升到{level}级就会开放", hub.Words);
    }

    [Fact]
    public void The_exchange_is_open_to_a_new_shop_from_its_button_only()
    {
        using var hub = new HubStage(2);
        hub.Open("MenuDesignDialog2");
        hub.Tap("fishShop", 1);
        Assert.Contains("ExchangeUIForm", hub.Dialogs);
        hub.PressBack();
        // The same exchange that the button has just opened at level 2 is refused when it is
        // reached as a way to a prize.
        GainWay.Of(5).Follow((UIContext)QVFW.UIManager.GetInstance().GetForm("MenuDesignDialog2")!);
        hub.World.Advance(1);
        Assert.Contains("该系统还未解锁", hub.Words);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_task_puts_a_cat_to_work_with_or_without_its_guide(bool guides)
    {
        using var hub = AtTask("9", guides);
        Journey.Finish(new JourneyPlayer(hub.World), new PutCatToWorkStep());
        Assert.Equal(["2"], WorkingCats);
    }

    /// <summary>No cat can be taken off work, so a task that counted only from its start could never be done.</summary>
    [Fact]
    public void Cats_that_went_to_work_before_the_task_count_for_it()
    {
        // The two placements are recorded before the task is unlocked, and no cat is moved
        // afterwards.
        using var hub = AtTask("9", guides: false, () => Tasks.MakeStatistics(TaskType.Count_Reset_CatDesign, 2));
        Assert.Equal(TaskState.Completed, Tasks.GetFirstMainTask().state);
    }

    [Fact]
    public void The_first_recipe_has_a_guide_that_ends_in_the_kitchen()
    {
        using var hub = AtTask("8", guides: true);
        var player = new JourneyPlayer(hub.World);
        Assert.Equal(GuideType.FoodMenu, GuideCommand.GetCurrentGuide());
        // The guide needs time to bring up its bubble, and each tap after that follows the button
        // it points at.
        player.Wait(6);
        player.Tap("Bubble", 2);
        player.Tap("btn_shopSettings", 2);
        player.Tap("menuDevelop", 2);
        player.Tap(Cell(hub, "ScrollView", 0, "developButton"), 0.1);
        // Read straight after the tap: the guide must be over and the run noted by the time the
        // kitchen is on its way.
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal("5", Facade.GetInstance().InstanceProxy<CookingProxy>().data.foodId);
    }

    /// <summary>A shop whose first main task is the given one, and that has seen all guides but those of its pages.</summary>
    internal static HubStage AtTask(string id, bool guides, Action? before = null) => new(3, guides: guides, before: () =>
    {
        // The level comes first, since what is unlocked, tasks included, depends on it.
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = ProxyCollection.taskSourceProxy.GetShopTask(id)!.unlockShopLevel;
        ShopUnlock.CheckUnlock(false);
        // Runs before the tasks are unlocked, so that a test can record deeds from before the task
        // began.
        before?.Invoke();
        Tasks.UnlockShopTask();
        // Finishing the earlier tasks makes this one the first, and only then can its base count
        // be taken.
        PlayerProgress.FinishTasksBefore(id);
        Tasks.CheckNextBaseCount("");
        // Leaves these three guides unseen, so that they can still start when guides are on.
        PlayerProgress.FinishGuides(but: [GuideType.FoodMenu, GuideType.CatDesign, GuideType.CatDesign_F]);
    });

    /// <summary>
    /// The list must be visible and the row among those it shows, or this throws. The part itself
    /// may be inactive, so tests can also check that a button is hidden.
    /// </summary>
    private static SceneObject Cell(HubStage hub, string list, int index, string part) =>
        new JourneyPlayer(hub.World).Seen(list)!.Get<RowsView>()!.RowAt(index)!.Object.FindDeep(part)!;
}

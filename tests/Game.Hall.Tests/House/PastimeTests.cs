/*
 * Plays through the pastimes of the house from outside, by taps and redirect messages, and then
 * checks the popups, toasts, room objects and saved bag that result. A test first puts a sample
 * house into the records and loads the scene through Enter or LoadHouse, then changes the records,
 * acts, and lets simulated time pass. Records that the house reads while it loads have to be
 * changed before LoadHouse, while Enter does both steps at once. Player is the living state and
 * Saved is what was stored, so checks on Saved also prove that the game saved.
 */
using ClientDefine;
using Engine;
using Gallery;
using Review;
using ZodiziHouseScene;
using static KVX.ResourceManager;

namespace Game.Tests.Hall;

/// <summary>Fishing, cooking, planting and talking in the house, from the tools that stand in its room.</summary>
public sealed class PastimeTests : PopupStage
{
    /// <summary>
    /// Both paths end in a slash because the name of a thing is appended to them directly; a search
    /// for the room itself has to trim it.
    /// </summary>
    private const string Room = "BG/Background_p/", Drawer = "Canvas/UI/ButtonGroup/ButtonTool/panel/";
    /// <summary>
    /// Vegetables and fish are numbered separately, so an id means something only together with its
    /// list: "3" here is a crop, "1" and "2" are fish.
    /// </summary>
    private const string Pumpkin = "3", Carrot = "4", SilverFish = "1", Loach = "2";

    /// <summary>
    /// Looked up in Records at each use, so it follows the records when a sample house replaces
    /// them; a copy kept from before Enter could be out of date.
    /// </summary>
    private static Store.PlayerCat4 Yard => Records.PlayerCatData4!;

    [Fact]
    public void Each_tool_opens_its_popup()
    {
        // Each popup is dismissed before the next tap, as an open one would lie between the player
        // and the room.
        Enter();
        Tap("rod");
        Shown<FishingDialog>().Dismiss();
        Tap("pan");
        Shown<CookingDialog>().Dismiss();
        Tap("planter0");
        Shown<PlantDialog>().Dismiss();
    }

    [Fact]
    public void Without_bait_or_seeds_the_tools_lead_to_the_shelf_that_has_them()
    {
        Enter();
        // Both stocks are emptied after loading, which works because the tools look into the bag
        // when they are tapped.
        Player.bag.ownedFishFoods.Clear();
        Player.bag.ownedVegetableSeeds.Clear();
        Tap("rod");
        Assert.Contains("面包屑", Words(Shown<PetShopDialog1>().Object));
        Shown<PetShopDialog1>().Dismiss();
        Tap("planter0");
        Assert.Contains("猫草种子", Words(Shown<PetShopDialog1>().Object));
    }

    [Fact]
    public void Who_uses_bait_from_the_bag_sees_the_pond_and_nothing_before_it()
    {
        Enter();
        Player.bag.ownedFishFoods = [new() { id = "1", count = 3 }];
        Open(Popups.ShowBagDialog());
        var cells = Shown<BagDialog>().scrollView;
        // The place of the bait among the bag's items is also its row in the grid, so the test
        // doesn't depend on what else the sample owns. The grid is scrolled to its end and given
        // half a second before the row is asked for.
        int place = BagItem.In(Player.bag).FindIndex(item => item.Kind == BagItemType.Fishfood);
        cells.ScrollToEnd();
        World.Advance(0.5);
        TapOn(cells.RowAt(place)!.Object, 1);
        TapOn(Shown<BagDetailUIDialog>().Object.Need("btn_use"), 2);
        Assert.True(IsShown<FishingDialog>());
        // One dialog in all means that the bag and the detail popup have both gone, and the pond
        // isn't merely lying on top of them.
        Assert.Equal(1, Zodizi.BaseDialog.DialogCount);
    }

    [Fact]
    public void A_double_tap_on_a_task_opens_the_pond_once()
    {
        Enter();
        Open(Popups.ShowTaskDialog());
        // Both messages arrive before any time passes, like two taps in quick succession. The pond
        // has to wait while the task list is still open and come once that is dismissed.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.House_Rod);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.House_Rod);
        World.Advance(0.5);
        Assert.False(IsShown<FishingDialog>());
        Shown<TaskDialog>().Dismiss();
        World.Advance(1);
        Shown<FishingDialog>().Dismiss();
        // A second pond that had been queued would appear in this second, after the first was
        // dismissed.
        World.Advance(1);
        Assert.False(IsShown<FishingDialog>());
    }

    [Fact]
    public void Who_has_just_talked_with_a_cat_hears_when_it_has_more_to_say()
    {
        Enter();
        Player.bag.ownedCatTranslator = "21";
        // Ten minutes ago: 600 of the 3600 seconds between two talks have passed, so the toast
        // must name the remaining 50 minutes.
        Yard.catInteractWordTimestamp = $"{GameRule.Time.current - 600}";
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.House_Talk);
        World.Advance(0.5);
        Assert.Equal("刚刚聊过，再过50分钟又有话说", Words(World.Find("Canvas/UI/ResultToast")!));

        // The only cat minds the shop.
        Yard.catInteractWordTimestamp = "0";
        Player.bag.ownedCats.RemoveAll(cat => cat.id != Player.hungupCat);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.House_Talk);
        World.Advance(0.5);
        Assert.Equal("猫咪正忙着看店，等它回屋再聊吧", Words(World.Find("Canvas/UI/ResultToast")!));
    }

    [Fact]
    public void Taps_beside_the_buttons_of_the_pond_reach_nothing_in_the_house()
    {
        Enter();
        Tap("rod");
        string[] places = ["Canvas/UI", Room.TrimEnd('/')];
        // Collected into a list before the first tap, since the taps may open or close things and
        // change the scene. Hidden buttons and those whose centre is off the screen are left out,
        // as a player couldn't hit them.
        List<Button> ofHouse = [.. places.SelectMany(place => World.Find(place)!.GetAllBelow<Button>(hidden: false))
            .Where(button => World.DrawOrder.CenterOnScreen(button.Object) != null)];
        // Guards the loop below: with an empty list it would tap nothing and the test would pass
        // without proving anything.
        Assert.True(ofHouse.Count > 10);
        foreach (var button in ofHouse)
            TapOn(button.Object, 0.1);

        // A few of them lie below the pond's own buttons.
        Assert.DoesNotContain(World.FindAll<Zodizi.BaseDialog>(), popup => popup is not (FishingDialog or ExplainFishingDialog));
        // Zero is allowed because one of the taps may hit a button of the pond that closes it; two
        // would mean that a tap went through to the rod.
        Assert.InRange(World.FindAll<FishingDialog>().Count, 0, 1);
    }

    [Fact]
    public void The_task_to_bathe_a_cat_leads_to_the_lotion_first_when_there_is_none()
    {
        Enter();
        // The bag isn't empty but holds a bathing item other than the lotion, which has id "1".
        // Owning just "2" must still lead to the shop.
        Player.bag.ownedCatCleans = [new() { id = "2", count = 1 }];
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.House_Bath);
        World.Advance(1);
        Assert.Contains("沐浴露", Words(Shown<PetShopDialog1>().Object));
        // Bought directly and not by a tap in the shop, so the test covers what follows: closing
        // the shop takes up the bath again without a second redirect.
        KVX.ResourceManager.GameStore.BuyCatClean("1", 1, true);
        Shown<PetShopDialog1>().Dismiss();
        World.Advance(1);
        Assert.True(IsShown<FeedSnackDialog>());
    }

    [Fact]
    public void A_dish_goes_into_the_bag_and_the_pan_opens_again_while_there_is_something_to_cook()
    {
        Enter();
        // Two of each make exactly two dishes. The first is a new recipe and the second repeats
        // it, which is why they end differently.
        Player.bag.ownedVegetables = [new() { id = Pumpkin, count = 2 }];
        Player.bag.ownedFishes = [new() { id = Loach, count = 2 }];
        Tap("pan");
        // With two pumpkins in stock, one remains on the shelf after the first tap and the loach
        // stays in row 1.
        Cook(1);
        // An empty rule id in the saved pan shows that the dish was taken out and can't be handed
        // over again after a restart.
        Assert.Equal("", Saved.bag.ownedCatPan.cookingRuleId);
        var recipe = Assert.Single(Saved.bag.ownedCookingRules);
        Shown<CookingResultDialog>().Dismiss();
        World.Advance(1);
        // A dish may be a snack or cat food, so both are added up. The sum is taken after the
        // first dish, and the growth below belongs to the second.
        int before = Player.bag.ownedSnacks.Sum(snack => snack.count) + Player.bag.ownedCatFood.Sum(food => food.count);

        // The last pumpkin leaves its place to the fish.
        Cook(0);
        Assert.Equal(recipe.id, Assert.Single(Saved.bag.ownedCookingRules).id);
        Assert.True(Saved.bag.ownedSnacks.Sum(snack => snack.count) + Saved.bag.ownedCatFood.Sum(food => food.count) > before);
        // A known recipe brings no result popup, and with all materials used up the cooking popup
        // doesn't return either.
        Assert.False(IsShown<CookingResultDialog>() || IsShown<CookingDialog>());
        Assert.Equal(2, Records.Task!.achievementList.Find(counter => counter.id == "5")!.count);
    }

    /// <param name="minutes">What grows in the only planter is ripe after so many; null when nothing grows there.</param>
    [Theory]
    [InlineData(true, true, 0, "种植箱里有熟的，先去收吧")]
    [InlineData(true, true, 30, "先去钓鱼吧")]
    [InlineData(false, true, 30, "种植箱再过30分钟就能收")]
    [InlineData(false, true, null, "先去种菜吧")]
    [InlineData(false, false, null, "第6天起就能种菜了")]
    public void Who_has_nothing_to_cook_hears_of_the_quickest_way_to_it(bool hasRod, bool hasPlanter, int? minutes, string way)
    {
        // The cases run from the quickest way to the slowest: a ripe planter wins even over a rod,
        // then fishing, then waiting for what grows, then planting. With neither rod nor planter,
        // the player hears on which day planting begins.
        Enter();
        Player.bag.ownedVegetables.Clear();
        Player.bag.ownedFishes.Clear();
        if (!hasRod)
            Player.bag.ownedFishingRod = "";

        Array.ForEach(Yard.planBoxs, planter => planter.Clear());
        // An empty id stands for a place without a planter. All are emptied first, so that the
        // first place alone decides what the player is told.
        Array.ForEach(Yard.planBoxs, planter => planter.id = "");
        Yard.planBoxs[0].id = hasPlanter ? "6" : "";
        if (minutes is { } left)
        {
            Garden.Plant(Yard.planBoxs[0], Carrot);
            // Set after planting so that the case's own time counts: 30 minutes become 1800
            // seconds, and 0 makes the crop ripe at once.
            Yard.planBoxs[0].growTime = left * 60;
        }

        Tap("pan");
        Assert.Contains($"食材不够，{way}", Words(Shown<CookingDialog>().Object));
    }

    [Fact]
    public void Who_begins_has_food_for_three_dishes_and_only_new_snacks_are_announced()
    {
        Enter();
        Player.bag = new();
        // The bag is replaced by an empty one first, so what is counted below comes from the
        // initial data and not from the sample of day 40.
        Records.InitPlayerData();
        // A dish takes two materials, so three dishes need at least six. The upper bound keeps the
        // start from being too generous.
        Assert.InRange(Foodstuff.InBag().Sum(stock => stock.Owned.count), 6, 20);
        // The order matters, because taking a dish out also makes its recipe known: the same pair
        // is news the first time and no longer the second.
        Assert.True(IsNews(Pumpkin, SilverFish));
        Assert.False(IsNews(Pumpkin, SilverFish));
        Assert.True(IsNews(Carrot, Loach));
        Assert.False(IsNews(Carrot, SilverFish)); // cat food

        static bool IsNews(string crop, string fish)
        {
            // Fills the pan without the popup and takes the dish out at once, so the pan is free
            // for the next pair.
            Player.bag.ownedCatPan = Foodstuff.Cook(new(Foodstuff.Vegetable, crop), new(Foodstuff.Fish, fish), 1);
            return Stove.TakeDish()!.Value.IsNew;
        }
    }

    [Fact]
    public void Who_knows_all_recipes_can_still_do_the_task_for_new_snacks()
    {
        Enter();
        // Learns every recipe without saving each time. Nothing that is cooked afterwards can be
        // new, and yet the task has to count it.
        Records.CookingEditData!.datas.ForEach(recipe => GameStore.BuyCookingRule(recipe.id, pAutoSave: false));
        Records.Task!.levelList = [new() { id = "13" }];
        Player.bag.ownedCatPan = Foodstuff.Cook(new(Foodstuff.Vegetable, Pumpkin), new(Foodstuff.Fish, Loach), 1);
        Stove.TakeDish();
        Assert.Equal(1, Records.Task.levelList[0].count);
    }

    [Fact]
    public void A_dish_that_was_left_in_the_pan_is_not_lost()
    {
        Enter();
        var pan = Player.bag.ownedCatPan;
        // Puts a finished dish into the pan by hand, as if the player had left before it reached
        // the bag. A tap on the pan must hand it over first.
        pan.cookingRuleId = "1";
        pan.foodId2 = "5";
        pan.foodCount2 = 1;
        int before = Owned(Player.bag.ownedSnacks, "5");
        Tap("pan");
        Assert.Equal(before + 1, Owned(Saved.bag.ownedSnacks, "5"));
    }

    /// <param name="planter">The index of the small planter and of those with two and three levels, which bear more.</param>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 4)]
    [InlineData(2, 6)]
    public void What_is_planted_ripens_while_the_player_looks_on_and_is_harvested_by_a_tap(int planter, int count)
    {
        Enter();
        // The sample is given the two larger planters, and the message below makes the room show
        // them; without it there might be nothing to tap in places 1 and 2.
        Array.ForEach(["7", "8"], box => GameStore.BuyCatPlantbox(box, true));
        // A single seed, so that the saved stock must fall to zero once it is planted. Each level
        // of the planter then bears two, hence 2, 4 and 6.
        Player.bag.ownedVegetableSeeds = [new() { id = Pumpkin, count = 1 }];
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_ROOM);
        int before = Owned(Player.bag.ownedVegetables, Pumpkin);
        Tap($"planter{planter}");
        TapOn(Shown<PlantDialog>().Object.FindDeep($"btn_seed{Pumpkin}")!, 1);
        Assert.Equal(0, Owned(Saved.bag.ownedVegetableSeeds, Pumpkin));
        Tap($"planter{planter}");
        Assert.Equal("南瓜还要长1小时", Words(World.Find("Canvas/UI/ResultToast")!));
        Assert.False(IsRipe());

        // Moves the planting back by the pumpkin's full hour instead of waiting for it. The 61
        // seconds then pass without a tap, so the crop has to appear by the room's own refresh.
        Garden.Places[planter].plantTimestamp = $"{GameRule.Time.current - 3600}";
        World.Advance(61);
        Assert.True(IsRipe());
        Tap($"planter{planter}");
        Assert.Equal(before + count, Owned(Saved.bag.ownedVegetables, Pumpkin));
        Assert.False(IsRipe());

        // Reads the picture in the room and not the record, so it also fails when the plant is
        // ripe but the room doesn't show it.
        bool IsRipe() => World.Find($"{Room}planter{planter}/crop")!.ActiveSelf;
    }

    /// <summary>
    /// The time left stays between zero and the full 600 seconds. Planted 599 seconds ago leaves 1,
    /// and 9999 ago leaves 0 and not a negative number. A start that lies 9999 seconds ahead, after
    /// the clock was set back, counts as planted just now and leaves 600, not 10599.
    /// </summary>
    [Theory]
    [InlineData(0, 600)]
    [InlineData(599, 1)]
    [InlineData(9999, 0)]
    [InlineData(-9999, 600)]
    public void A_clock_that_was_set_back_never_makes_a_plant_grow_longer_than_its_time(int ago, int left) =>
        Assert.Equal(left, Garden.SecondsLeft(new() { growTime = 600, plantTimestamp = $"{GameRule.Time.current - ago}" }));

    [Fact]
    public void A_cat_says_something_once_an_hour_and_then_gets_what_it_wants()
    {
        Enter();
        Yard.basinFood = new() { id = "1", count = 60 };
        Assert.True(World.Find(Room + "sleeper/bubble")!.ActiveSelf);
        Tap("sleeper/tap");
        // Remembered before the popup goes, to prove that the care popup that follows belongs to
        // the same cat.
        string speaker = Words(Shown<CatInteractDialog>().Object.Need("name"));
        Shown<CatInteractDialog>().Dismiss();
        World.Advance(1);
        Assert.Equal(speaker, Words(Shown<FeedSnackDialog>().Object.Need("UI/topPanel/catPanel_back/nameBg")));
        Shown<FeedSnackDialog>().Dismiss();
        World.Advance(1);
        Assert.False(World.Find(Room + "sleeper/bubble")!.ActiveSelf);
        // Still within the hour after the talk, so the tap has to open nothing at all.
        Tap("sleeper/tap");
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
    }

    /// <param name="target">The cat itself, or the words above it.</param>
    [Theory]
    [InlineData("cat/tap")]
    [InlineData("cat/bubble")]
    public void With_two_cats_the_one_on_the_rug_speaks(string target)
    {
        Enter();
        // Leaves the cat that minds the shop and one other. If the shop's cat is neither "2" nor
        // "5", three remain at first and the next step drops "5"; if it is one of them, two remain
        // already.
        Player.bag.ownedCats.RemoveAll(cat => cat.id != Player.hungupCat && cat.id != "2" && cat.id != "5");
        if (Player.bag.ownedCats.Count > 2)
            Player.bag.ownedCats.RemoveAll(cat => cat.id == "5");

        // The cats were removed after the room was loaded, so it has to be told to place them
        // anew.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_ROOM);
        Assert.True(World.Find(Room + "cat/bubble")!.ActiveSelf);
        Tap(target);
        Assert.True(IsShown<CatInteractDialog>());
    }

    [Fact]
    public void Without_a_translator_the_cat_mumbles_once_and_the_diary_stays_shut()
    {
        Enter();
        // The first tap still opens the talk and then the care popup, just as with a translator;
        // the difference shows at the diary.
        Player.bag.ownedCatTranslator = "";
        Tap("sleeper/tap");
        Shown<CatInteractDialog>().Dismiss();
        World.Advance(1);
        Shown<FeedSnackDialog>().Dismiss();
        World.Advance(1);
        Tap("sleeper/tap");
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        World.FindAny<MainView>()!.PullButtonTool(true);
        TapOn(World.Find(Drawer + "btn_diary")!, 1);
        Assert.False(IsShown<CatEventCardDialog>());
        Assert.StartsWith("第9天会收到猫语翻译机", Words(World.Find("Canvas/UI/ResultToast")!));
    }

    [Fact]
    public void The_books_open_from_the_drawer_and_the_dot_of_the_diary_goes_out_once_it_was_read()
    {
        Enter();
        // The drawer is pulled out again before each book, since it can't be relied on to stay
        // open once a popup has come and gone.
        World.FindAny<MainView>()!.PullButtonTool(true);
        World.Advance(1);
        Assert.True(World.Find(Drawer + "btn_diary/dot")!.ActiveSelf);
        TapOn(World.Find(Drawer + "btn_diary")!, 1);
        // Checked while the diary is open: opening it is enough to store its cards, and this is
        // what puts out the dot.
        Assert.NotEmpty(Saved.bag.ownedCatDiaryCard);
        Shown<CatEventCardDialog>().Dismiss();
        World.Advance(1);
        Assert.False(World.Find(Drawer + "btn_diary/dot")!.ActiveSelf);
        World.FindAny<MainView>()!.PullButtonTool(true);
        TapOn(World.Find(Drawer + "btn_keepsakes")!, 1);
        Shown<CollectionDialog>().Dismiss();
        World.Advance(1);
        World.FindAny<MainView>()!.PullButtonTool(true);
        TapOn(World.Find(Drawer + "btn_cats")!, 1);
        Assert.True(IsShown<CatMenuDialog2>());
    }

    /// <param name="wait">The seconds until the player leaves the cat. It rejoices for two.</param>
    [Theory]
    [InlineData(3)]
    [InlineData(0.2)]
    public void The_third_snack_brings_a_keepsake_that_is_shown_once_also_to_who_leaves_at_once(double wait)
    {
        Enter();
        // With no bathing items and one kind of snack, row 0 is that snack at each of the three
        // taps.
        Player.bag.ownedCatCleans.Clear();
        Player.bag.ownedSnacks = [new() { id = "1", count = 3 }];
        Tap("cat/tap");
        var care = Shown<FeedSnackDialog>();
        foreach (int _ in Enumerable.Range(0, 3))
            TapOn(care.Object.Need<GridView>("UI/bottomPanel/SelectScroll").RowAt(0)!.Object, 0.1);

        // The keepsake is stored with the third snack, before anything is shown, so leaving at
        // once can't lose it.
        Assert.Single(Saved.bag.ownedCollections);
        World.Advance(wait);

        // After 3 seconds the rejoicing is over and the keepsake is on show, so it is dismissed
        // and mustn't come again. After 0.2 it isn't there yet, so the player leaves the cat and
        // it has to appear afterwards.
        if (IsShown<PickupCollectionDialog>())
            Shown<PickupCollectionDialog>().Dismiss();
        else
            Shown<FeedSnackDialog>().Dismiss();

        World.Advance(1);
        Assert.Equal(wait < 2, IsShown<PickupCollectionDialog>());
    }

    [Fact]
    public void An_old_save_gets_the_tools_of_past_days_in_one_window_and_once()
    {
        // Doesn't use Enter, because the tools must be missing before the house loads: the gifts
        // are handed out during loading.
        HouseSamples.House(31);
        var bag = Player.bag;
        bag.ownedCatSpecialToys.RemoveAll(toy => toy is "2" or "6");
        bag.ownedCatPlantbox = "";
        bag.ownedCatPan = new();
        Array.ForEach(Yard.planBoxs, planter => planter.id = "");
        LoadHouse();
        string gifts = Words(Shown<masterGameGiftDialog>().Object);
        Assert.Contains("小种植箱", gifts);
        Assert.Contains("小奶锅", gifts);
        Shown<masterGameGiftDialog>().Dismiss();
        World.Advance(1);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        Assert.True(World.Find(Room + "planter0")!.ActiveSelf);
        // Loading again with the tools now owned proves that the gift was recorded and not just
        // shown.
        LoadHouse();
        Assert.False(IsShown<masterGameGiftDialog>());
    }

    [Theory]
    [InlineData("2", "做顿饭")]
    [InlineData("5", "去钓鱼")]
    [InlineData("6", "种点什么")]
    [InlineData("21", "听得懂")]
    public void The_keeper_tells_what_a_new_tool_is_for(string id, string use)
    {
        HouseSamples.House(31);
        // One tool is missing, so the gift window holds it alone and the keeper's words can be
        // matched to it.
        Player.bag.ownedCatSpecialToys.Remove(id);
        LoadHouse();
        Shown<masterGameGiftDialog>().Dismiss();
        World.Advance(2);
        Assert.Contains(use, Words(World.Find("Canvas/UI/Frame_Middle/ShopAssistantFrame/Word")!));
    }

    /// <summary>
    /// Loads the house from the records as they stand. The 12 seconds let what happens on arrival
    /// run its course, so that tests find the room at rest.
    /// </summary>
    private static void LoadHouse()
    {
        World.Current.Scenes.LoadNow(MainView.HouseScene);
        World.Current.Advance(12);
    }

    /// <summary>
    /// The usual start: day 40, late enough for the tools that the tests tap. Unlimited power is
    /// switched off before loading.
    /// </summary>
    private void Enter()
    {
        HouseSamples.House(40);
        Player.infinatePower = false;
        LoadHouse();
    }

    /// <summary>
    /// Takes a path below the room, such as "cat/tap", and lets a second pass so that a popup or
    /// toast has time to appear.
    /// </summary>
    private void Tap(string thing) => TapOn(World.Find(Room + thing)!, 1);

    /// <summary>Cooks the first material with the one that then has this place.</summary>
    private void Cook(int second)
    {
        var stove = Shown<CookingDialog>();
        var shelf = stove.Object.Need<GridView>("UI/bottomPanel/SelectScroll");
        // The first tap can change the shelf, so the second row is looked up after it. With one
        // pumpkin left, taking it moves the loach from row 1 to row 0.
        TapOn(shelf.RowAt(0)!.Object);
        TapOn(shelf.RowAt(second)!.Object);
        TapOn(shelf.Object.Need("btn_ok"), 2.5);
    }
}

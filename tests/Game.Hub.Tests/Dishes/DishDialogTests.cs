/*
 * Tests the dialogs that show, upgrade, star and sell a dish, from the taps of the player down to
 * the data in the bag. Many tests start from OpenUpgrade, which lays in a known stock and known
 * level needs, lets the test change them and then walks to the upgrade dialog; the others build
 * their own stage. Results are read from the words on the screen, from the bag and from the view
 * data behind the dialogs. These live in static proxies, so the helper properties look them up
 * again at each use and must be read while a stage is up.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class DishDialogTests
{
    private const string Beans = "1011", Notes = "2000";

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Dish 1, looked up at each use. It has to be in the bag, or the first access to a member
    /// throws.
    /// </summary>
    private static FoodOwnedInfo Coffee => Bag.data.ownedFoodMenu.GetData("1")!;

    private static FoodUpgradeViewData Shown => Facade.GetInstance().InstanceProxy<FoodUpgradeViewDataProxy>().data;

    /// <summary>The shop has level 5; notes give 300 and beans 14.</summary>
    [Theory]
    [InlineData(3, 20, "2000", 5, 70)]
    [InlineData(4, 60, "1011 1011 1011 1011 1011", 4, 130)]
    [InlineData(4, 136, "1011 1011", 5, 14)]
    public void Adding_by_itself_stops_at_the_level_of_the_shop(int level, int experience, string units, int newLevel, int left)
    {
        // OpenUpgrade sets the needs to 100, 150 and 190 for levels 3, 4 and 5. In the first case
        // 20 + 300 pays 100 and 150 and leaves 70 at level 5. In the second a note would leave 60
        // + 300 - 150 = 210, more than 190, so five beans fill the selection and give 130. In the
        // third, 136 + 14 makes just 150 and picking goes on; the second bean gives 164 and leaves
        // 14.
        using var hub = OpenUpgrade(() =>
        {
            Coffee.level = level;
            Coffee.likable = experience;
        });
        hub.TapSeen("autoButton");
        Assert.Equal(units, string.Join(' ', Shown.selectMaterialsList.Select(unit => unit.id)));
        hub.TapSeen("makeButton", 0.5);
        // This second tap follows soon after the first. The sums below hold only if the chosen
        // units are used once.
        hub.TapSeen("makeButton", 3);
        Assert.Equal(newLevel, Coffee.level);
        Assert.Equal(left, Coffee.likable);
        // The stock begins with 10 beans and 2 notes, 12 units together.
        Assert.Equal(12 - units.Split(' ').Length,
            Bag.GetCount(GoodsBigType.UpgradeMaterial, Notes) + Bag.GetCount(GoodsBigType.FoodMaterial, Beans));
    }

    [Fact]
    public void A_dish_tells_what_guests_leave_for_it_and_what_its_next_level_adds()
    {
        const int Stranger = 0;
        using var hub = new HubStage(30, () => Coffee.level = 10);
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = Coffee.id });
        var before = Facade.GetInstance().InstanceProxy<FoodDetailViewDataProxy>().data;
        Assert.Contains($"升到11级，每份最多加{Calculate.TextOfGiven(before.gain)}", hub.Words);
        Assert.Equal(Calculate.TextOfGiven(before.price + before.thanks), hub.Find("most").Need<Engine.Text>("amount").Text);

        // Adding the full need of the level lifts the dish from 10 to 11, so the promised gain can
        // be compared with the real one.
        Bag.AddFoodMenuExp(Coffee.id, before.likableMax);
        var after = Facade.GetInstance().InstanceProxy<FoodDetailViewDataProxy>().data;
        Assert.Equal(before.price + before.thanks + before.gain, after.price + after.thanks);
        // Thanks already taken lower what a guest leaves, so the count is set to 0 to get the full
        // amount from the first call.
        Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.ThanksTaken = 0;
        Assert.Equal(after.thanks, GuestThanks.Take(Stranger, int.Parse(Coffee.id)));

        Assert.True(GuestThanks.Take(Stranger, int.Parse(Coffee.id)) < after.thanks);
        Facade.GetInstance().SendCommand("FoodDetail_InitData", new FoodDetailInputData { foodId = Coffee.id });
        // The dialog goes on showing the full thanks, even though the last guest left less.
        Assert.Equal(after.thanks, Facade.GetInstance().InstanceProxy<FoodDetailViewDataProxy>().data.thanks);
    }

    [Fact]
    public void A_dish_at_the_level_of_the_shop_says_so_before_the_tap()
    {
        using var hub = new HubStage(5, () =>
        {
            Coffee.level = 5;
            Bag.AddCount(GoodsBigType.FoodMaterial, Beans, 1);
        });
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = Coffee.id });
        Assert.Contains("店铺升到6级，才能接着升级", hub.Words);
        Assert.False(hub.Find("UpgradeButton").Active);

        hub.Open("FoodUpgradeUIForm", Coffee.id);
        Assert.Contains("店铺6级后", hub.Words);
        // The button only looks off. It still takes the tap, because the answer to it tells the
        // player why nothing is added.
        Assert.True(hub.Seen("autoButton").Get<Button>()!.LooksOff);
        hub.TapSeen("autoButton");
        Assert.Contains("店铺等级太低", hub.Words);
        Assert.Empty(Shown.selectMaterialsList);
    }

    [Fact]
    public void Adding_by_itself_says_so_when_nothing_fits()
    {
        using var hub = OpenUpgrade(() =>
        {
            // With the beans gone only notes are left, and one would bring 60 + 300 - 150 = 210
            // into level 5, which holds 190.
            Coffee.level = 4;
            Coffee.likable = 60;
            Bag.data.ownedFoodMaterial.datas.Clear();
        });
        hub.TapSeen("autoButton");
        Assert.Empty(Shown.selectMaterialsList);
        Assert.Contains("哎呀，材料太多了，经验已经超出最大值了，没法再添加啦！", hub.Words);
    }

    /// <summary>
    /// The right button agrees to use the rare unit 2005 and the left one declines. Either way the
    /// picking then goes on, and the answer holds for the next round.
    /// </summary>
    [Theory]
    [InlineData("btn_right", true)]
    [InlineData("btn_left", false)]
    public void Adding_by_itself_asks_once_before_it_uses_a_master_recipe(string answer, bool isUsed)
    {
        using var hub = OpenUpgrade(() =>
        {
            // This runs after the needs set by OpenUpgrade and replaces them. With 20000 a level,
            // experience is no obstacle and only the question decides what is picked.
            Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>().datas.ForEach(row => row.likable = 20000);
            // Five units fit into one selection, so nine leave some of the rare ones for the
            // second round.
            Bag.AddCount(GoodsBigType.UpgradeMaterial, "2005", 9);
        });
        hub.TapSeen("autoButton");
        Assert.Empty(Shown.selectMaterialsList);
        Assert.Contains("「大师食谱」很难得", hub.Words);
        hub.TapSeen(answer);
        Assert.NotEmpty(Shown.selectMaterialsList);
        Assert.Equal(isUsed, Shown.selectMaterialsList.Exists(unit => unit.id == "2005"));

        hub.TapSeen("makeButton", 3);
        // No answer is given after this tap: a selection that is filled at once shows that the
        // question did not come again.
        hub.TapSeen("autoButton");
        Assert.NotEmpty(Shown.selectMaterialsList);
        Assert.Equal(isUsed, Shown.selectMaterialsList.Exists(unit => unit.id == "2005"));
    }

    [Fact]
    public void Who_keeps_what_is_rare_is_asked_again_when_nothing_else_is_left()
    {
        using var hub = OpenUpgrade(() =>
        {
            Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>().datas.ForEach(row => row.likable = 20000);
            Bag.data.ownedFoodMaterial.datas.Clear();
            Bag.data.ownedUpgradeMaterial.datas.Clear();
            Bag.AddCount(GoodsBigType.UpgradeMaterial, "2005", 1);
        });
        // A refusal is not kept when the rare unit is the only one in stock. The second round must
        // ask again, and neither may claim that there are too many materials.
        for (int time = 0; time < 2; time++)
        {
            hub.TapSeen("autoButton");
            Assert.Contains("「大师食谱」很难得", hub.Words);
            hub.TapSeen("btn_left");
            Assert.Empty(Shown.selectMaterialsList);
            Assert.DoesNotContain("哎呀，材料太多了，经验已经超出最大值了，没法再添加啦！", hub.Words);
        }
    }

    [Fact]
    public void Cheers_for_a_new_level_end_when_the_player_turns_to_another_dish()
    {
        using var hub = OpenUpgrade(() => Coffee.level = 3);
        hub.TapSeen("autoButton");
        // The wait is short, so that the cheers are still on the screen when the player turns to
        // the next dish.
        hub.TapSeen("makeButton", 0.6);
        Assert.Contains("升级啦", hub.Words);
        hub.TapSeen("RightButton", 0.1);
        Assert.NotEqual("1", Shown.id);
        Assert.DoesNotContain("升级啦", hub.Words);
    }

    [Fact]
    public void A_dish_at_the_last_level_does_not_send_the_player_to_raise_the_shop()
    {
        // Dish and shop both stand at 50, so both limits apply at once, and the message about the
        // last level has to win.
        using var hub = new HubStage(50, () => Coffee.level = 50);
        hub.Open("FoodUpgradeUIForm", "1");
        Assert.Equal("已满级", hub.Seen("makeButton").GetBelow<Text>()!.Text);
        hub.TapSeen("autoButton");
        Assert.Contains("已经满级", hub.Words);
        Assert.DoesNotContain("升级店铺", hub.Words);
    }

    [Fact]
    public void A_look_at_one_dish_leaves_the_mark_of_a_recipe_that_waits()
    {
        using var hub = new HubStage(before: () => Bag.BuyFoodMenu("44"));
        Assert.True(hub.Find("btn_Food/reddot").Active);
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = "1" });
        // Exactly one active mainMark may exist while the detail of dish 1 is open; Assert.Single
        // fails on none as well as on two.
        Assert.Single(hub.World.FindAll<Image>(), image => image.Object is { Name: "mainMark", Active: true });
        hub.PressBack();
        Assert.True(hub.Find("btn_Food/reddot").Active);
    }

    /// <summary>
    /// Both dishes are missing at shop level 5: one comes with the next level, the other from the
    /// lucky wheel.
    /// </summary>
    [Theory]
    [InlineData("4", "店铺6级时得到这份配方")]
    [InlineData("16", "获取方式：幸运转盘")]
    public void A_recipe_that_is_missing_says_what_brings_it(string dish, string hint)
    {
        using var hub = new HubStage(5);
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = dish });
        Assert.Contains(hint, hub.Words);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void Notes_come_when_a_new_dish_can_take_one(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        int experience = ProxyCollection.updateMaterialSourceProxy.GetData(Notes)!.experience;
        int room = Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>().GetExpByLevel(1, shopLevel);
        // Both sides come from the game's tables, so the test follows when they change. Notes are
        // given only if one is worth strictly less than the room up to the level of the shop.
        Assert.Equal(experience < room, Bag.GetCount(GoodsBigType.UpgradeMaterial, Notes) > 0);
    }

    [Fact]
    public void The_tabs_are_the_kinds_of_materials_under_the_names_that_they_have_elsewhere()
    {
        using var hub = OpenUpgrade(() => { });
        // The expected tabs are derived from the material table: the distinct kinds in rising
        // order, after the tab for everything. Unused toggles may exist but have to be inactive.
        var kinds = ProxyCollection.foodMaterialSourceProxy.data.datas.Select(row => row.type).Distinct().Order();
        var tabs = hub.Seen("tabPanel/Toggle").Parent!.Children.Where(tab => tab.ActiveSelf).Select(tab => tab.GetBelow<Text>()!.Text);
        Assert.Equal(["全部", .. kinds.Select(kind => ProConst.DIC_MATERIAL_TAG_NAME[kind])], tabs);
    }

    [Fact]
    public void Units_are_picked_and_put_back_by_hand_and_one_that_is_too_large_is_refused()
    {
        using var hub = OpenUpgrade(() =>
        {
            Coffee.level = 4;
            Coffee.likable = 60;
        });
        // Seven taps meet a selection that holds five. Experience is not what stops them, as 60 +
        // 5 * 14 = 130 is still below the need of 150.
        for (int i = 0; i < 7; i++)
            hub.TapSeen("item1/touchArea", 0.1);

        hub.World.Advance(1);
        hub.TapSeen("item2/removeBtn");
        // Five less the one put back leaves four beans, worth 4 * 14 = 56, and 10 - 4 = 6 in the
        // list.
        Assert.Equal(4, Shown.selectMaterialsList.Count);
        Assert.Equal(56, Shown.addLikable);
        Assert.Equal(6, Shown.materialsList[1].count);
        string special = Shown.materialsList[0].name;
        // Another tab hides the special material from the list, but changing tabs must not empty
        // the selection.
        hub.TapSeen("tabPanel/Toggle1");
        Assert.DoesNotContain(special, hub.Words);
        hub.TapSeen("tabPanel/Toggle");
        Assert.Equal(4, Shown.selectMaterialsList.Count);
        // A note on top would make 60 + 56 + 300 = 416, above the 150 + 190 that levels 4 and 5
        // can take.
        hub.TapSeen("item0/touchArea");
        Assert.Contains("哎呀，材料太多了，经验已经超出最大值了，没法再添加啦！", hub.Words);
        // Picked units leave the bag only when the dish is made, so the ten beans are still there.
        Assert.Equal(10, Bag.GetCount(GoodsBigType.FoodMaterial, Beans));
    }

    [Fact]
    public void A_new_level_reaches_the_upgrade_the_detail_and_the_catalogue()
    {
        using var hub = OpenUpgrade(() => { });
        hub.TapSeen("autoButton");
        hub.TapSeen("makeButton", 3);
        string price = $"{Calculate.GetFoodPrice(1, Coffee.price, Coffee.star)}";
        // Without this check the test could pass on a price that the new level had not changed.
        Assert.NotEqual("10", price);
        // Whole lines are compared, so the price inside a longer text does not count. The three
        // are the upgrade, the detail and the catalogue, open on top of one another.
        Assert.Equal(3, hub.Words.Split('\n').Count(text => text == price));
    }

    /// <summary>
    /// The player starts with 60 diamonds: a price of 40 leaves 20, and 61 is one too many. A sale
    /// closes the dialog, a refusal keeps it open.
    /// </summary>
    [Theory]
    [InlineData(40, true)]
    [InlineData(61, false)]
    public void An_offered_dish_is_sold_once_and_only_for_enough_money(int price, bool isSold)
    {
        using var hub = new HubStage(1);
        int sales = 0;
        var money = new MoneyCostOutput(MoneyType.Diamond, price);
        Base.ShowDetailDialog(new BuyGoodsInput { goodsType = GoodsBigType.FoodMenu, id = "17", money = money, OnSuccess = () => sales++ });
        hub.World.Advance(1);
        hub.TapSeen("btn_buy");
        Assert.Equal(isSold ? 1 : 0, sales);
        Assert.Equal(isSold ? 60 - price : 60, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(isSold, Bag.data.ownedFoodMenu.GetData("17") != null);
        Assert.Equal(!isSold, hub.Dialogs.Contains("FoodDetailUIForm"));
    }

    [Fact]
    public void An_offered_dish_shows_the_diamonds_that_were_bought_meanwhile()
    {
        using var hub = new HubStage(1);
        Base.ShowDetailDialog(new BuyGoodsInput { goodsType = GoodsBigType.FoodMenu, id = "17", money = new(MoneyType.Diamond, 90) });
        hub.World.Advance(1);
        Bag.UpdateMoney(MoneyType.Diamond, 500);
        hub.World.Advance(2);
        // The 60 diamonds from the start and the 500 added while the dialog is open.
        Assert.Equal("560", hub.Read("moneyPanel"));
    }

    [Fact]
    public void Stars_rise_to_five_and_the_opener_hears_of_it()
    {
        using var hub = new HubStage(3);
        int refreshes = 0;
        hub.Open("FoodDetailUIForm", new FoodDetailInputData { foodId = "1", RefreshReddot = () => refreshes++ });
        Facade.GetInstance().SendCommand("FoodDetail_Develop");
        Assert.True(hub.Find("MaterialsPanel").Active);
        for (int i = 0; i < 5; i++)
            Facade.GetInstance().SendCommand("FoodDetail_Upstar");

        hub.World.Advance(3);
        Assert.Contains("\n46\n", hub.Words);
        // A sixth request, after the five that reached the limit, must bring a message and leave
        // the stars at five.
        Facade.GetInstance().SendCommand("FoodDetail_Upstar");
        hub.World.Advance(1);
        Assert.Contains("最高星级", hub.Words);
        new JourneyPlayer(hub.World).Settle();
        Assert.Equal(5, Coffee.star);
        // The opener is told once for the whole visit, not once for each star, so the count is
        // checked after Settle.
        Assert.Equal(1, refreshes);
    }

    [Theory]
    [InlineData("28", false)]
    [InlineData("49", true)]
    public void The_tasks_about_dishes_can_be_done(string task, bool hasMaterials)
    {
        using var hub = DesignPageTests.AtTask(task, guides: false, () =>
        {
            // Without any materials in the bag, the step has to improve a dish with what it gains
            // on the way.
            if (!hasMaterials)
                Bag.data.ownedFoodMaterial.datas.Clear();
            if (!hasMaterials)
                Bag.data.ownedUpgradeMaterial.datas.Clear();
        });
        Journey.Finish(new JourneyPlayer(hub.World), new ImproveDishesStep());
        Assert.Contains(Bag.data.ownedFoodMenu.datas, dish => dish.level > 1 || dish.likable > 0);
    }

    /// <summary>
    /// Opens the upgrade dialog of dish 1 in a shop of level 5, with 10 beans and 2 notes as the
    /// only materials. The caller owns the returned stage and has to dispose it.
    /// </summary>
    private static HubStage OpenUpgrade(Action prepare)
    {
        var hub = new HubStage(5, () =>
        {
            Bag.data.ownedFoodMaterial.datas.Clear();
            Bag.data.ownedUpgradeMaterial.datas.Clear();
            Bag.AddCount(GoodsBigType.FoodMaterial, Beans, 10);
            Bag.AddCount(GoodsBigType.UpgradeMaterial, Notes, 2);
            var levels = Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>();
            // Small needs that the tests can reckon with: the experience that levels 3, 4 and 5
            // take.
            foreach (var (level, need) in ((int, int)[])[(3, 100), (4, 150), (5, 190)])
                levels.datas.First(row => row.id == level).likable = need;

            // Runs last, so that a test can override the stock and the needs set above, and still
            // before the dialog is opened.
            prepare();
        });
        hub.Tap("btn_Food", 1);
        hub.TapAt(hub.Find("GuideObject"));
        hub.TapSeen("UpgradeButton");
        return hub;
    }
}

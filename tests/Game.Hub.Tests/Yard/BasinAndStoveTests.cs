/*
 * Checks the cat basin and the cooking pan, from the tables behind them up to the dialogs in which
 * the player fills, cooks and upgrades. Most basin tests start from OpenBasin, which prepares a
 * known bag and basin before the hub opens and then taps the bowl; the sums asserted later rest on
 * that stock. Choices made in the feeding dialog reach the saved data only with okButton, so tests
 * read the words on the screen before it and the stored amounts after it. Tests of tables and
 * recipes alone make do with a PlayerStage and open no hub.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Tests.Hub.YardStage;

namespace Game.Tests.Hub;

public sealed class BasinAndStoveTests
{
    /// <summary>
    /// Looked up anew at each use, so it also works inside a before callback and shows the data of
    /// the stage that is open at that moment.
    /// </summary>
    private static CatFeedData Basin => ProxyCollection.feedProxy.data;

    [Fact]
    public void The_quick_fill_takes_what_fits_and_the_cats_eat_it_on_time()
    {
        // The basin takes 3500, so 850 are free. Two portions of food 1 at 100 and three of food 2
        // at 200 make 800; the 50 that remain are too few for another portion, which is why the
        // second tap reports a full basin and one portion of food 2 is left over.
        using var hub = OpenBasin(holds: 2650);
        hub.TapSeen("quickButton");
        Assert.Contains("3450/3500", hub.Words);
        hub.TapSeen("quickButton");
        Assert.Contains("猫粮是满的，不需要补充", hub.Words);
        hub.TapSeen("okButton");
        Assert.Equal(3450, Basin.foodNum);
        Assert.Equal(0, Bag.GetCount(GoodsBigType.CatFood, "1"));
        Assert.Equal(1, Bag.GetCount(GoodsBigType.CatFood, "2"));
        Assert.True(hub.World.Find("ground/cat_food/f10")!.Active);

        // Stops one second before the next portion is due. The due time is counted from the stored
        // stamp and not from now, because the taps above have used up some seconds themselves.
        hub.World.Advance(long.Parse(Basin.pointTimestamp) + KVX.Rule.Yard.catConsumeUnit - 1 - Time.current);
        Assert.Equal(3450, Basin.foodNum);
        hub.World.Advance(2);
        Assert.Equal(3449, Basin.foodNum);
    }

    [Fact]
    public void Cats_learn_more_of_some_snack_after_each_upgrade_of_the_stove()
    {
        using var stage = new PlayerStage();
        var rows = ProxyCollection.GetFacade().InstanceProxy<BuildingLevelSourceDataProxy>().datas
            .FindAll(row => row.buildingId == $"{YardBuilding.PanType}");
        var snacks = ProxyCollection.snacksSourceDataProxy.data.datas;
        // Pairs each level of the stove with the next one, so a table of n rows gives n - 1
        // upgrades to check.
        foreach (var (before, after) in rows.Zip(rows.Skip(1)))
        {
            // Collects what was unlocked up to and including the row before the upgrade. The snack
            // that the upgrade itself unlocks is left out, as it would prove no gain for a player
            // who cooks the known ones.
            var known = rows.TakeWhile(row => row != after).Select(row => row.lockIds).ToHashSet();
            Assert.Contains(snacks.Where(snack => known.Contains(snack.id)), snack => Taught(snack, after) > Taught(snack, before));
        }

        static int Taught(SnacksSourceInfo snack, BuildingLevelSourceInfo row) =>
            new OwnedCookingData { addExp = row.addProp }.ExpOf(snack);
    }

    [Fact]
    public void The_stove_of_an_older_save_teaches_as_much_as_its_level_does_now()
    {
        using var stage = new PlayerStage();
        var stove = ProxyCollection.GetFacade().InstanceProxy<OwnedCookingDataProxy>();
        // The addExp of 3 stands for a value saved under another table. Only the level may decide
        // after the reset, so the number has to come from the table's row for level 2.
        stove.UpdateOwnedCookingData(new OwnedCookingData { level = 2, addExp = 3 });
        PlayerChange.Reset();
        Assert.Equal(YardBuilding.Of(YardBuilding.PanType).RowOf(2)!.addProp, stove.data.addExp);
    }

    /// <summary>Also when the basin was full already, so that nobody has to wait until the cats have made room.</summary>
    [Theory]
    [InlineData(2650, true, 1)]
    [InlineData(3450, true, 1)]
    [InlineData(2650, false, 0)]
    public void A_basin_that_was_filled_up_counts_for_the_tasks(int holds, bool fills, int counted)
    {
        // With 3450 of 3500 no portion fits any more, so the quick fill changes nothing there, yet
        // confirming still has to count. Confirming 2650 without a fill must not.
        using var hub = OpenBasin(holds);
        if (fills)
            hub.TapSeen("quickButton");

        hub.TapSeen("okButton");
        Assert.Equal(counted, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Full_CatFood).count);
    }

    [Fact]
    public void A_basin_bought_on_the_way_is_the_one_that_is_filled()
    {
        using var hub = OpenBasin(holds: 2650);
        Bag.BuyCatBasin("5");
        var purchase = new Dialog3D.BuyGoodsInput { goodsType = GoodsBigType.CatBasin, id = "5" };
        // The purchase is made directly in the bag, so the open feeding dialog learns of it from
        // this broadcast. It then shows the capacity of basin 5 with the 2650 that were already
        // there.
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.GoodsBought, purchase);
        Assert.Contains("2650/5000", hub.Words);
    }

    /// <summary>The grocery also sells boxes with cat food, and there is a way on from it to paid gifts.</summary>
    [Fact]
    public void Food_that_came_in_a_box_can_be_fed_at_once()
    {
        using var hub = OpenBasin(holds: 2650);
        hub.TapSeen("addButton");
        Assert.Contains("2850/3500", hub.Words);
        // Going to the shop and back without buying must keep the portion chosen before, hence
        // 2850 once more. Only the second visit brings new food.
        hub.Open(Define.UI.GoodsShopDialog, 1);
        hub.PressBack();
        Assert.Contains("2850/3500", hub.Words);
        hub.Open(Define.UI.GoodsShopDialog, 1);
        Bag.Buy(GoodsBigType.GiftBox, "2", 1);
        hub.PressBack();
        Assert.Contains("×7", hub.Words);
    }

    [Fact]
    public void Food_for_days_is_told_in_hours()
    {
        using var hub = OpenBasin(holds: 0);
        // Leaves a single cat, because the number of cats sets the pace of eating. The bag then
        // holds 2 × 100 + 14 × 200 = 3000, and 375 hours for that amount come to 450 seconds for
        // each unit of food.
        var cats = Bag.data.ownedCat.datas;
        cats.RemoveRange(1, cats.Count - 1);
        Bag.AddCount(GoodsBigType.CatFood, "2", 10);
        hub.TapSeen("quickButton");
        Assert.Contains("3000/3500", hub.Words);
        Assert.Contains("+375:00:00", hub.Words);
    }

    /// <summary>Food that doesn't fit could never be fed, and owning it hides the dialog's way to the shop.</summary>
    [Fact]
    public void Every_food_fits_into_every_basin()
    {
        using var hub = new HubStage();
        // Comparing with the smallest basin covers the larger ones as well. The lower limit of 1
        // also rules out food that would fill nothing.
        int smallest = ProxyCollection.catBasinSourceProxy.data.datas.Min(basin => basin.capacity);
        Assert.All(ProxyCollection.catFoodSourceProxy.data.datas, food => Assert.InRange(food.capacity, 1, smallest));
    }

    [Fact]
    public void More_cats_quicken_the_eating_at_once()
    {
        using var hub = new HubStage(3, () =>
        {
            Basin.foodNum = 30;
            Basin.pointTimestamp = Time.currentStamp;
        });
        // Has to be read before the cats are added, as catConsumeUnit follows the number of owned
        // cats. The advance below uses the new, shorter unit, so a basin that kept to the old pace
        // until its next portion would still hold 30.
        int slow = KVX.Rule.Yard.catConsumeUnit;
        Bag.data.ownedCat.datas.AddRange([new CatOwnedInfo { id = "20" }, new CatOwnedInfo { id = "21" }]);
        Assert.True(KVX.Rule.Yard.catConsumeUnit < slow);
        hub.World.Advance(KVX.Rule.Yard.catConsumeUnit + 1);
        Assert.Equal(29, Basin.foodNum);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_pan_moves_when_it_cooks_and_when_it_is_emptied(bool cooks)
    {
        using var hub = new HubStage();
        var pan = hub.World.Find("ground/Pan/pan")!;
        var body = pan.Find("guo2/body")!;
        // Taken before the pan is touched. Pose returns an anonymous object, which is compared by
        // the values of its members, so a change in position, angles or scale is enough to make
        // two poses differ.
        object rest = Pose();

        if (cooks)
            pan.Get<PanAC>()!.cooking();
        else
            pan.Get<PanAC>()!.Pickup();

        hub.World.Advance(0.2);
        Assert.NotEqual(rest, Pose());

        object Pose() => new { body.Position, body.LocalAngles, body.LocalScale };
    }

    [Fact]
    public void What_the_cats_eat_meanwhile_makes_room_for_more()
    {
        // One portion of 200 leads to 3301, and a second would reach 3501, one more than fits.
        // After the cats have eaten one unit, the same second portion ends at exactly 3500 and
        // must be accepted.
        using var hub = OpenBasin(holds: 3101);
        hub.TapSeen("addButton");
        Assert.Contains("3301/3500", hub.Words);
        hub.World.Advance(KVX.Rule.Yard.catConsumeUnit);
        Assert.Contains("3300/3500", hub.Words);
        hub.TapSeen("addButton");
        Assert.Contains("3500/3500", hub.Words);
    }

    [Fact]
    public void No_slider_or_button_overfills_the_basin()
    {
        using var hub = OpenBasin(holds: 3050);
        var slider = hub.Seen("CountPanel/addButton").Parent!.Find("Slider")!.Get<Slider>()!;
        // Four portions are in the bag, but from 3050 only two of 200 fit, so the slider falls
        // back to 2 without a complaint. The add button does complain at that limit. One tap on
        // minus then leaves one portion: 3250 in the basin and three in the bag.
        slider.Value = 4;
        Assert.Equal(2, slider.Value);
        Assert.DoesNotContain("猫粮是满的", hub.Words);
        hub.TapSeen("addButton");
        Assert.Contains("猫粮是满的", hub.Words);
        hub.TapSeen("minusButton");
        hub.TapSeen("okButton");
        Assert.Equal(3250, Basin.foodNum);
        Assert.Equal(3, Bag.GetCount(GoodsBigType.CatFood, "2"));
    }

    [Theory]
    [InlineData("3", 950, "装不下一整份")]
    [InlineData("3", 901, "装不下一整份")]
    [InlineData("3", 1190, "猫粮是满的")]
    [InlineData("1", 300, "都用上啦")]
    public void A_basin_is_called_full_only_when_it_is(string food, int holds, string words)
    {
        using var hub = new HubStage(before: () =>
        {
            // Basins and food are cleared first, so that basin 1 is the one being filled and the
            // bag offers no second kind of food that might fit where this one doesn't.
            Bag.data.ownedCatBasin.datas.Clear();
            Bag.BuyCatBasin("1");
            Bag.data.ownedCatFood.datas.Clear();
            Bag.AddCount(GoodsBigType.CatFood, food);
            Basin.foodNum = holds;
            Basin.pointTimestamp = Time.currentStamp;
        });
        hub.Open(Define.UI.CatFeedDialog);
        // The first tap takes whatever fits and the second has nothing left to add; its words are
        // the ones that matter. They tell apart a basin with some room but too little for a
        // portion, one that counts as full, and a bag that has been used up.
        hub.TapSeen("quickButton");
        hub.TapSeen("quickButton");
        Assert.Contains(words, hub.Words);
    }

    [Theory]
    [InlineData("quickButton", true)]
    [InlineData("minusButton", false)]
    public void Food_falls_into_the_bowls_only_when_some_was_chosen(string choice, bool falls)
    {
        using var hub = OpenBasin(holds: 0);
        hub.TapSeen(choice);
        // The short wait leaves the pouring still under way when it is checked. Minus at a count
        // of zero chooses nothing, so confirming after it must not start the particles.
        hub.TapSeen("okButton", 0.2);
        Assert.Equal(falls, hub.World.Find("ground/cat_food/pour1")!.Get<Particles>()!.IsPlaying);
    }

    [Fact]
    public void Who_looks_into_the_empty_basin_gives_the_cats_something_new_to_say_and_loses_no_food_later()
    {
        using var hub = OpenBasin(holds: 0);
        var cats = Bag.data.ownedCat.datas;
        // Clears what the cats have to say, so that a cat with hasInteract below can only have got
        // it from the confirmed look into the basin.
        cats.ForEach(cat =>
        {
            cat.hasInteract = false;
            cat.interactId = "";
        });
        hub.TapSeen("okButton");
        Assert.Empty(hub.Dialogs);
        Assert.Contains(cats, cat => cat.hasInteract);

        // The basin stays empty for a day. That time must not be charged to the food that comes
        // afterwards, so the whole bag arrives: 2 × 100 + 4 × 200 = 1000.
        hub.Pass(86400);
        hub.TapInYard("cat_food/food");
        hub.TapSeen("quickButton");
        hub.TapSeen("okButton");
        Assert.Equal(1000, Basin.foodNum);
    }

    /// <summary>
    /// A day is more than enough to eat 30 units. In the second case the stamp lies a day ahead, as
    /// after a clock that was turned back, and this must neither eat nor add food.
    /// </summary>
    [Theory]
    [InlineData(86400, 0)]
    [InlineData(-86400, 30)]
    public void The_basin_is_right_after_time_away(int seconds, int left)
    {
        using var hub = new HubStage(before: () =>
        {
            Basin.foodNum = 30;
            Basin.pointTimestamp = $"{Time.current - seconds}";
        });
        Assert.Equal(left, Basin.foodNum);
    }

    /// <summary>
    /// Needs for the same material add up before the division: "5,1#5,1" takes two of material 5,
    /// so seven give 7 / 2 = 3 portions. With different materials the scarcest one decides: four
    /// and two give 2, and one piece where two are needed gives 0.
    /// </summary>
    [Theory]
    [InlineData("5,1#5,1", 7, 0, 3)]
    [InlineData("5,2#5,1", 7, 0, 2)]
    [InlineData("5,1#6,1", 4, 2, 2)]
    [InlineData("5,2#6,1", 1, 9, 0)]
    public void Materials_limit_the_portions(string recipe, int fives, int sixes, int portions)
    {
        using var stage = new PlayerStage();
        Bag.AddCount(GoodsBigType.CookingMaterial, "5", fives);
        Bag.AddCount(GoodsBigType.CookingMaterial, "6", sixes);
        Assert.Equal(portions, SnackRecipe.Parse(recipe).Portions);
    }

    [Fact]
    public void The_open_pan_follows_a_gift_of_snacks_and_materials()
    {
        using var hub = new HubStage();
        Bag.data.ownedCookingMaterial.datas.Clear();
        hub.TapInYard("Pan/pan");
        hub.TapSeen("item0/touchArea");
        Assert.True(hub.Find("noMaterial").ActiveSelf);
        Bag.AddCount(GoodsBigType.Snacks, "1", 77);
        Assert.Contains("材料不够，去鱼塘和花箱收一些吧", hub.Words);
        Bag.AddCount(GoodsBigType.CookingMaterial, "4001", 9);
        // Changes in the bag don't reach the open pan by themselves; it reads its counts and hints
        // again when a dialog is reported closed. Material 4001 comes from the pond, so from here
        // on only the flower box is named.
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.DialogClosed);
        Assert.Equal("9", hub.Find("materialPanel/item/countPanel/ownedCount").Get<Text>()!.Text);
        Assert.Contains("材料不够，去花箱收一些吧", hub.Words);
        Bag.AddCount(GoodsBigType.CookingMaterial, "3001", 9);
        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.DialogClosed);
        hub.World.Advance(1);
        Assert.Contains($"拥有{Bag.GetCount(GoodsBigType.Snacks, "1")}", hub.Words);
        Assert.False(hub.Find("noMaterial").ActiveSelf);
    }

    [Fact]
    public void The_pan_sends_the_player_to_what_can_be_harvested_now_or_tells_when()
    {
        using var hub = new HubStage();
        Bag.data.ownedCookingMaterial.datas.Clear();
        var pond = ProxyCollection.GetFacade().InstanceProxy<OwnedFishingDataProxy>().data;
        var box = ProxyCollection.GetFacade().InstanceProxy<OwnedPlantDataProxy>().data;
        pond.isDefault = box.isDefault = false;
        // Both pauses last an hour. The pond's is long over, while the box has 3600 - 1810 = 1790
        // seconds to go, so only the pond is worth a visit.
        pond.harvestTimestamp = $"{KVX.Rule.Time.current - 7200}";
        box.harvestTimestamp = $"{KVX.Rule.Time.current - 1810}";
        hub.TapInYard("Pan/pan");
        hub.TapSeen("item0/touchArea");
        Assert.Contains("材料不够，去鱼塘收一些吧", hub.Words);
        // Now the pond has to wait 3000 seconds more and the box about 1790. The sooner one is
        // named, with its time rounded up to 30 minutes.
        pond.harvestTimestamp = $"{KVX.Rule.Time.current - 600}";
        hub.TapSeen("item0/touchArea");
        Assert.Contains("材料不够，花箱再过30分钟就能收", hub.Words);
    }

    [Fact]
    public void The_pan_names_the_level_of_the_pond_that_brings_a_lacking_fish()
    {
        using var hub = new HubStage();
        Bag.data.ownedCookingMaterial.datas.Clear();
        // Raises only the stove, so that the snack is unlocked while the pond stays too low to
        // bring its fish.
        ProxyCollection.GetFacade().InstanceProxy<OwnedCookingDataProxy>().data.level = 6;
        hub.TapInYard("Pan/pan");
        hub.TapSeen("item3/touchArea");
        Assert.Contains("鱼塘升到3级才有青花鱼", hub.Words);
    }

    [Fact]
    public void An_upgrade_unlocks_a_snack_that_is_then_cooked()
    {
        using var hub = new HubStage();
        Bag.data.ownedCookingMaterial.datas.Clear();
        // A portion of the new snack takes two of 4001 and one of 3001. Seven and five pieces
        // therefore allow three portions, limited by 7 / 2 = 3.
        Bag.AddCount(GoodsBigType.CookingMaterial, "4001", 7);
        Bag.AddCount(GoodsBigType.CookingMaterial, "3001", 5);
        // Both are read before the upgrade, since the checks below compare against the price paid
        // and the portions cooked.
        long snacks = Bag.GetCount(GoodsBigType.Snacks, "2"), gold = Bag.GetMoney(MoneyType.Gold);
        hub.TapInYard("Pan/label");
        Assert.Contains("银鱼小酥", hub.Words);
        hub.TapSeen("btn_upgrade");
        Assert.Equal(gold - Building.FirstLevelOf(Building.Pan).money, Bag.GetMoney(MoneyType.Gold));
        Assert.Contains("解锁了银鱼小酥", hub.Words);
        hub.PressBack();

        hub.TapInYard("Pan/pan");
        Assert.Equal("3级解锁", hub.Seen("item2/lock/Text").Get<Text>()!.Text);
        hub.TapSeen("item1/touchArea");
        // The label shows the need for all chosen portions, at two a portion: 6 for the most
        // possible, 4 after one less, and 6 again.
        foreach (var (button, needed) in ((string, int)[])[("btn_max", 6), ("btn_subtract", 4), ("btn_add", 6)])
        {
            hub.TapSeen(button);
            Assert.Equal($"/{needed}", hub.Seen("item/countPanel/needCount").Get<Text>()!.Text);
        }

        hub.TapSeen("btn_ok");
        Assert.Equal(snacks + 3, Bag.GetCount(GoodsBigType.Snacks, "2"));
        // One of 4001 is left from 7 - 6 and two of 3001 from 5 - 3. That is too little of 4001
        // for another portion, so the button has to look off.
        Assert.Equal(1 + 2, Materials);
        hub.World.Advance(1);
        hub.PressBack();
        Assert.True(hub.Seen("btn_ok").Get<Button>()!.LooksOff);
        Assert.Contains("材料不够，去", hub.Words);
        hub.TapSeen("btn_ok");
        Assert.Contains("哎呀呀，材料不够了", hub.Words);
    }

    [Fact]
    public void A_building_needs_gold_and_never_passes_the_shop()
    {
        using var hub = new HubStage(shopLevel: 4);
        Bag.UpdateMoney(MoneyType.Gold, 10_000);
        hub.TapInYard("Plant/label");
        // Four taps within about a second must buy a single level, otherwise a hasty player would
        // pay for upgrades never seen.
        for (int hastyTaps = 0; hastyTaps < 4; hastyTaps++)
            hub.TapSeen("btn_upgrade", 0.25);

        Assert.Equal(2, Box.level);
        // With a pause of 1.1 s each tap counts again. Two of them raise the box from 2 to 4,
        // where the shop's level stops it and a notice appears instead.
        for (int taps = 0; taps < 4; taps++)
            hub.TapSeen("btn_upgrade", 1.1);

        Assert.Contains("知道了", hub.Words);
        Assert.Equal(4, Box.level);
        Assert.Equal(20, Box.score);
        Assert.Equal(23, Box.maxCapacity);
        // The queue of crops to come has to grow along with the capacity, one entry for each
        // place.
        Assert.Equal(23, Box.randomRewards.Count);
        // Closes the notice first and the upgrade dialog second, so that the next tap reaches the
        // yard.
        hub.PressBack();
        hub.PressBack();

        Bag.UpdateMoney(MoneyType.Gold, -Bag.GetMoney(MoneyType.Gold));
        hub.TapInYard("Fishing/label");
        hub.TapSeen("btn_upgrade");
        Assert.Equal(1, Pond.level);
        Assert.Equal(2, hub.Dialogs.Length);

        // Nothing is tapped here: the window that opened for want of gold has to show the new sum
        // by itself.
        Bag.UpdateMoney(MoneyType.Gold, 777);
        Assert.Contains("\n777\n", hub.Words);
    }

    private static HubStage OpenBasin(int holds)
    {
        // Basin 4 holds 3500. Clearing the food removes what a new player starts with, and the
        // fresh stamp keeps the cats from eating anything for time that passed before the hub
        // opened.
        var hub = new HubStage(before: () =>
        {
            Bag.BuyCatBasin("4");
            Bag.data.ownedCatFood.datas.Clear();
            Bag.AddCount(GoodsBigType.CatFood, "1", 2);
            Bag.AddCount(GoodsBigType.CatFood, "2", 4);
            Basin.foodNum = holds;
            Basin.pointTimestamp = Time.currentStamp;
        });
        hub.TapInYard("cat_food/food");
        return hub;
    }
}

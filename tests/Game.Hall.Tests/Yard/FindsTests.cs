/*
 * Checks finds, boxes, notices and books of the yard, mostly by opening a sample dialog and
 * comparing the words it shows with what is stored. Bag tests first replace the lists they count
 * in Records, call a game rule, then read Saved or the same bag. Dialog tests open a YardSamples
 * dialog, tap named children and advance World, since the scene changes only as its time runs.
 * Where a test loads records again, it does so to compare stored values and not those in memory.
 */
using Engine;
using Gallery;
using Review;
using ZodiziHouseScene;
using OpenBoxProduct = Definition.Store.OpenBoxProduct;

namespace Game.Tests.Hall;

/// <summary>What the cats bring, hide and write.</summary>
public sealed class FindsTests : YardStage
{
    [Fact]
    public void All_that_boxes_are_said_to_hold_is_in_the_bag()
    {
        var player = HallPlayer.Make();
        var bag = player.bag;
        // One box more than is opened, so that the remainder of 1 shows that sixty were taken and
        // the entry was kept.
        bag.ownedBoxes = [new() { id = "1", count = 61 }];
        bag.ownedfrags = [];
        bag.ownedGoods = [];
        bag.ownedVegetableSeeds = [];
        bag.ownedFishFoods = [];
        int stars = player.allStar;
        var shown = new List<OpenBoxProduct>();
        // The listener must be in place before the boxes are opened, because the product reaches
        // the test only as a message. Messages with another kind of object are passed over.
        KVX.MessageCenter.AddMessageListener(typeof(MainViewMediator).FullName!,
            message => shown.AddRange(new[] { message.obj }.OfType<OpenBoxProduct>()));
        GameRule.Cat.OpenBagBox4(60);
        var product = Assert.Single(shown);
        var saved = Saved.bag;
        Assert.Equal(1, Owned(saved.ownedBoxes, "1"));
        Assert.Equal(stars + product.star, Saved.allStar);
        // Sixty boxes with two to four things each give 120 to 240. Each star counts as one thing,
        // as does each id in the three comma lists.
        Assert.InRange(
            product.star + ThisFunction.SplitComma($"{product.seeds},{product.goodsFragments},{product.fishfoods}").Length, 120, 240);
        Assert.All(OpenBoxProduct.Counted(product.seeds), seed => Assert.Equal(seed.Value, Owned(saved.ownedVegetableSeeds, seed.Key)));
        Assert.All(OpenBoxProduct.Counted(product.fishfoods), bait => Assert.Equal(bait.Value, Owned(saved.ownedFishFoods, bait.Key)));
    }

    [Fact]
    public void Boxes_of_cats_and_of_judges_count_as_opened()
    {
        var bag = HallPlayer.Make().bag;
        // Both kinds of box feed the one counter of achievement 52: two of id 1 and one of id 2_1
        // make 3.
        bag.ownedBoxes = [new() { id = "1", count = 2 }, new() { id = "2_1", count = 1, rewards = "1_260" }];
        GameRule.Cat.OpenBagBox4(2);
        GameRule.Cat.OpenMasterBox(1, 1);
        Assert.Equal(3, GameRule.Task.GetAchievementOutput("52")!.currentNum);
    }

    [Fact]
    public void Enough_fragments_become_goods()
    {
        var bag = HallPlayer.Make().bag;
        // Nine fragments and the three 20s of the product make twelve. Ten of them become one
        // piece of goods 3, noted as "20-1", and two remain. Fragment 18 had no entry in the bag
        // and gets one with a count of 1.
        bag.ownedfrags = [new() { id = "20", count = 9 }];
        bag.ownedGoods = [];
        var product = new OpenBoxProduct { goodsFragments = "20,18,20,20" };
        GameRuleSpace.GameRule_Cat._SaveCatBoxProduce4(product);
        Assert.Equal("20-1", product.fragToGoodsCount);
        Assert.Equal(2, Owned(bag.ownedfrags, "20"));
        Assert.Equal(1, Owned(bag.ownedfrags, "18"));
        Assert.Equal(1, Owned(bag.ownedGoods, "3"));
    }

    [Fact]
    public void A_boxs_list_counts_each_kind_and_a_cats_visits_are_summed()
    {
        // The list joins equal things into one row with their number, so the expected rows hold
        // each kind once. Of the harvest only the first three rows are compared.
        Assert.Equal(["南瓜种子 +2", "紫薯种子 +1", "甜味剂标签 4/10 2", "沙漏碎片 0/10", "面包屑 +1"], Rows(Open(YardSamples.PickUp()).Object, "giftPanel"));
        Assert.Equal(["芝麻糊 +10 亲密度 50/100 +1", "奶盖 +30 亲密度 96/100 +2", "半半 +12 亲密度 20/100 没带礼物"],
            Rows(Open(YardSamples.Harvest()).Object, "Frame_Cat/HarvestPanel")[..3]);
    }

    [Fact]
    public void A_hidden_thing_is_saved_before_it_is_taken()
    {
        // The sample's text gives kind, id and count: "1,4,2" is two of fish food 4. Nothing is
        // tapped, so the count read from Saved must have been written by opening alone.
        Assert.Contains("x2 秘制鱼饵 被发现啦！", Words(Open(YardSamples.HiddenThing("1,4,2")).Object));
        Assert.Equal(2, Owned(Saved.bag.ownedFishFoods, "4"));
        // Kind 5 is a collection piece. It is stored with a count of 1 although the text says 3.
        Open(YardSamples.HiddenThing("5,50,3"));
        Assert.Equal([("50", 1, true)], Saved.bag.ownedCollections.Select(owned => (owned.id, owned.count, owned.isNew)));
    }

    [Fact]
    public void The_log_begins_with_the_latest_and_is_read_afterwards()
    {
        string[] rows = Rows(Open(YardSamples.Log()).Object, "logPanel");
        // Only the first two words of a row, its age and its name, are compared; the rest of the
        // entry is cut off.
        Assert.Equal(["1分钟前 橘子", "25分钟前 小番茄", "1小时前 奶盖", "3小时前 食盆", "1天前 猫砂盆", "2天前 猫咪电视"],
            rows.Select(row => string.Join(' ', row.Split(' ')[..2])));
        Records.LoadCatLogData();
        Assert.Equal(6, Records.CatLogData!.logList.Count(entry => entry.isRead == 0));
    }

    [Fact]
    public void A_new_keepsake_comes_first_and_is_new_until_it_is_looked_at()
    {
        var dialog = Open(YardSamples.Collection());
        var pages = dialog.Object.Need("collectionPanel/ScrollView/Viewport/Content").Children;
        // Four pages of fifteen cells. The last cell of the first page opens nothing when tapped,
        // while the first cell opens the piece's dialog.
        Assert.Equal([15, 15, 15, 15], pages.Select(page => page.Need("ToyGrid").Children.Count));
        TapOn(pages[0].Need("ToyGrid").Children[14]);
        Assert.Null(Above<PickupCollectionDialog>(dialog));
        TapOn(pages[0].Need("ToyGrid").Children[0]);
        Tap(Above<PickupCollectionDialog>(dialog), "btn_share2");
        Assert.StartsWith("《海螺》放在耳边", World.Platform.Clipboard.Text);
        // Looking at the first piece has cleared its mark in the saved bag, which leaves 23 as the
        // only new one.
        Assert.Equal(["23"], Saved.bag.ownedCollections.Where(owned => owned.isNew).Select(owned => owned.id));
    }

    [Fact]
    public void A_tap_on_a_dot_turns_the_book_to_its_page()
    {
        var dialog = Open(YardSamples.Collection());
        TapOn(dialog.Object.Need("collectionPanel/dots/Viewport/Content").Children[2]);
        World.Advance(2);
        // The position runs from 0 to 1 over four pages, so the page at index 2 lies at 2 / (4 -
        // 1). Two seconds let the turning come to rest.
        Assert.Equal(2 / 3f, dialog.Object.Need<ScrollView>("collectionPanel/ScrollView").Position.X, 0.01f);
    }

    [Fact]
    public void A_complete_group_pays_once()
    {
        var dialog = YardSamples.Collection();
        Tap(dialog, "t2");
        World.Tick();
        Assert.Equal(["海边来的 1000 领取", "街上捡来的 750", "旧时光 1500", "厨房失踪案 ???"], Rows(dialog.Object, "rewardPanel/ScrollView")[..4]);
        // The row is found by its name, and its button pays the 1000 shown there. Afterwards the
        // row reads as received and the tab loses its mark, so neither offers the reward again.
        TapOn(Row(dialog.Object, "rewardPanel/ScrollView", "海边来的").Need("rewardCoin/btn_reward"));
        Assert.Contains("1000", Words(Above<CollectionRewardOkDialog>(dialog).Object));
        Assert.Equal(13_800, Saved.allIncome);
        Assert.Equal("1,3", string.Join(',', Saved.bag.ownedCollectionGroup));
        Assert.Equal("海边来的 1000 已领取", Rows(dialog.Object, "rewardPanel/ScrollView")[0]);
        Assert.False(dialog.Object.Need("LableToggle/t2/new").Active);
    }

    [Fact]
    public void The_albums_latest_page_names_the_cats_as_the_player_does()
    {
        var dialog = YardSamples.Album(12);
        Records.PlayerData!.bag.ownedCats = [new() { id = "3", nickname = "团团" }];
        // A closed mark with A:3 becomes the nickname of cat 3, and the one with B:1 leaves no
        // text. The bare "100%%" is no such mark and must survive. Entry 11 is the twelfth, which
        // the list puts at row 0.
        Records.CatDiaryData!.datas[11].content = "和%%A:3%看雪%%B:1%，100%%";
        World.Advance(1);
        Assert.Equal("12/35", Words(dialog.Object.Need("PagePanel")));
        TapOn(dialog.Object.Need<ListView>("ScrollView").RowAt(0)!.Object);
        Assert.Equal("第一场雪 和团团看雪，100%% 雪球", Words(Above<PickupCatEventCardDialog>(dialog).Object.Need("Middle")));
    }

    [Fact]
    public void The_albums_coins_lead_to_the_shop_and_are_counted_anew_after_it()
    {
        var dialog = YardSamples.Album(0);
        Tap(dialog, "btn_goldcoin");
        // The sum changes while the shop lies above the album, so the label is right only if it is
        // read again once the shop is dismissed.
        Records.PlayerData!.allIncome = 77;
        World.Advance(1);
        Above<PropShopDialog1>(dialog).Dismiss();
        Assert.Equal("77", Words(dialog.Object.Need("Frame_Top/btn_goldcoin")));
    }

    [Fact]
    public void Of_six_notices_five_stay_and_they_go_one_after_another()
    {
        var board = new SceneObject("board").Add<YardMessageTips>();
        board.Hint = new SceneObject("hint");
        var made = Enumerable.Range(0, 6).Select(_ => board.MakeTip()).ToList();
        // The sixth notice pushes out the first. The other five stand 50 apart around the middle,
        // the oldest on top.
        Assert.Equal([100, 50, 0, -50, -100], board.Tips.Select(tip => tip.LocalPosition.Y));
        World.Advance(3);
        // After three seconds the second notice has gone too, and the third is half faded, which
        // shows that they leave in turn and not together.
        Assert.Equal(made[2..], board.Tips);
        Assert.Equal(0.5, board.Tips[0].Get<Group>()!.Alpha, 0.05);
    }

    [Fact]
    public void The_strip_shows_which_levels_a_cat_has_reached()
    {
        CatSamples.LevelStrip("3", "5");
        World.Advance(0.5);
        // The shown rows are sorted by index, because the names below are compared in order.
        var rows = LevelController.Instance.mLoopListView.Shown.OrderBy(row => row.Index)
            .Select(row => row.Object.Need("levelPanel/middleImg")).ToList();
        Assert.Equal(["Lv.1", "Lv.2", "Lv.3"], rows.Take(3).Select(Words));
        Assert.Equal(5, rows.Count(cell => cell.Get<Image>()!.Source!.EndsWith("blueBg", StringComparison.Ordinal)));
        // Ids count from one and the list from zero, so id 5 is found at index 4.
        Assert.Equal(LevelController.Instance.datas[4], LevelDataSource.Get().GetItemDataById("5"));
    }
}

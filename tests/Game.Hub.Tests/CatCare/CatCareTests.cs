/*
 * Plays through a cat's page in the hub: feeding, answering, dressing, and buying another cat. The
 * constructor of the fixture builds a fresh hub at shop level 12 from the samples' stock for each
 * test, and Dispose ends it. Most tests shape the save through Cat and Bag, call Open for cat 3,
 * act through the player, and compare the save, the page's view data and the previewed cat.
 * Changes to the save usually come before Open, because the page is meant to start from them.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gallery;
using Gloabal;
using static Gloabal.CatInteractType;
using UI = Davo3VScene.Define.UI;

namespace Game.Tests.Hub;

public sealed class CatCareTests : IDisposable
{
    /// <summary>
    /// Also the highest level that feeding can reach here, so tests place the cat relative to it,
    /// such as 12 - 3 = 9.
    /// </summary>
    private const int ShopLevel = 12;

    /// <summary>
    /// Field initializers run before the constructor's body, so the player can already take its
    /// world from here.
    /// </summary>
    private readonly HubStage hub = new(ShopLevel, before: CatCareSamples.Stock);
    private readonly JourneyPlayer player;

    public CatCareTests() => player = new JourneyPlayer(hub.World);

    private static BagData Bag => ProxyCollection.bagProxy.data;

    /// <summary>
    /// Looked up again at each use, so it follows the save. The samples must have put cat 3 there,
    /// or its members throw.
    /// </summary>
    private static CatOwnedInfo Cat => Bag.ownedCat.GetData("3")!;

    private static CatDetailViewData Shown => ProxyCollection.GetFacade().InstanceProxy<CatDetailViewDataProxy>().data;

    /// <summary>
    /// Needs a preview with a cat in it, so it can be read only while a page that shows one is
    /// open.
    /// </summary>
    private static CatCloth PreviewCloth => CatPreview.Current!.Cat!.Poses.CatCloth!.Get<CatCloth>()!;

    public void Dispose() => hub.Dispose();

    [Fact]
    public void A_cat_on_offer_in_the_wardrobe_s_shop_can_be_seen_and_bought()
    {
        // The gems are added before the balance is noted, so the price of 400 is covered whatever
        // the stock holds and the later difference is the purchase alone.
        ProxyCollection.bagProxy.Buy(GoodsBigType.Money, $"{MoneyType.Diamond:D}", 400);
        long gems = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        Open();
        player.Tap("ChangeClothButton", 1);
        player.Tap("GoShopButton", 1);
        KVX.Rule.Base.ShowDetailDialog(new BuyGoodsInput { goodsType = GoodsBigType.Cat, id = "29", money = new(MoneyType.Diamond, 400) });
        player.Wait(1.5);
        // The preview must already show the cat on offer before it is owned.
        Assert.Equal("cat29", CatPreview.Current!.Cat!.Name);

        player.Tap("btn_buy", 1);
        player.Settle();
        Assert.NotNull(Bag.ownedCat.GetData("29"));
        Assert.Equal(gems - 400, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        // The purchase leaves the pages, so the hub's own camera has to be running again.
        Assert.True(MainView.sceneViewHolder.camera3D is { IsOn: true, Object.Active: true });
    }

    [Fact]
    public void A_listed_cat_gets_its_coat_in_the_resolution_that_is_asked_for()
    {
        var cat = hub.World.FindAny<CatCyc3D>()!.Cats.First();
        // Replaces the list with one entry for this cat. The two coats differ in size, 8 against 2
        // pixels, so the width alone tells which one was put on.
        KVX.ISP.ModuleDisplay.Instance.catPrefabArray = [new() { id = $"{cat.catID}", textrue = Coat(8), textrue_low = Coat(2) }];
        var tool = new YardCatTool(MainView.sceneViewHolder.ground!);
        // Goes from high to low on the same cat, so the second round also proves that a coat
        // already set is replaced.
        foreach (var (isHigh, width) in new[] { (true, 8), (false, 2) })
        {
            tool.SwitchMaterialTextrue(isHigh);
            Assert.Equal(width, cat.Poses.catAni.Get<ModelView>()!.Material()!.MainPicture!.Width);
        }

        static Picture Coat(int side) => new("coat", SkiaSharp.SKImage.Create(new SkiaSharp.SKImageInfo(side, side)));
    }

    /// <summary>
    /// The factor is 1 without a wish for food, 2 for a wish for any snack, and 3 for the very
    /// snack that was named. The last row has a named wish but feeds another snack, which counts
    /// once and still ends the wish.
    /// </summary>
    [Theory]
    [InlineData(Hello, 1, true)]
    [InlineData(Snacks, 2, false)]
    [InlineData(Snacks_Specified, 3, false)]
    [InlineData(Snacks_Specified, 1, false)]
    public void A_snack_costs_one_piece_and_counts_more_when_wished_for(CatInteractType wish, int times, bool stillTalks)
    {
        Cat.level = 11;
        Cat.likable = 0;
        CatCareSamples.Prompt("3", wish);
        Open();
        player.Tap("DevelopButton");
        // A selection made by itself is left behind by going back. If it outlived the page, the
        // meal below would hold more than one snack and the gain would not match.
        player.Tap("btn_AutoAdd");
        Assert.NotEmpty(Shown.selectSnacksList);
        player.Tap("btn_back");
        player.Tap("DevelopButton");
        // Index pairs each card with its place in the list, which is also the number in the name
        // of its item on the page. Choosing by factor finds the wished snack or another one as the
        // case needs.
        var (place, card) = Shown.snacksList.Index().First(each => each.Item.multiple == times);
        player.Tap($"item{place}/touchArea");
        bool isBubbleGone = false;
        // Must listen before the meal, since the message is sent in its course. The |= keeps a hit
        // when other messages follow.
        KVX.MessageCenter.AddMessageListener(typeof(YardMediator).FullName!, message =>
            isBubbleGone |= message.what == (int)YardMediator.MsgKey.Clear_Cat_SpeakPop);
        player.Tap("btn_feed", 1);

        // A level gained takes its share out of likable, so the experience of the levels passed is
        // added back. From 11 to 12 that is the range 11 to 11.
        int gained = Cat.likable + ProxyCollection.GetFacade().InstanceProxy<CatLevelSourceDataProxy>().GetExpByLevel(11, Cat.level - 1);
        Assert.Equal(card.exp * times, gained);
        Assert.Equal(2, Bag.ownedSnacks.GetData(card.id)!.count);
        Assert.Equal(stillTalks, Cat.hasInteract);
        Assert.Equal(stillTalks, !isBubbleGone);
        Assert.Contains("已选择0/4", player.Words);
    }

    [Fact]
    public void The_snack_that_a_cat_wishes_for_is_named_even_when_there_is_none()
    {
        CatCareSamples.Prompt("3", Snacks_Specified);
        // The name comes from the source table, not from the bag, as the bag loses this snack
        // before the page opens.
        string wish = ProxyCollection.snacksSourceDataProxy.GetData(Cat.interactParam)!.name;
        Bag.ownedSnacks.datas.RemoveAll(owned => owned.id == Cat.interactParam);
        Open(CatDetailViewData.Training);
        Assert.Contains($"想吃{wish}，没有了", player.Words);
    }

    [Fact]
    public void The_cat_can_be_fed_once_a_snack_is_chosen()
    {
        Open(CatDetailViewData.Training);
        Assert.False(Feed().Interactive);
        player.Tap("item0/touchArea");
        Assert.True(Feed().Interactive);
        // A second tap on the same snack takes it back, which empties the selection and locks the
        // button again.
        player.Tap("item0/touchArea");
        Assert.False(Feed().Interactive);

        Button Feed() => player.Seen("btn_feed")!.Get<Button>()!;
    }

    [Fact]
    public void A_cats_page_tells_what_it_is_good_for_and_leaves_its_story_to_the_introduction()
    {
        Open(CatDetailViewData.Plain);
        Assert.Contains("客人想要「神秘」就派它", hub.Words);
        Assert.DoesNotContain(Shown.description, hub.Words);
        // The story must be absent before this tap, or finding it afterwards would prove nothing.
        hub.TapSeen("IntroduceButton");
        Assert.Contains(Shown.description, hub.Words);
    }

    [Fact]
    public void A_long_press_on_a_snack_tells_its_story()
    {
        Open(CatDetailViewData.Training);
        string snack = Shown.snacksList[0].name;
        // Holding for a second is what sets this apart from a tap, which would choose the snack.
        player.Hold(player.PlaceOf(player.Seen("item0/touchArea")!), 1);
        Assert.Equal(snack, hub.World.FindAny<SnacksIntroduceUIForm>()!.Object.Need<Text>("UI/name").Text);
    }

    [Fact]
    public void Snacks_lie_only_before_the_cat_that_was_fed()
    {
        Open(CatDetailViewData.Training);
        player.Tap("item0/touchArea");
        // Waits only 0.6 seconds so that the meal is still lying there when it is looked for.
        player.Tap("btn_feed", 0.6);
        Assert.Contains(Meal(), snack => snack.ActiveSelf);
        // Moves to whichever side has a neighbour. The short wait matters: the snacks must vanish
        // with the change of cat, not because the meal has run its time.
        player.Tap(Shown.rightCatId != "" ? "RightButton" : "LeftButton", 0.1);
        Assert.DoesNotContain(Meal(), snack => snack.ActiveSelf);

        IEnumerable<SceneObject> Meal() => hub.World.FindAny<CatDetailUIForm>()!.meal.Children;
    }

    [Fact]
    public void Feeding_stops_at_the_level_of_the_shop()
    {
        // Plenty of each snack, so that feeding can end only at the level and not for want of
        // food.
        Bag.ownedSnacks.datas.ForEach(snack => snack.count = 99);
        Cat.level = ShopLevel - 3;
        Open(CatDetailViewData.Training);

        // Starts at level 9 and has to reach 12. The limit of 20 meals keeps a cat that stops
        // gaining from looping forever, and the check of the level below then fails.
        for (int meals = 0; meals < 20 && Cat.level < ShopLevel; meals++)
        {
            player.Tap("btn_AutoAdd");
            Assert.InRange(Shown.selectSnacksList.Count, 1, 4);
            player.Tap("btn_feed", 1);
        }

        player.Tap("item0/touchArea");
        Assert.Equal(ShopLevel, Cat.level);
        // At the shop's level a tap on a snack is refused, so nothing is waiting to be added.
        Assert.Equal(0, Shown.addLikable);
        Assert.Contains("店铺等级太低了", player.Words);
    }

    [Theory]
    [InlineData("item0/touchArea")]
    [InlineData("btn_AutoAdd")]
    public void A_cat_at_the_last_level_does_not_send_the_player_to_raise_the_shop(string button)
    {
        const int Top = 50;
        // Cat and shop both stand at 50, so the limit of the shop and the last level coincide. The
        // message about the last level has to win, since raising the shop would not help.
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = Cat.level = Top;
        Open(CatDetailViewData.Training);
        player.Tap(button);
        Assert.Contains("已经满级", player.Words);
        Assert.DoesNotContain("升级店铺", player.Words);
    }

    [Fact]
    public void Adding_by_itself_ends_at_a_snack_that_is_too_large()
    {
        const string Largest = "12", Smallest = "1";
        Bag.ownedSnacks.datas.Clear();
        ProxyCollection.bagProxy.Buy(GoodsBigType.Snacks, Largest, 1);
        ProxyCollection.bagProxy.Buy(GoodsBigType.Snacks, Smallest, 1);
        // One level below the shop and with nothing gained yet, the cat has room for exactly one
        // level's experience, which the largest snack exceeds.
        Cat.level = ShopLevel - 1;
        Cat.likable = 0;
        Open(CatDetailViewData.Training);
        player.Tap("btn_AutoAdd");
        // The automatic choice begins with the largest snack and ends there. It does not go on to
        // the smallest, although that one would fit, as the tap by hand shows next.
        Assert.Empty(Shown.selectSnacksList);

        player.Tap("item1/touchArea");
        Assert.Equal([Smallest], Shown.selectSnacksList.Select(card => card.id));
        // With the smallest already chosen, the largest is refused with a message instead of being
        // cut to fit.
        player.Tap("item0/touchArea");
        Assert.Contains("哎呀，材料太多了，经验已经超出最大值了，没法再添加啦！", player.Words);
    }

    [Fact]
    public void An_answer_to_a_word_that_the_cat_has_forgotten_leads_back_to_its_page()
    {
        CatCareSamples.Prompt("3", AskQuestion);
        Open(CatDetailViewData.Talking);
        // The word is dropped from the save after the page has opened, so the page still offers
        // answers to something that is no longer there.
        Cat.hasInteract = false;
        player.Tap("answer1");
        Assert.Contains("忘了刚才说到哪儿", player.Words);
        Assert.NotNull(player.Seen("DevelopButton"));
    }

    [Fact]
    public void New_snacks_leave_the_wardrobe_s_mirror_alone_and_wait_on_the_training_page()
    {
        Open();
        player.Tap("ChangeClothButton");
        // Turns the mirror away from cat 3, for which the page was opened. A refresh that fell
        // back to that cat would now be noticed.
        player.Tap("middlePanel/buttonPanel/RightButton");
        string mirrored = CatPreview.Current!.Cat!.Name;
        // Clears the old pieces first, so the count on the card must be exactly the 7 bought.
        Bag.ownedSnacks.datas.RemoveAll(snack => snack.id == "1");
        ProxyCollection.bagProxy.Buy(GoodsBigType.Snacks, "1", 7);
        player.Wait(0.5);
        Assert.Equal(mirrored, CatPreview.Current!.Cat!.Name);

        player.PressBack();
        player.Tap("DevelopButton");
        // A missing card gives null here, which fails against 7 instead of throwing.
        Assert.Equal(7, Shown.snacksList.Find(card => card.id == "1")?.num);
    }

    [Theory]
    [InlineData(true, "kaixin")]
    [InlineData(false, "bukaixin")]
    public void An_answer_ends_the_question_and_only_the_right_one_is_rewarded(bool isRight, string mood)
    {
        CatCareSamples.Prompt("3", AskQuestion);
        long before = Bag.ownedCookingMaterial.datas.Sum(material => material.count);
        Open(CatDetailViewData.Talking);
        // Reads as (rightIdx == 0) == isRight. With rightIdx 1, a right answer gives false == true
        // and so answer2, while a wrong one gives false == false and so answer1.
        player.Tap(Shown.interactData.rightIdx == 0 == isRight ? "answer1" : "answer2");

        Assert.False(Cat.hasInteract);
        Assert.Equal(mood, CatPreview.Current!.Cat!.Poses.catAni.State);
        // A right answer brings one or two materials, a wrong one none. They are in the bag at
        // once, although the reward's dialog comes later.
        Assert.InRange(Bag.ownedCookingMaterial.datas.Sum(material => material.count) - before, isRight ? 1 : 0, isRight ? 2 : 0);
        Assert.DoesNotContain("GetRewardUIForm", hub.Dialogs); // it would cover the cat
        // Gives the mood time to play out. After it the page and its preview are gone, and the
        // reward is shown if there is one.
        player.Wait(3);
        Assert.Equal(isRight, hub.Dialogs.Contains("GetRewardUIForm"));
        Assert.DoesNotContain(UI.CatDetailDialog, hub.Dialogs);
        Assert.Null(CatPreview.Current);
    }

    /// <summary>A wish stays until the cat is fed, and the player may promise the snack again and again.</summary>
    [Fact]
    public void A_wish_can_be_answered_until_the_cat_is_fed()
    {
        CatCareSamples.Prompt("3", Snacks);
        for (int times = 0; times < 2; times++)
        {
            Open(CatDetailViewData.Talking);
            player.Tap(Shown.interactData.rightIdx == 0 ? "answer1" : "answer2");
            player.Wait(3);
            // Closes whatever the answer has left open, so that the second round starts from the
            // hub as the first did.
            CloseDialogCommand.CloseAll();
            player.Wait(1);
        }

        Assert.True(Cat.hasInteract);
        // Both promises count in the statistics, though the wish itself is still open.
        Assert.Equal(2, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Cat_Interact_Word).count);
    }

    [Fact]
    public void A_cat_looks_at_the_player_until_something_else_takes_it()
    {
        Open();
        player.Wait(12);
        Assert.InRange(AngleOfGaze(), 0, 15);
        // This mood turns the head away. After 1.5 seconds it must be at least 25 degrees off, and
        // 4 seconds later the gaze must have returned.
        CatPreview.Current!.Cat!.Poses.ani_bukaixin();
        player.Wait(1.5);
        Assert.InRange(AngleOfGaze(), 25, 90);
        player.Wait(4);
        Assert.InRange(AngleOfGaze(), 0, 15);

        // The dot product of two unit vectors is the cosine of the angle between them. A product
        // of 1 gives 0 degrees, a look straight at the camera, and 0.5 gives 60.
        static double AngleOfGaze()
        {
            var stage = CatPreview.Current!.Object;
            var head = stage.FindDeep("Head_M")!;
            var toPlayer = Vector3.Normalize(stage.Need("Camera").Position - head.Position);
            return double.RadiansToDegrees(Math.Acos(Vector3.Dot(head.Forward, toPlayer)));
        }
    }

    [Fact]
    public void One_piece_dresses_one_cat_until_it_is_taken_off()
    {
        // Brings the cats into the hub, where the clothes are checked as well as in the preview.
        HubCatSamples.CallAll();
        Open();
        Assert.NotNull(player.Seen("ChangeClothButton/reddot"));
        player.Tap("ChangeClothButton");
        player.Tap("cloth1/touchArea");
        Assert.Equal("2", Cat.clothId);
        Assert.Equal(2, PreviewCloth.clothNowID);
        // The vest raises only the second of the cat's four tags, by the same 5 that the list of
        // cats shows as +5%.
        Assert.Equal([0, 5, 0, 0], Cat.tagList.Select(tag => tag.addPercent));

        player.Tap("MyCatButton");
        Assert.Equal("+5%", player.Seen("hasCloth/tag/num")!.Get<Text>()!.Text);
        player.PressBack();

        player.Tap("middlePanel/buttonPanel/RightButton");
        // A piece that another cat wears is dimmed, and the tap on it must change neither cat.
        Assert.True(player.Seen("cloth1/dataView")!.Get<Group>()!.Alpha < 1);
        player.Tap("cloth1/touchArea");
        Assert.Equal(1, Bag.ownedCat.datas.Count(cat => cat.clothId == "2"));
        Assert.Equal(0, PreviewCloth.clothNowID);
        var inHub = hub.World.FindAny<CatCyc3D>()!.Cats.Where(cat => cat.Poses.CatCloth!.Get<CatCloth>()!.clothNowID == 2);
        Assert.Equal([3], inHub.Select(cat => cat.catID));

        player.PressBack();
        Assert.Equal("cat3", CatPreview.Current!.Cat!.Name);
        Assert.Equal(2, PreviewCloth.clothNowID);
        Assert.Null(player.Seen("ChangeClothButton/reddot"));
        // The preview was in use by the wardrobe, so coming back must leave the page a picture
        // whose camera still exists.
        Assert.NotNull(player.Seen("CatRawImage/picture")!.Get<CameraPicture>()!.Camera.Alive());

        player.Tap("ChangeClothButton");
        player.Tap("TakeOffButton");
        Assert.Equal("", Cat.clothId);
        Assert.Equal(1, Bag.ownedCatCloth.GetData("2")!.unUsedCount);
        Assert.Empty(PreviewCloth.Pieces);
    }

    /// <summary>
    /// Cats 2 and 4 gain from the vest. Cat 9 lacks its tag altogether, and cat 11 gets the tag
    /// only at level 5, so each has its own words.
    /// </summary>
    [Theory]
    [InlineData("2", null)]
    [InlineData("4", null)]
    [InlineData("9", "它没有“乖巧”，这身只图好看")]
    [InlineData("11", "“机灵”要到5级才有，先穿个好看")]
    public void A_cloth_shows_its_strongest_bonus_and_says_when_it_does_nothing_for_the_cat(string catId, string? words)
    {
        // Not each of these cats is sure to be in the stock, and the rows below need an owned one.
        if (Bag.ownedCat.GetData(catId) == null)
            ProxyCollection.bagProxy.BuyCat(catId);

        var vest = ClothRows.Owned(0, Bag.ownedCat.GetData(catId)).Find(cloth => cloth.id == "2")!;
        // The strongest bonus is the last entry of the list, and it decides whether the vest is
        // wasted on this cat.
        Assert.Equal("乖巧", vest.taglist[^1].name);
        Assert.Equal(words != null, vest.isWasted);

        hub.Open(UI.CatChangeClothDialog, catId);
        player.Tap("cloth1/touchArea", 0.5);
        Assert.Equal("2", Bag.ownedCat.GetData(catId)!.clothId);
        Assert.Equal(words != null, player.Words.Contains("好看"));
        Assert.Contains(words ?? "", player.Words);
    }

    [Fact]
    public void Tabs_filter_the_clothes_until_another_cat_is_picked()
    {
        var wardrobe = ProxyCollection.GetFacade().InstanceProxy<CatChangeClothViewDataProxy>();
        hub.Open(UI.CatChangeClothDialog, "3");
        player.Tap("Toggle6");
        Assert.Equal(["3", "5", "9", "20"], wardrobe.data.clothList.Select(cloth => cloth.id));

        // A long press explains the piece and does not put it on, as the empty clothId at the end
        // confirms.
        player.Hold(player.PlaceOf(player.Seen("cloth0/touchArea")!), 1);
        Assert.Contains("呆萌提升12%", player.Words);
        player.PressBack();
        player.Tap("MyCatButton");
        player.Tap("cat0/touchArea");
        Assert.Equal(Bag.ownedCat.datas[0].id, wardrobe.data.id);
        // Choosing a cat drops the filter, so the four pieces of the tab become the full list of
        // 20.
        Assert.Equal(20, wardrobe.data.clothList.Count);
        Assert.Equal("", Cat.clothId);
    }

    [Fact]
    public void Every_cloth_has_pieces_for_every_type_of_body()
    {
        // Pairs each row with each of the six body types, so a single missing model for one body
        // is found.
        var sets =
            from row in ProxyCollection.catClothSourceProxy.data.datas
            from bodyType in Enumerable.Range(1, 6)
            select (row.headgear, Set: ClothSet.Parse(row.prefabName, bodyType)!);
        Assert.All(sets, each =>
        {
            Assert.True(Has(each.Set, "cloth") || Has(each.Set, "ring"));
            // Works both ways: headgear must have a piece for the head, and other clothes must
            // not.
            Assert.Equal(each.headgear == 1, Has(each.Set, "head"));
        });

        bool Has(ClothSet set, string part) => hub.World.Templates.Exists(set.PathOf(part)!);
    }

    [Fact]
    public void Clothes_keep_to_the_body_whatever_the_cats_do_and_an_unknown_cloth_stays_in_the_save()
    {
        CatCareSamples.DressAll();
        Cat.clothId = "999";
        var director = hub.World.FindAny<CatCyc3D>()!;
        // Applies the save to the cats in the hub. It must follow the change to 999 so that the
        // unknown id is really tried.
        director.LoadCloths();

        // A hundred looks 0.3 seconds apart cover 30 seconds of whatever the cats are doing.
        for (int look = 0; look < 100; look++)
        {
            player.Wait(0.3);
            // Body and clothes have a chest bone of the same name, and their distance shows
            // slipping. Cats without pieces are left out. Max throws on an empty list, so the test
            // cannot pass with nobody dressed.
            var chests = director.Cats.Where(cat => cat.Poses.CatCloth!.Children.Count > 0).Select(cat =>
                Vector3.Distance(cat.Poses.catAni.Object.FindDeep("Spine3_M")!.Position,
                    cat.Poses.CatCloth!.FindDeep("Spine3_M")!.Position));
            Assert.InRange(chests.Max(), 0, 0.05f);
        }

        Assert.Equal("999", Cat.clothId);
    }

    private void Open(int status = CatDetailViewData.Plain) =>
        hub.Open(UI.CatDetailDialog, new CatDetailInputData { catId = "3", status = status });
}

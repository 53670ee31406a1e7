/*
 * Tries what a player can do in the room of the house: tap the cats and the bowl, open the pet
 * shop, adopt cats and buy furniture. Most tests call Enter, which makes a player on day 40 and
 * loads the house, then change the shared records and tap objects of the scene. Dialogs are
 * checked through their words and the effects through the player's records. The tests of eating
 * and of the order of toys need no scene and call the rules directly, with times or days chosen
 * for them.
 */
using Engine;
using Gallery;
using Review;
using ZodiziHouseScene;
using static Review.PetShopDialog1;

namespace Game.Tests.Hall;

/// <summary>What can be done in the room of the house.</summary>
public sealed class HouseRoomTests : PopupStage
{
    private const string Room = "BG/Background_p/";

    /// <summary>
    /// In seconds, as the game's timestamps are.
    /// </summary>
    private const int Hour = 3600;

    private static ClientDefine.Store.PlayerCat4 Yard => Records.PlayerCatData4!;

    [Fact]
    public void The_cats_and_the_bowl_answer_a_tap()
    {
        Enter();
        TapOn(World.Find(Room + "cat/tap")!, 1);
        string name = Shown<FeedSnackDialog>().Object.Need<Text>("UI/topPanel/catPanel_back/nameBg/Text").Text;
        // The cat on the rug must be one of the player's own, but not the one that is minding the
        // shop.
        Assert.Contains(Player.bag.ownedCats, cat => cat.nickname == name && cat.id != Player.hungupCat);
        Shown<FeedSnackDialog>().Dismiss();

        TapOn(World.Find(Room + "bowl")!, 1);
        Shown<FeedDialog>().Dismiss();
        TapOn(World.Find(Room + "sleeper/tap")!, 1);
        Assert.True(IsShown<CatInteractDialog>());
    }

    [Fact]
    public void A_double_tap_on_the_task_to_stroke_a_cat_leaves_the_guide_to_that()
    {
        const string Stroking = "4";
        Enter();
        Yard.guideState_touch = 0;
        // The tasks are dated now, so that the stroking task set below is not replaced by a new
        // daily draw.
        Records.Task!.dailyTimestamp = GameRule.Time.currentStamp;
        Records.Task.daily1Progress = Stroking;
        Records.Task.daily1State = 0;
        Popups.ShowTaskDialog();
        World.Advance(1);
        var stroking = Shown<TaskDialog>().Object.GetAllBelow<TaskItemController>(hidden: false)[0];
        // The point is worked out once, because the list closes after the first tap. The second
        // tap then lands on whatever has opened in the same place.
        var go = World.DrawOrder.CenterOnScreen(stroking.Object.FindDeep("go")!)!.Value;
        World.Tap(go, 0.2);
        World.Tap(go, 1);
        var cat = Shown<FeedSnackDialog>().Object.GetBelow<catpanel>()!;
        // The second half of the double tap must not dismiss the guide. A separate tap a second
        // later does.
        Assert.True(cat.Guide.Active);
        World.Tap(go, 1);
        Assert.False(cat.Guide.Active);
    }

    [Fact]
    public void Words_of_the_keeper_stay_as_long_when_they_replace_others()
    {
        Enter();
        var keeper = new ShopAssistantWordTool(World.FindAll<MainView>()[0]);
        for (int words = 0; words < 2; words++)
        {
            keeper.Say("今天也要加油！");
            // The second words come 3 seconds after the first. At 6 seconds they must still be
            // there, which would fail if the timer of the first removed them, and 5.5 seconds
            // after they were said they must be gone.
            World.Advance(3);
        }

        Assert.NotNull(World.Find("Canvas/UI/Frame_Middle/ShopAssistantFrame/Word"));
        World.Advance(2.5);
        Assert.Null(World.Find("Canvas/UI/Frame_Middle/ShopAssistantFrame/Word"));
    }

    [Fact]
    public void Who_adopts_a_fourth_cat_hears_of_the_achievement()
    {
        Enter();
        // Cuts the cats down to three, so that the next one is the fourth. The sample player needs
        // at least three, or RemoveRange throws.
        Player.bag.ownedCats.RemoveRange(3, Player.bag.ownedCats.Count - 3);
        OpenForHouse(BigTabType.Cat);
        KVX.ResourceManager.GameStore.BuyCat("8", true);
        Shown<PetShopDialog1>().Dismiss();
        World.Advance(1);
        Assert.Contains("人间猫铃", Words(Shown<AchieveCompleteDialog>().Object));
    }

    [Fact]
    public void The_cat_that_comes_with_the_card_for_life_counts_at_once()
    {
        Enter();
        // The cat that comes with the card is taken out first. Otherwise it could be among the
        // three that stay, and the purchase would bring no fourth cat.
        Player.bag.ownedCats.RemoveAll(cat => cat.id == GameRule.Order.VipCat);
        Player.bag.ownedCats.RemoveRange(3, Player.bag.ownedCats.Count - 3);
        GameRule.Order.PaySuccess(HallShopSamples.Offer("402"));
        World.Advance(1);
        Assert.Contains("人间猫铃", Words(Shown<AchieveCompleteDialog>().Object));
    }

    [Fact]
    public void The_bowl_empties_while_the_player_only_looks_on()
    {
        Enter();
        Yard.basinFood = new() { id = "1", count = 30 };
        // The bowl was last reckoned 100 hours ago, long enough for its 30 portions to be eaten.
        // Just over a minute of play without a tap must then change the picture.
        Yard.basinTimestamp = $"{GameRule.Time.current - (100 * Hour)}";
        World.Advance(61);
        AssertShows($"Hall/Yard/EmptyBasin/{Player.bag.ownedCatBasin}", World.Find(Room + "bowl/picture")!);
    }

    [Fact]
    public void Cats_take_turns_on_the_rug()
    {
        Enter();
        // The cat is replaced when its dialog has been opened and closed, so three visits in a row
        // must give three names.
        var names = Enumerable.Range(0, 3).Select(_ =>
        {
            TapOn(World.Find(Room + "cat/tap")!, 1);
            string name = Shown<FeedSnackDialog>().Object.Need<Text>("UI/topPanel/catPanel_back/nameBg/Text").Text;
            Shown<FeedSnackDialog>().Dismiss();
            return name;
        }).ToList();
        Assert.Equal(3, names.Distinct().Count());
    }

    [Fact]
    public void What_is_bought_for_the_cats_stands_in_the_room_and_counts_as_set_out()
    {
        Enter();
        Assert.True(World.Find(Room + "nest/free")!.ActiveSelf);
        TapOn(World.Find(Room + "nest")!, 1);
        var shop = Shown<PetShopDialog1>();
        Assert.Contains("纸箱小屋", Words(shop.Object));
        Assert.Contains("其他", Words(shop.Object));
        shop.OnclickTagInstallationChild(PetShopShelves.ToysTag);
        World.Advance(0.5);
        TapOn(shop.Object.GetBelow<PetInstallationItemController>()!.Object.Need("Button"), 0.5);
        // Toys yield nothing by the hour, so their purchase dialog must not show a rate.
        Assert.DoesNotContain("/h", Words(Shown<BuyInstallationDialog>().Object));
        Shown<BuyInstallationDialog>().Dismiss();
        KVX.ResourceManager.GameStore.BuyFurniture(ClientDefine.PetShopGoodsType.CatHouse, "9");
        KVX.ResourceManager.GameStore.BuyFurniture(ClientDefine.PetShopGoodsType.CatHouse, "10");
        shop.Dismiss();
        World.Advance(0.5);
        Assert.False(World.Find(Room + "nest/free")!.ActiveSelf);
        var isSetOut = ClientDefine.AchievementType.Yard_Owned_CatHouse_And_Put;
        // Both houses count as set out, although the room has a single place for a nest.
        Assert.All(["9", "10"], house => Assert.Equal(1, GameRule.Task.GetTaskCurrentValueByType(isSetOut, new(), house)));
    }

    [Fact]
    public void The_masters_ladder_goes_on_once_its_cat_is_adopted()
    {
        Enter();
        // The ladder is stopped at level 4 by the lack of cat 1, so this cat is removed to make
        // the button for adopting it appear.
        Player.bag.ownedCats.RemoveAll(cat => cat.id == "1");
        Player.masterChanllenge.passedCount = 0;
        Player.masterChanllenge.level = 4;
        var ladder = Open(Popups.ShowMasterChallengeDialog());
        TapOn(ladder.Object.Need("Bottom/btn_Locked/Panel/Condition/c3/btn_adopt"), 1);
        TapOn(Shown<PetShopDialog1>().Object.FindDeep("Frame_cat")!.GetBelow<PetCatItemController>()!.Object.Need("Button"), 1);
        Tap(Shown<BuyCatDialog>(), "btn_buy");
        World.Advance(1);
        Shown<PetShopDialog1>().Dismiss();
        World.Advance(0.5);
        Assert.NotNull(GameRule.Cat.GetOwnedCat("1"));
        Assert.False(ladder.Object.Need("Bottom/btn_Locked/Panel/Condition/c3/btn_adopt").ActiveSelf);
    }

    /// <summary>
    /// Cats 2 and 5 together eat 30 portions an hour, so 180 become 150. After 100 hours the bowl
    /// stops at 0 and does not go below, and a timestamp an hour ahead takes nothing away.
    /// </summary>
    [Theory]
    [InlineData(Hour, 180, 150)]
    [InlineData(100 * Hour, 180, 0)]
    [InlineData(-Hour, 180, 180)]
    public void The_cats_eat_as_the_bowl_foretells(int seconds, int before, int left)
    {
        Gallery.HallPlayer.Make();
        Player.bag.ownedCats = [new() { id = "2" }, new() { id = "5" }];
        // The first call settles whatever the sample player's bowl held, before the test sets its
        // own food and time.
        GameRule.Cat.EatFromBasin();
        Yard.basinFood = new() { id = "1", count = before };
        Yard.basinTimestamp = $"{GameRule.Time.current - seconds}";
        GameRule.Cat.EatFromBasin();
        // The second call follows at once and must take nothing more, as the hours before it have
        // already been reckoned.
        GameRule.Cat.EatFromBasin();
        Assert.Equal(left, Yard.basinFood.count);
    }

    [Fact]
    public void Things_stand_in_the_room_in_turn_and_a_new_one_first()
    {
        Player.bag.ownedCatToys = [];
        Assert.Null(OnDay(4));
        Player.day_progress = 4;
        KVX.ResourceManager.GameStore.BuyCatToy("1", true);
        Assert.Equal("1", OnDay(4));
        KVX.ResourceManager.GameStore.BuyCatToy("2", true);
        KVX.ResourceManager.GameStore.BuyCatToy("3", true);

        // The game may be closed meanwhile.
        Records.LoadPlayerData();
        // On day 4, when all three were bought, the newest, 3, is shown. From day 5 they take
        // turns: the day divided by the number of toys leaves 2, 0 and 1 for days 5, 6 and 7,
        // which gives toys 3, 1 and 2.
        Assert.Equal(["3", "3", "1", "2"], Enumerable.Range(4, 4).Select(OnDay));

        string? OnDay(int day) => ShowPlace.Choose(Player.bag.ownedCatToys, toy => toy.boughtOn, day)?.id;
    }

    [Fact]
    public void A_letter_that_has_come_lights_the_mailbox()
    {
        Enter();
        Assert.True(World.Find("Canvas/UI/ButtonGroup/ButtonTool/panel/btn_mail/dot")!.ActiveSelf);
    }

    /// <summary>
    /// The records are made and changed before the scene is loaded, since the room is set up from
    /// them. The long wait lets the house finish its entrance before anything is tapped.
    /// </summary>
    private void Enter()
    {
        Gallery.HouseSamples.House(40);
        Player.infinatePower = false;
        Records.LoadYardGroundData();
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);
    }
}

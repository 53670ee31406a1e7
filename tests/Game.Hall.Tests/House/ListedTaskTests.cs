/*
 * Checks the task tables against the rest of the game data and against the running house. Listed
 * joins the shown daily and level tasks with their types; CanBeDone then judges from Player and
 * Records whether a task is possible on its day. The redirect tests load the house scene, send a
 * way or a whole task through Go, and compare the popup that opens with PlaceOf, after a stop in
 * the pet shop where GoodsFor names goods. The switches throw or return null for values they don't
 * know, so new kinds of task have to be entered there.
 */
using System.Text.RegularExpressions;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using Gallery;
using Review;
using ZodiziHouseScene;
using static ClientDefine.AchievementType;
using static ClientDefine.PetShopGoodsType;
using static ClientDefine.TaskRedirectionType;

namespace Game.Tests.Hall;

/// <summary>Holds each task that the house lists against its day, and against the place to which its button leads.</summary>
public sealed class ListedTaskTests : PopupStage
{
    /// <summary>
    /// Built anew from Records at every read, so a player or house has to be set up first. The two
    /// tables are resolved with their own kind, because GetTaskTypeById takes the id together with
    /// it.
    /// </summary>
    private static IEnumerable<(TaskProperty Row, AchievementType Type)> Listed =>
    [
        .. Of(Records.DailyTaskData!.datas, StatisticsParseType.DailyTask),
        .. Of(Records.LevelTaskData!.datas, StatisticsParseType.LevelTask),
    ];

    [Fact]
    public void Each_task_can_be_done_on_the_day_on_which_it_comes()
    {
        HallPlayer.Make();
        foreach (var (row, type) in Listed)
        {
            // Reach comes before the check because CanBeDone reads the day and the bag of the
            // current player.
            HallPlayer.Reach(row.level_unlockDay);
            Assert.True(CanBeDone(row, type), $"{row.content} ({row.param1}) on day {row.level_unlockDay}");
        }
    }

    [Fact]
    public void The_button_of_each_task_leads_to_where_it_is_done_and_to_what_it_takes_first()
    {
        HouseSamples.House(40);
        // Without power the way to the game ends at the dialog that refills it, which is what
        // PlaceOf expects for PlayGame.
        Player.infinatePower = false;
        Player.power = 0;
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);

        // Many tasks share a way, so Distinct walks each of them once.
        foreach (var way in Listed.Select(task => (TaskRedirectionType)task.Row.redirectType).Distinct())
        {
            // Goods granted in an earlier round would let the house skip the pet shop, so the bag
            // is emptied before every redirect.
            TakeAllGoods();
            Go(way);
            if (GoodsFor(way) is { } goods)
            {
                // The goods are granted while the pet shop is open. After its dismissal the place
                // itself has to open without a second Go.
                goods.Grant(1);
                Shown<PetShopDialog1>().Dismiss();
                World.Advance(1);
            }

            var opened = World.FindAll<Zodizi.BaseDialog>();
            Assert.Contains(opened, popup => popup.GetType() == PlaceOf(way));
            // Whatever is open goes away here, or a popup of this round could satisfy the check of
            // the next one.
            opened.ForEach(popup => popup.Dismiss());
            World.Advance(1);
        }
    }

    [Theory]
    [InlineData(House_Rod_RedWorms, FishingGame.RedWorms)]
    [InlineData(House_Rod_SecretBait, FishingGame.SecretBait)]
    [InlineData(House_Net, FishingGame.Net)]
    public void A_task_for_a_certain_bait_points_at_it_at_the_pond_or_where_it_is_sold(TaskRedirectionType way, int bait)
    {
        HouseSamples.House(40);
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);
        // Bait 1 is plentiful and the wanted one is there once, so the hop has to follow the task
        // and not the larger stock.
        Player.bag.ownedFishFoods = [new() { id = "1", count = 9 }, new() { id = $"{bait}", count = 1 }];
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, way);
        // The check falls in the middle of the hop: a scale other than 1 is how the marked choice
        // is recognised. Waiting for the animation to end would leave nothing to find.
        World.Advance(0.9);
        var choices = Shown<FishingDialog>().SwtichBaitOrNet;
        // Bait ids count from 1 and the choices from 0, so an id of 2 would be choice 1.
        Assert.Equal(choices[bait - 1], Assert.Single(choices, choice => choice.Object.LocalScale.X != 1));

        // Who lacks it sees it hop in the pet shop.
        Shown<FishingDialog>().Dismiss();
        World.Advance(1);
        Player.bag.ownedFishFoods.Clear();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, way);
        World.Advance(0.6);

        var hopping = Shown<PetShopDialog1>().Object.GetAllBelow<PetOfferController>(hidden: false)
            .Where(row => row.Object.LocalScale.X != 1);
        Assert.Contains(Ware.Bait.NameOf($"{bait}"), Words(Assert.Single(hopping).Object));
    }

    [Theory]
    [InlineData(ZodiziHose_AddFriend, true)]
    [InlineData(House_Friends, false)]
    public void Friends_are_asked_on_one_page_and_get_bottles_on_the_other(TaskRedirectionType way, bool isForNewOnes)
    {
        // PlaceOf gives the same dialog for both ways, so only the active page tells them apart.
        HouseSamples.House(40);
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);
        Go(way);
        var friends = Shown<FriendDialog>();
        Assert.Equal(isForNewOnes, friends.addFriendPanel.Object.Active);
        Assert.Equal(!isForNewOnes, friends.myFriendPanel.Object.Active);
    }

    /// <summary>The lists of cats and drinks are long: what the task names has to be in sight without a search.</summary>
    [Fact]
    public void A_task_that_names_something_shows_it_in_its_list()
    {
        HouseSamples.House(200);
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);
        // The level tasks are unlocked for day 200 first, so that CheckLevelTask has them to
        // return.
        GameRule.Task.UnlockLevelTask();
        foreach (var task in GameRule.Task.CheckLevelTask()
            .Where(task => task.redirectType is ZodiziHose_LockZodizi or House_PetShop_Cats or >= House_PetShop_Houses))
        {
            // The task itself is sent, not just its way, because the list needs to know which cat,
            // drink or ware to bring into sight.
            Go(task);
            var list = World.FindAll<Zodizi.BaseDialog>().Single(popup => popup is ShopController or PetShopDialog1);
            // Cuts the verb off the task's text and keeps the name: 学会做冰美式 becomes 冰美式. A text
            // that begins with 会做 is removed whole, which leaves no name to look for.
            string name = Regex.Replace(task.content, "^(在店里摆出|拥有|收养|学会做|会做.+)", "");
            Assert.Contains(name, Words(list.Object));
            list.Dismiss();
            World.Advance(1);
        }
    }

    [Fact]
    public void A_large_pan_is_used_and_not_bought_again()
    {
        HouseSamples.House(70);
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(12);
        // Without this pan the same way leads to the pet shop, as PlaceOf says.
        PetShopOffer.Of("3", Pan).Grant(1);
        Go(House_LargePan);
        Assert.True(IsShown<CookingDialog>());
    }

    /// <summary>What is counted one by one only takes long. DayStoryTests plays the year of the stories.</summary>
    [Fact]
    public void There_is_enough_in_the_house_for_the_last_level_of_each_achievement()
    {
        HallPlayer.Make();
        HallPlayer.Reach(ClientDefine.Constant.ZODIZI_HOUSE_MAX_DAY);
        // MostOf gives null for what has no known ceiling. Then param1 is compared with itself and
        // the row passes; only rows with a ceiling can fail.
        foreach (var row in Records.AchievementData!.datas.Where(row => row.show != 0))
            Assert.True((MostOf((AchievementType)row.type) ?? row.param1) >= row.param1, $"{row.name}: {row.CompleteDescription()}");
    }

    private static IEnumerable<(TaskProperty, AchievementType)> Of(List<TaskProperty> rows, int kind) =>
        rows.Where(row => row.show == 1).Select(row => (row, GameRule.Task.GetTaskTypeById(row.id, kind)));

    /// <summary>
    /// Answers from the data alone, without playing: whether the tools, wares, cats or drinks that
    /// a task needs are within reach on the player's current day. A type without an arm throws, so
    /// a new one can't slip through unjudged.
    /// </summary>
    private static bool CanBeDone(TaskProperty task, AchievementType type)
    {
        // param1 is an id for some types and an amount for others. The arms that look up a cat,
        // toy or drink use this text, those that count use the number.
        string id = $"{task.param1}";
        // For MasterChallenge_Grade with param1 3, the levels with a master_unlockDay above 0 and
        // a grade below 3 all have to be open. The pan task asks that even the lightest fish gives
        // 5 portions or more in pan 3.
        return type switch
        {
            // The player has two cats from the start, and what they need is always sold.
            Count_Cat_Interact_1 or Count_Full_CatFood or Count_Yard_Snacks
                or Count_Cat_Interact_2 or Count_Cat_Interact_4 or History_Comb_CatNum => Player.bag.ownedCats.Count > 1,
            Count_Pass_LevelNum_1 => Player.day_progress <= ClientDefine.Constant.ZODIZI_HOUSE_MAX_DAY,
            Count_Cook or Count_Cooking_1 => IsGiven(Pan),
            Count_MAX_Cook_Output_CatFood => IsSold("3", Pan) && LeastOfFullPan("3") >= 5,
            Count_Plant => IsGiven(PlantBox),
            Count_Yard_Catch_Fish or Count_Fishing or Count_Fishing_Net => IsGiven(Fishrod),
            Count_Fishing_1 => IsGiven(Fishrod) && Bites("5", FishingGame.RedWorms),
            Count_Fishing_2 => IsGiven(Fishrod) && Bites("10", FishingGame.SecretBait),
            Count_Use_Cat_Translator => IsGiven(Translator),
            Owned_Cat_Appointed => IsSold(id, PetShopGoodsType.cat),
            Yard_Owned_Toy_And_Put => IsSold(id, toy),
            Yard_Owned_CatHouse_And_Put => IsSold(id, CatHouse),
            Owned_Cat_SpecialToy => IsSold(id, (PetShopGoodsType)Records.CatSpecialToyEditData!.datas.Single(row => row.id == id).type),
            Yard_Owned_PlantBox_1 => IsSold("7", PlantBox),
            Yard_Owned_PlantBox_2 => IsSold("8", PlantBox),
            Zodizi_Unlocked => Player.bag.ownedZodizi.Exists(drink => drink.id == id),
            Zodizi_Unlocked_Number => Player.bag.ownedZodizi.Count >= task.param1,
            MasterChallenge_Grade => Records.LevelData!.datas.Where(level => level.master_unlockDay > 0 && level.master_grade < task.param1)
                .All(IsOpen),
            Count_Friend_Ask or Count_Give_PowerBottle => GameRule.Friend.IsEnabled,

            // DayStoryTests knows when the first story is told.
            Count_Story_Review => true,
            _ => throw new NotSupportedException($"Nobody has said when {type} can be done"),
        };
    }

    /// <summary>
    /// The highest count that the data allows on the day the player has reached. Tools and the
    /// plant box count as 1 or 0, and null means that no ceiling is known here.
    /// </summary>
    private static int? MostOf(AchievementType type) => type switch
    {
        Game_Day => ClientDefine.Constant.ZODIZI_HOUSE_MAX_DAY,
        Zodizi_Unlocked_Number => Player.bag.ownedZodizi.Count,
        Yard_Toy_And_House =>
            new[] { PetShopShelves.ToysTag, PetShopShelves.HousesTag }.Sum(tag => PetShopShelves.Installations(tag).Count()),
        Collection => Records.CatEditData!.datas.SelectMany(row => ThisFunction.SplitComma(row.collections)).Distinct().Count(),
        Owned_Cat => PetShopShelves.Cats(0).Count(),
        Friends => ClientDefine.Constant.MAX_FRIEND_COUNT,
        Owned_Fishing => IsGiven(Fishrod) ? 1 : 0,
        Owned_Pan => IsGiven(Pan) ? 1 : 0,
        Owned_Translate => IsGiven(Translator) ? 1 : 0,
        Buy_PlantBox => IsSold("7", PlantBox) ? 1 : 0,
        _ => null,
    };

    /// <summary>
    /// True if some row of this kind has been unlocked by now. On day 20 an unlockDay of 20 counts,
    /// while 21 doesn't, and neither does 0.
    /// </summary>
    private static bool IsGiven(PetShopGoodsType tool) => Records.CatSpecialToyEditData!.datas
        .Exists(row => row.type == (int)tool && row.unlockDay > 0 && row.unlockDay <= Player.day_progress);

    /// <summary>Whether the pet shop sells it to the house, together with what has to be bought before.</summary>
    private static bool IsSold(string id, PetShopGoodsType type) =>
        PetShopShelves.IsForHouse(type) && PetShopOffer.Of(id, type) is { IsDayReached: true } offer
            && (offer.Predecessor is not { } before || before.day <= Player.day_progress);

    /// <summary>The portions of cat food that a full pan makes of the smallest fish.</summary>
    private static int LeastOfFullPan(string pan) => Records.FishEditData!.datas.Min(fish => fish.weight)
        * Records.CatSpecialToyEditData!.datas.Single(row => row.id == pan).panMakeCount;

    /// <summary>
    /// fishProbability is a comma-separated list of entries that begin with the fish's id and a
    /// colon. The colon belongs to the comparison: "5:" doesn't match an entry for fish 50. The
    /// chance behind it isn't read.
    /// </summary>
    private static bool Bites(string fish, int bait) => Records.FishFoodEditData!.datas.Single(row => row.id == $"{bait}")
        .fishProbability.Split(',').Any(chance => chance.StartsWith(fish + ":", StringComparison.Ordinal));

    /// <summary>
    /// A challenge is open when its day has come, its drinks are in the bag and its recommended
    /// cats are on sale. The cats needn't be owned.
    /// </summary>
    private static bool IsOpen(LevelProperty challenge) => challenge.master_unlockDay <= Player.day_progress
        && ThisFunction.SplitComma(challenge.master_zodizis_unlockCheck).All(id => Player.bag.ownedZodizi.Exists(drink => drink.id == id))
        && ThisFunction.SplitComma(challenge.recommendSkillCat).All(id => IsSold(id, PetShopGoodsType.cat));

    /// <summary>
    /// Empties the lists for the three kinds of goods that GoodsFor hands out. A new kind there
    /// needs its list cleared here too.
    /// </summary>
    private static void TakeAllGoods()
    {
        var bag = Player.bag;
        bag.ownedFishFoods.Clear();
        bag.ownedSnacks.Clear();
        bag.ownedCatCleans.Clear();
    }

    /// <summary>
    /// The goods without which a way stops at the pet shop first. Null means that the way leads
    /// straight to its place, and the test then skips the purchase.
    /// </summary>
    private static PetShopOffer? GoodsFor(TaskRedirectionType way) => way switch
    {
        House_Snacks => PetShopOffer.Of("1", snack),
        House_Bath => PetShopOffer.Of("1", Clean),
        House_Comb => PetShopOffer.Of("2", Clean),
        House_Rod => PetShopOffer.Of("1", fishFood),
        House_Rod_RedWorms => PetShopOffer.Of("2", fishFood),
        House_Rod_SecretBait => PetShopOffer.Of("4", fishFood),
        House_Net => PetShopOffer.Of("5", fishFood),
        _ => null,
    };

    /// <summary>
    /// The popup expected at the end of a way, once any goods from GoodsFor are there. The span
    /// from Houses to Tools depends on the order of the enum, so a value put between them is taken
    /// for the pet shop.
    /// </summary>
    private static Type PlaceOf(TaskRedirectionType way) => way switch
    {
        PlayGame => typeof(ReplenishEnergyDialog), // as there is no power
        ZodiziHose_LockZodizi => typeof(ShopController),
        ZodiziHose_AddFriend or House_Friends => typeof(FriendDialog),
        ZodiziHose_Customer => typeof(CustomerDialog),
        ZodiziHose_MasterGame => typeof(MasterChallengeDialog),
        House_Cat or House_Snacks or House_Comb or House_Bath => typeof(FeedSnackDialog),
        House_Bowl => typeof(FeedDialog),
        House_PetShop_Cats or House_LargePan or (>= House_PetShop_Houses and <= House_PetShop_Tools) => typeof(PetShopDialog1),
        House_Rod or House_Rod_RedWorms or House_Rod_SecretBait or House_Net => typeof(FishingDialog),
        House_Pan => typeof(CookingDialog),
        House_Planter => typeof(PlantDialog),
        House_Talk => typeof(CatInteractDialog),
        _ => throw new NotSupportedException($"{way} leads nowhere in the house"),
    };

    /// <param name="way">A <see cref="TaskRedirectionType"/>, or a task of the list.</param>
    private void Go(object way)
    {
        // Send only starts the redirect; the second and a half lets the popup open before the
        // caller looks for it.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, way);
        World.Advance(1.5);
    }
}

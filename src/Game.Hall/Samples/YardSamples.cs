/*
 * Opens the yard's popups with sample data, and works the fishing game from outside. The methods
 * that open a popup first let HallPlayer.Make set up the player, directly or through StockBasin or
 * StockTackle, then change the bag or other shared records, and only then show the popup.
 * LandFish, LoseFish and FishOn instead act on a fishing game that is open already, so Fishing or
 * OlderFishing has to run before them. FishingHand is the component that FishOn adds to play on by
 * itself.
 */
using ClientDefine;
using KVX;
using Review;
using static KVX.ResourceManager;

namespace Gallery;

/// <summary>The popups of the yard, for a player who has fed, planted, fished and collected for some time.</summary>
public static class YardSamples
{
    private static DialogManager Popups => HallPlayer.Popups;

    /// <summary>
    /// With zero portions the basin has an empty food id, so this also gives the case of an empty
    /// basin.
    /// </summary>
    public static FeedDialog Feed(int portions)
    {
        StockBasin(portions);
        return Popups.ShowFeedDialog1();
    }

    public static void ReplaceFood()
    {
        StockBasin(4);
        Popups.ShowReplaceFoodDialog().InitData("3");
    }

    public static PlantDialog Plant()
    {
        // The place in the list decides the kind: seed 1 has 12, seed 2 has 2, and seed 4 is
        // listed with a count of 0.
        HallPlayer.Make().bag.ownedVegetableSeeds = Stock<Store.VegetableSeedOwnedInfo>(12, 2, 120, 0, 5, 1);
        return Popups.ShowPlantDialog();
    }

    public static HangupHarvestUIDialog Harvest()
    {
        HallPlayer.Make();
        // Cats 7, 5 and 16 have appeared before. The visits below also name 9 and 2, which are not
        // in this list, and cat 7 comes twice with different gains.
        Instance.PlayerCatData!.appearCats =
        [
            new() { id = "7", likable = 50 }, new() { id = "5", likable = 96 }, new() { id = "16", likable = 20 }
        ];
        (string Cat, int Gain, int Boxes)[] visits = [("7", 6, 0), ("5", 30, 2), ("7", 4, 1), ("16", 12, 0), ("9", 3, 1), ("2", 8, 0)];
        var dialog = Popups.ShowHangupHarvestDialog();
        dialog.InitDialog(new()
        {
            products =
                [.. visits.Select(visit => new Store.CatPointInfo { catId = visit.Cat, catLikeHeart = visit.Gain, boxNum = visit.Boxes })],
        });
        return dialog;
    }

    public static PickUpController PickUp()
    {
        HallPlayer.Make().bag.ownedfrags = [new() { id = "20", count = 4 }];
        GameStore.BuyGoods("3", 2, pAutoSave: false);
        var dialog = Popups.ShowPickUpDialog();
        // Ids are joined by commas, and one may repeat: "3,5,3" names seed 3 twice. Fragment 20 is
        // in the bag already, while 18 is not.
        dialog.InitData(new() { seeds = "3,5,3", goodsFragments = "20,18", fishfoods = "1" });
        return dialog;
    }

    public static CatHideThingDialog HiddenThing(string thing)
    {
        HallPlayer.Make();
        var dialog = Popups.ShowCatHideThingDialog();
        dialog.InitData(thing);
        return dialog;
    }

    public static void Keepsake(string id)
    {
        HallPlayer.Make();
        Popups.ShowPickupCollectionDialog().SetData(id);
    }

    public static CookingResultDialog Dish()
    {
        HallPlayer.Make();
        var dialog = Popups.ShowCookingResultDialog();
        dialog.SetData(new() { foodId2 = "5", foodCount2 = 3 });
        return dialog;
    }

    public static CookingDialog Cooking(string pan)
    {
        var bag = HallPlayer.Make().bag;
        bag.ownedCatPan.id = pan;
        // Kinds 3 of the vegetables and 2 and 4 of the fishes have a count of 0, so the lists hold
        // used-up stock beside a large one of 250.
        bag.ownedVegetables = Stock<Store.VegetableOwnedInfo>(3, 8, 0, 14, 2);
        bag.ownedFishes = Stock<Store.FishOwnedInfo>(250, 0, 6, 0, 4);
        foreach (string recipe in "1 2 3 5 11 23 32 35 29".Split(' '))
            GameStore.BuyCookingRule(recipe, pAutoSave: false);

        return Popups.ShowCookingDialog();
    }

    public static LogUIDialog Log()
    {
        HallPlayer.Make();
        (CatLogType Type, int Ago, string First, string Second)[] entries =
        [
            (CatLogType.food, 12_000, "", ""), (CatLogType.cat, 90, "1", "在屋檐下睡了一下午，醒来以后绕着你的脚转了三圈"), (CatLogType.tv, 190_800, "", ""),
            (CatLogType.vegetable, 1500, "2", ""), (CatLogType.installation, 4000, "5", "1"), (CatLogType.shit, 90_000, "", ""),
        ];
        // The time is read once, so that all entries count back from the same moment. They are
        // deliberately listed out of order: 12,000 back comes before 90 back.
        long now = KVX.Rule.Time.GetCurrentTime();
        Instance.CatLogData!.logList = [.. entries.Select(entry =>
            new Store.LogItemInfo { type = entry.Type, timestamp = $"{now - entry.Ago}", param1 = entry.First, param2 = entry.Second })];
        return Popups.ShowLogUIDialog();
    }

    public static void EmptyLog()
    {
        HallPlayer.Make();
        Popups.ShowLogUIDialog();
    }

    public static CatEventCardDialog Album(int cards)
    {
        // The age in days is card * 7 % 12: card 1 is 7 days old, card 2 is 2, card 12 is 0. As 7
        // and 12 share no factor, twelve cards in a row get twelve different days. The colours run
        // from 1 to 4, with card 1 getting 2 and card 4 getting 1. Zero cards make an empty album,
        // and a negative number throws.
        HallPlayer.Make().bag.ownedCatDiaryCard = [.. Enumerable.Range(1, cards).Select(card => new Store.CatDiaryCardOwnedInfo
        {
            id = $"{card}",
            time = $"{TimeUtil.GetTimeStampNow() - (card * 7 % 12 * 86_400)}",
            colorNo = (card % 4) + 1,
        })];
        return Popups.ShowCatEventCardDialog();
    }

    public static void DiaryPage()
    {
        HallPlayer.Make();
        // The index counts from zero, so the diary data needs at least twelve entries.
        Popups.ShowPickupCatEventCardDialog().InitData(Instance.CatDiaryData!.datas[11]);
    }

    /// <summary>
    /// Opens the book of keepsakes. The reward of the first group is taken, the third group is complete, and the second and fifth are
    /// begun.
    /// </summary>
    public static CollectionDialog Collection()
    {
        var bag = HallPlayer.Make().bag;
        bag.ownedCollections = [.. "1 2 3 4 5 8 11 12 13 14 15 21 23".Split(' ')
            .Select(id => new Store.CatCollectionOwnedInfo { id = id, count = 1, isNew = id is "14" or "23" })];
        // Set directly instead of being claimed through the dialog, so only this group counts as
        // taken, although the third is complete too.
        bag.ownedCollectionGroup = ["1"];
        return Popups.ShowCollectionDialog();
    }

    public static FishingDialog Fishing()
    {
        StockTackle();
        return Popups.ShowFishingDialog();
    }

    public static FishingDialog1 OlderFishing()
    {
        StockTackle();
        return Popups.ShowFishingDialog1();
    }

    /// <summary>Lands the fish that is on the hook.</summary>
    public static void LandFish() => OpenGame.FishDeg(100);

    /// <summary>
    /// The counterpart of LandFish: the same call with the opposite sign.
    /// </summary>
    public static void LoseFish() => OpenGame.FishDeg(-100);

    /// <summary>Lets a player with perfect timing go on fishing.</summary>
    public static void FishOn() => OpenGame.Object.Add<FishingHand>();

    /// <summary>
    /// Looks the game up at each use, below the canvas of layer L_1. Without an open fishing game
    /// there the callers fail.
    /// </summary>
    private static FishingGame OpenGame => DialogVantor.Instance.GetCanvas(DialogVantor.Layer.L_1)!.GetBelow<FishingGame>()!;

    private static void StockTackle() => HallPlayer.Make().bag.ownedFishFoods = Stock<Store.FishFoodOwnedInfo>(120, 8, 0, 2, 3);

    private static void StockBasin(int portions)
    {
        var bag = HallPlayer.Make().bag;
        bag.ownedCatFood = Stock<Store.CatFoodOwnedInfo>(120, 2, 7, 0, 1);
        // Emptied before the purchases below, so that the cats in the list come from those.
        bag.ownedCats = [];
        bag.ownedCatBasin = "14";
        foreach (string cat in "1 2 3".Split(' '))
            GameStore.BuyCat(cat, pAutoSave: false);

        // The portions are converted to the basin's own measure, and the food id is "2" only if
        // there is any food.
        Instance.PlayerCatData4!.basinFood = new() { id = portions > 0 ? "2" : "", count = GameRule.Cat.ConvertToBasinFoodValue(portions) };
    }

    /// <summary>Makes stocks of the kinds 1, 2, 3 and so on, with the given counts.</summary>
    private static List<T> Stock<T>(params int[] counts) where T : ClientDefine.Editor.BaseOwnedProperty, new() =>
        [.. counts.Select((count, place) => new T { id = $"{place + 1}", count = count })];
}

/// <summary>Presses the button of a fishing game whenever that helps.</summary>
public sealed class FishingHand : Engine.Component
{
    /// <summary>
    /// Found on the component's own object, so the hand must be added to the object that carries
    /// the FishingGame, as FishOn does.
    /// </summary>
    private FishingGame Game => Object.Get<FishingGame>()!;

    protected override void Tick()
    {
        // While waiting it never presses. While reeling it presses only below the second reach, so
        // if Reaches[1] were 40, a distance of 39 would get a press and 40 none. In every other
        // state it presses at each tick.
        bool isGood = Game.fishing_state switch
        {
            FishingState.Waiting => false,
            FishingState.Reeling => Game.Distance < Game.Reaches[1],
            _ => true,
        };
        if (!isGood)
            return;

        // Press and release follow in the same tick, so the button is never left held down until
        // the next one.
        Game.Click_Fishing();
        Game.ClickUp_Fishing();
    }
}

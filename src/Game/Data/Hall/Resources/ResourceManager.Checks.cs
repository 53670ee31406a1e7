/*
 * Puts the starting cats, food and toys into saves that lack them, prepares the yard and the task
 * counters, and makes the caches of the levels. InitPlayerData and InitPlayerCatData only report a
 * change; _CheckPlayerBagData and CheckPlayerCat4Data call them and save when there was one.
 * CheckPlayerCatData saves after each part that it adds, and _CheckTaskData at every call. The
 * saves must be loaded first, as the checks use them without a test for null.
 */
using System.Globalization;
using ClientDefine;
using Modules;
using QVFW;
using static ClientDefine.Store;

namespace KVX;

// What a new player starts with, and what older saves lack.
public partial class ResourceManager
{
    /// <summary>
    /// The bag's first cats, the yard's first visitor and the bar's list "5,2" share these ids, so
    /// a change here reaches all three.
    /// </summary>
    private const string FirstCat = "5";
    private const string SecondCat = "2";

    /// <summary>Fills what is empty in the bag. True when anything changed; it is not saved here.</summary>
    public bool InitPlayerData()
    {
        var bag = PlayerData!.bag;
        bool isChanged = false;
        // Each kind is tested by itself: a bag with cats but no food gets the food and no more
        // cats. With pAutoSave off, the caller can write all gifts at once.
        Give(string.IsNullOrEmpty(bag.ownedCatBasin), () => GameStore.BuyCatBasin("14", pAutoSave: false));
        Give(string.IsNullOrEmpty(bag.ownedCatSandbox), () => GameStore.BuyCatSandBox("18", pAutoSave: false));
        Give(bag.ownedCats.Count == 0, () =>
        {
            GameStore.BuyCats(SecondCat, 1, pAutoSave: false);
            GameStore.BuyCats(FirstCat, 1, pAutoSave: false);
        });
        Give(bag.ownedCatToys.Count == 0, () => GameStore.BuyCatToy("2", pAutoSave: false));
        Give(bag.ownedCatFood.Count == 0, () => GameStore.BuyCatFood("1", 5, pAutoSave: false));
        Give(bag.ownedFishFoods.Count == 0, () =>
        {
            GameStore.BuyFishFood("3", 5, pAutoSave: false);
            GameStore.BuyFishFood("1", 5, pAutoSave: false);
        });
        Give(bag.ownedVegetableSeeds.Count == 0, () => GameStore.BuyVegetableSeed("1", 5, pAutoSave: false));
        Give(bag.ownedVegetables.Count == 0, () =>
        {
            GameStore.BuyFruits("3", 2, pAutoSave: false);
            GameStore.BuyFruits("4", 2, pAutoSave: false);
        });
        Give(bag.ownedFishes.Count == 0, () =>
        {
            GameStore.BuyFish("1", 2, pAutoSave: false);
            GameStore.BuyFish("2", 2, pAutoSave: false);
        });
        // Only the first card is looked at. If its colour is below 1, all cards are pinned anew,
        // even those that had a colour; an empty list doesn't match.
        Give(bag.ownedCatDiaryCard is [{ colorNo: < 1 }, ..], () => PinCards(bag.ownedCatDiaryCard));

        // Runs after the gifts, so that the starting cats get the table's names too if they came
        // without one.
        foreach (var cat in bag.ownedCats.Where(cat => string.IsNullOrEmpty(cat.nickname)))
        {
            cat.nickname = Util.GetListDataById(cat.id, CatEditData?.datas)?.name ?? "";
            isChanged = true;
        }

        return isChanged;

        // The condition is worked out at the call, before the grant runs, so it sees the earlier
        // gifts but not its own.
        void Give(bool isNeeded, Action grant)
        {
            if (!isNeeded)
                return;

            grant();
            isChanged = true;
        }
    }

    public void _CheckPlayerBagData()
    {
        if (InitPlayerData())
            SavePlayerData();
    }

    public void CheckPlayerCatData()
    {
        var yard = PlayerCatData!;
        if (yard.places.Count == 0)
        {
            // The id is the number of the enum value as text, so a place with the value 3 gets
            // "3".
            yard.places.AddRange(Enum.GetValues<CatToyPlace>().Where(place => place != CatToyPlace.NONE)
                .Select(place => new CatPlaceInfo { id = $"{(int)place}" }));
            SavePlayerCatData();
        }

        // Tested apart from the places, so a yard that has places but not this cat gets it too.
        // Its liking starts at the table's limit, or at 0 without a row.
        if (!yard.appearCats.Exists(cat => cat.id == FirstCat))
        {
            yard.appearCats.Add(new() { id = FirstCat, likable = Util.GetListDataById(FirstCat, CatEditData?.datas)?.likeLimit ?? 0 });
            SavePlayerCatData();
        }
    }

    public void CheckPlayerCat4Data()
    {
        var yard = PlayerCatData4!;
        // Existing boxes keep their number and order, and only null ones are replaced: [a, null]
        // becomes [a, new]. A null or empty array becomes three new boxes. This comes before
        // CheckPlantBoxData, so that it meets no null box.
        yard.planBoxs = yard.planBoxs is { Length: > 0 } boxes ? [.. boxes.Select(box => box ?? new())] : [new(), new(), new()];
        GameStore.CheckPlantBoxData();

        bool isChanged = InitPlayerCatData();
        if (string.IsNullOrEmpty(yard.zodiziBarCats))
        {
            yard.zodiziBarCats = $"{FirstCat},{SecondCat}";
            isChanged = true;
        }

        if (isChanged)
            SavePlayerCat4Data();
    }

    /// <summary>Two portions of food for a basin that never held any. It is not saved here.</summary>
    public bool InitPlayerCatData()
    {
        // A basin with an id counts as served, however little food it holds. Setting the id below
        // makes the next call return false and add nothing.
        var basin = PlayerCatData4!.basinFood;
        if (!string.IsNullOrEmpty(basin.id))
            return false;

        basin.id = "1";
        IHall.Instance.AddCatFood(PlayerCatData4, 2);
        return true;
    }

    /// <summary>Makes the caches of the levels and loads those that are always needed.</summary>
    public void LoadCaches()
    {
        // GameCache is set before the loading, so code that reaches it from there finds the new
        // cache. A second call replaces the whole cache.
        var cache = GameCache = new GameStore();
        cache.LoadDayVisit(1);
        cache.LoadZodiziDayVisit();
        cache.LoadMasterDayVisit();
        cache.LoadHelpDayVisit();
        cache.LoadAdvancedVisit();
        cache.LoadMatchVisit();
        cache.LoadDayResult();
        cache.LoadZodiziDayResult();
        cache.LoadMasterDayResult();
        cache.LoadHelpDayResult();
        cache.LoadTakeoutResult();
        cache.LoadAdvancedDayResult();
        cache.LoadMatchDayResult();
        cache.LoadTriggerStory();
        cache.LoadTimerCache();
        cache.LoadCheat();
    }

    /// <summary>A counter for each task of the tables.</summary>
    private void _CheckTaskData()
    {
        var task = Task!;
        Count(MainTaskData?.datas.Select(row => row.id), ref task.mainList);
        Count(DailyTaskData?.datas.Select(row => row.id), ref task.dailyList);
        // Achievements are counted by type and not by row: two rows of type 7 both ask for the
        // counter "7".
        Count(AchievementData?.datas.Select(row => ((int)row.type).ToString(CultureInfo.InvariantCulture)), ref task.achievementList);
        Count(CatDiaryTaskData?.datas.Select(row => row.id), ref task.catDiaryList);

        // Types above it are no achievements of their own.
        const int lastAchievement = 999;
        // 999 stays and 1000 goes. This must follow the counting, which asks for a counter for
        // every type in the table, these included.
        task.achievementList.RemoveAll(count => Cell.Number(count.id) > lastAchievement);
        SaveTaskData();

        void Count(IEnumerable<string>? ids, ref List<TaskCount> counts)
        {
            foreach (string id in ids ?? [])
                task.CheckTaskData(id, ref counts);
        }
    }

    /// <summary>Gives each card a pin of another colour than the card before it.</summary>
    private static void PinCards(List<CatDiaryCardOwnedInfo> cards)
    {
        // -1 stands for no colour before the first card. Each drawn colour is passed to the next
        // draw: after a 3, the next card is drawn with 3 as the one before.
        int last = -1;
        cards.ForEach(card => last = card.colorNo = GameStore.RandomCatDiaryCardPin(last));
    }
}

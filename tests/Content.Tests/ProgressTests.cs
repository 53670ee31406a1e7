using System.Globalization;
using Gloabal;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Whether the shop's levels can be played through: what opens when, and that each task can be done by then.</summary>
public class ProgressTests
{
    private const int Top = 50;

    /// <summary>The entrance that a kind of task needs, by the numbers of both.</summary>
    private static readonly Dictionary<int, int> entrances = new()
    {
        [2] = 31, [3] = 8, [5] = 35, [6] = 4, [8] = 43, [10] = 10, [12] = 7, [14] = 33, [15] = 34, [20] = 37, [25] = 19, [26] = 18,
        [28] = 33, [30] = 30, [34] = 13, [36] = 17, [39] = 31, [40] = 28, [41] = 29, [43] = 31, [44] = 20, [45] = 37, [46] = 30, [48] = 22,
        [51] = 34, [54] = 8, [55] = 33, [57] = 30, [58] = 28, [59] = 29, [61] = 8, [63] = 19, [66] = 8, [67] = 29, [68] = 46,
        [69] = 47, [74] = 27, [75] = 52, [77] = 60,
    };

    /// <summary>
    /// Kinds of tasks that raise a dish, a cat, a guest or a clerk. None of them rises above the shop, so whoever has raised all of them
    /// before the task comes could never do it if it counted only from then on. For each the kind of goods that it raises.
    /// </summary>
    private static readonly Dictionary<int, string> raising = new() { [15] = "9", [28] = "8", [30] = "6", [34] = "10", [55] = "8" };

    private const int ColdShop = 27;

    private readonly TableSet tables = new();
    private readonly Unlocks unlocks;

    public ProgressTests() => unlocks = new Unlocks(tables);

    [Fact]
    public void TasksCanBeDone()
    {
        var types = tables[G + "task_type"].Select(row => row.Text("id")).ToHashSet();
        foreach (var task in tables[G + "task_main"].Concat(tables[G + "open7day"]))
            tables.Expect(types.Contains(task.Text("type")), task, "type", "task_type lacks it");

        const int FromItsAppearance = 2;
        foreach (var type in tables[G + "task_type"].Where(type => raising.ContainsKey(type.Number("id"))))
            tables.Expect(type.Number("resetType") != FromItsAppearance, type, "resetType", "it can't be done once all are raised");
        foreach (var task in tables[G + "task_main"].Concat(tables[G + "task_daily"]))
            CheckTask(task, task.Number("unlockShopLevel"));

        for (int level = 1; level <= Top; level++)
            tables.Expect(tables[G + "task_main"].Any(task => task.Number("unlockShopLevel") == level), G + "task_main",
                $"level {level} has none");

        foreach (var task in tables[G + "task_daily"])
            tables.Expect(task.Number("hideCondition") % 10 == 0, task, "hideCondition", "players read that tasks go at every tenth level");

        for (int level = unlocks.LevelOfEntrance(11); level <= Top; level++)
        {
            int open = tables[G + "task_daily"].Count(task => IsOfLevel(task, level) && !MayBeOutOfReach(task.Number("type")));
            tables.Expect(open >= 15, G + "task_daily", $"the last box needs fifteen that anybody can do, also at level {level}");
        }

        tables.Report();
    }

    private static bool IsOfLevel(TableRow task, int level)
    {
        int end = task.Number("hideCondition");
        return task.Number("unlockShopLevel") <= level && (end < 1 || end > level);
    }

    /// <summary>Whether somebody may have raised all that a task would raise, or hold the tower's last floor.</summary>
    private static bool MayBeOutOfReach(int type)
    {
        const int Duel = 69;
        return type == Duel || raising.ContainsKey(type);
    }

    /// <summary>
    /// The festival's tasks come with its days, however small the shop is. Until it can do one, the way must name the level.
    /// </summary>
    [Fact]
    public void AWayOfTheFestivalIsClosedUntilItsTaskCanBeDone()
    {
        const int Festival = 24, PlacedToys = 45, TrainedStaff = 51;

        // Their places open sooner than the deed. The code of the way knows that.
        int[] known = [PlacedToys, TrainedStaff];
        int begin = unlocks.LevelOfEntrance(Festival);
        foreach (var task in tables[G + "open7day"].Where(task => !known.Contains(task.Number("type"))))
        {
            int way = unlocks.LevelOf("57", task.List("redirectType", '#')[0]);
            int deed = entrances.TryGetValue(task.Number("type"), out int entrance) ? unlocks.LevelOfEntrance(entrance) : 1;
            tables.Expect(way <= Top && deed <= Math.Max(begin, way), task, "redirectType", $"can only be done from level {deed} on");
        }

        tables.Report();
    }

    /// <summary>The economy's page says how far an evening player comes from the fourth evening on, on which the festival begins.</summary>
    [Fact]
    public void ADayOfTheFestivalAsksForWhatAnEveningPlayerHasByThen()
    {
        int[] levels = [8, 10, 10, 11, 12, 12, 13];
        foreach (var task in tables[G + "open7day"])
        {
            int level = entrances.TryGetValue(task.Number("type"), out int entrance) ? unlocks.LevelOfEntrance(entrance) : 1;
            int found = levels[task.Number("unlockShopLevel") - 1];
            tables.Expect(level <= found, task, "unlockShopLevel", $"it takes level {level}, and its day finds level {found}");
        }

        tables.Report();
    }

    /// <summary>Who reads of more at once remembers none of it. The second shop opens with a feast.</summary>
    [Fact]
    public void ALevelAnnouncesFourNewThingsAtMost()
    {
        const int Most = 4;
        var announced = tables[G + "shop_unlock"].Where(row => row.Number("show") == 1 && row.Number("shopLevel") > 1);
        foreach (var level in announced.GroupBy(row => row.Number("shopLevel")).Where(level => level.Count() > Most))
            tables.Expect(level.Key == unlocks.LevelOfEntrance(ColdShop), level.Last(), "shopLevel", $"it is one of {level.Count()}");

        tables.Report();
    }

    [Fact]
    public void GamesOpenWhenTheShopAnnouncesThem()
    {
        foreach (var game in tables[D + "GameSource"])
            tables.Expect(unlocks.LevelOf("60", game.Id) == game.Number("unlockLevel"), game, "unlockLevel", "shop_unlock says otherwise");

        tables.Report();
    }

    /// <summary>
    /// A task counts from the shop's level that brings it. Who had filled the basin by then would wait an hour until as much fits in again.
    /// </summary>
    [Fact]
    public void NobodyFillsTheBasinBeforeTheFirstTaskAsksForIt()
    {
        const int AddFood = 2;
        const int Basin = 31;
        int first = tables[G + "task_main"].Where(task => task.Number("type") == AddFood).Min(task => task.Number("unlockShopLevel"));
        Assert.Equal(first, unlocks.LevelOfEntrance(Basin));
    }

    /// <summary>A dish is developed from one of each of its materials. Who has used up all others can still begin at once.</summary>
    [Fact]
    public void ALevelBringsTheMaterialsOfItsRecipes()
    {
        const string Recipe = "3", Given = "1", Material = "1";
        var dishes = tables[D + "FoodSource"].ToDictionary(dish => dish.Id);
        foreach (var level in unlocks.All.ToLookup(unlock => unlock.Level, unlock => unlock.Entry))
        {
            var brought = level.Where(entry => entry is [Given, Material, _, _]).ToLookup(entry => entry[2], entry => int.Parse(entry[3]));
            var taken = level.Where(entry => entry[0] == Recipe).SelectMany(entry => dishes[entry[1]].List("makeRule"));
            foreach (var material in taken.CountBy(id => id))
            {
                tables.Expect(brought[material.Key].Sum() >= material.Value, G + "shop_unlock",
                    $"level {level.Key} lacks {material.Value} of the material {material.Key}");
            }
        }

        tables.Report();
    }

    /// <summary>
    /// Who has spent everything gets neither food for the cats nor claw coins or lottery tickets for days. So a level brings what its
    /// tasks use up.
    /// </summary>
    [Fact]
    public void ALevelBringsWhatItsTasksUseUp()
    {
        const int FullBasin = 39;
        const int PortionsToFill = 5;
        var used = new Dictionary<int, string[]>
        {
            [2] = ["1", "20", "1"], [FullBasin] = ["1", "20", "1"], [48] = ["1", "5", "8"], [68] = ["1", "5", "5"],
        };
        foreach (var task in tables[G + "task_main"].Where(task => used.ContainsKey(task.Number("type"))))
        {
            int type = task.Number("type");
            int level = task.Number("unlockShopLevel");

            // What came before its place opened is still there.
            int first = level == unlocks.LevelOfEntrance(entrances[type]) ? 1 : level;
            int brought = unlocks.All.Where(unlock => unlock.Level >= first && unlock.Level <= level)
                .Where(unlock => unlock.Entry.Take(3).SequenceEqual(used[type])).Sum(unlock => int.Parse(unlock.Entry[3]));
            int needed = type == FullBasin ? PortionsToFill : task.Number("param1");
            tables.Expect(brought >= needed, task, "param1", $"level {level} brings only {brought}");
        }

        tables.Report();
    }

    /// <summary>
    /// The takeout board brings three orders, and the next ones hours later. So what was delivered before the task came counts, and no
    /// task asks for more than one board beyond the task before it.
    /// </summary>
    [Fact]
    public void WhoHasDeliveredAllOrdersNeedNotWaitForTheNext()
    {
        const int Deliver = 44;
        const int Orders = 3;
        var kind = tables[G + "task_type"].Single(type => type.Number("id") == Deliver);
        tables.Expect(kind.Number("resetType") == 0, kind, "resetType", "earlier deliveries don't count");

        int before = 0;
        foreach (var task in tables[G + "task_main"].Where(task => task.Number("type") == Deliver)
            .OrderBy(task => task.Number("unlockShopLevel")))
        {
            int need = task.Number("param1");
            tables.Expect(need > before && need <= before + Orders, task, "param1", $"the task before it asks for {before}");
            before = need;
        }

        tables.Report();
    }

    /// <summary>A level of the map that has all its stars isn't opened again, and a player may have them in all chapters so far.</summary>
    [Fact]
    public void BoardsAreToBeWonWhenAChapterOpens()
    {
        const int WinBoards = 6;
        var openings = tables[L + "MapBigLevel"].Select(chapter => chapter.Number("unlockLevel")).ToHashSet();
        foreach (var task in tables[G + "task_main"].Where(task => task.Number("type") == WinBoards))
            tables.Expect(openings.Contains(task.Number("unlockShopLevel")), task, "unlockShopLevel", "no chapter opens then");

        tables.Report();
    }

    /// <summary>Main tasks ask for raised staff. So what that takes is won on boards, or has a place of its own in a stall.</summary>
    [Fact]
    public void RaisingStaffNeedsNoLuck()
    {
        var won = new[] { "Map1LevelSource", "Map2LevelSource" }.SelectMany(map => tables[L + map])
            .SelectMany(row => row.List("rewards", '#'));
        var sold = tables[D + "GoodsShopSource"].Select(place => place.Text("goodsRate"));
        var sure = won.Concat(sold).Select(entry => entry.Split(',')).Where(entry => entry is ["2", _, _, ..])
            .Select(entry => entry[1]).ToHashSet();
        foreach (var step in tables[D + "WaiterLevelSource"])
            foreach (string material in step.List("materials", '#').Select(entry => entry.Split(',')[0]))
                tables.Expect(sure.Contains(material), step, "materials", $"{material} comes by luck alone");

        tables.Report();
    }

    /// <summary>
    /// A duel may be lost, and on the top floor of the tower there is nobody to beat until a rival takes the stall. So wins of earlier
    /// evenings count, and no task asks for more than one beyond the task before it.
    /// </summary>
    [Fact]
    public void WhoHasWonDuelsBeforeNeedNotWinNow()
    {
        const int WinDuels = 69;
        var kind = tables[G + "task_type"].Single(type => type.Number("id") == WinDuels);
        tables.Expect(kind.Number("resetType") == 0, kind, "resetType", "earlier wins don't count");

        int before = 0;
        foreach (var task in tables[G + "task_main"].Where(task => task.Number("type") == WinDuels)
            .OrderBy(task => task.Number("unlockShopLevel")))
        {
            tables.Expect(task.Number("param1") == ++before, task, "param1", $"{before} would be one more than before");
        }

        tables.Report();
    }

    /// <summary>
    /// These kinds ask for what the player has, or for all that was ever done. So who has done the tasks before would be paid for nothing
    /// if one asked for no more than those have brought.
    /// </summary>
    [Theory]
    [InlineData("param2", TaskType.Owned_Cat_Level)]
    [InlineData("param2", TaskType.Owned_ShopWaiter_Level, TaskType.Count_LevelUp_DeplyWaiter)]
    [InlineData("param1", TaskType.History_SmallGame_Passed, TaskType.History_Reset_Join_SmallGame)]
    [InlineData("param1", TaskType.Owned_Toy_Used)]
    [InlineData("param1", TaskType.Owned_Pan)]
    [InlineData("param1", TaskType.Owned_FishPool)]
    [InlineData("param1", TaskType.Owned_FlowerBox)]
    [InlineData("param1", TaskType.Count_Reset_Join_StageMatch)]
    [InlineData("param1", TaskType.Count_CatchDoll)]
    public void NoTaskAsksForWhatTheTasksBeforeItHaveBrought(string need, TaskType kind, TaskType? addingTo = null)
    {
        int has = 0;
        foreach (var task in tables[G + "task_main"].OrderBy(task => task.Number("unlockShopLevel")).ThenBy(TurnOf))
        {
            var type = (TaskType)task.Number("type");
            if (type == addingTo)
                has += task.Number("param1");
            if (type != kind)
                continue;

            tables.Expect(task.Number(need) > has, task, need, $"the tasks before it have brought {has}");
            has = task.Number(need);
        }

        tables.Report();
    }

    /// <summary>A save that knows an id must find the task that it had, or the one that has taken its place.</summary>
    [Fact]
    public void NoTaskComesBackUnderAnotherId()
    {
        var tasks = tables[G + "task_main"];
        var ids = tasks.Select(task => task.Id).Concat(tasks.SelectMany(task => task.List("replaces", '#'))).ToList();
        foreach (var task in tasks)
        {
            tables.Expect(ids.Count(id => id == task.Id) == 1, task, "replaces", "the id is still in use");
            tables.Expect(tasks.Count(other => TurnOf(other) == TurnOf(task)) == 1, task, "turn", "another task has the same turn");
        }

        tables.Report();
    }

    /// <summary>
    /// Main tasks come one after another, so what can be lost comes last in its level. Beginners meet easy boards and rivals.
    /// </summary>
    [Fact]
    public void NothingWaitsBehindALostGame()
    {
        const int Experienced = 11;
        int[] games = [(int)TaskType.Count_StallMatch, (int)TaskType.Count_Reset_Level_PassScuccess,
            (int)TaskType.History_SmallGame_Passed, (int)TaskType.Count_CatchDoll];
        var levels = tables[G + "task_main"].GroupBy(task => task.Number("unlockShopLevel"));
        foreach (var level in levels.Where(level => level.Key >= Experienced))
        {
            foreach (var task in level.OrderBy(TurnOf).SkipLast(1))
                tables.Expect(!games.Contains(task.Number("type")), task, "id", "other tasks of the level wait for a won game");
        }

        tables.Report();
    }

    /// <summary>
    /// Clothes cost more dried fish than a player may save in a week. So somebody brings a piece before a cat is to be dressed.
    /// </summary>
    [Fact]
    public void ThereIsSomethingToWear()
    {
        foreach (var task in tables[G + "task_main"].Where(task => task.Number("type") == (int)TaskType.Owned_Cat_DressClothes))
        {
            var before = tables[G + "task_main"]
                .Where(other => other.Text("unlockShopLevel") == task.Text("unlockShopLevel") && TurnOf(other) < TurnOf(task));
            bool isBrought = before.Any(other => other.List("reward", '#').Any(reward => IsOf(GoodsBigType.CatCloth, reward)));
            tables.Expect(isBrought, task, "turn", "no task of the level before it brings clothes");
        }

        tables.Report();
    }

    /// <summary>
    /// A story is lost among nine people who want something each. On the first evening, which ends with level 8, the street introduces
    /// itself.
    /// </summary>
    [Fact]
    public void FewAskForTheTasksOfALevel()
    {
        const int SecondEvening = 8;
        const int MostPeople = 3;
        const int MostCats = 1;
        var levels = tables[G + "task_main"].GroupBy(task => task.Number("unlockShopLevel"));
        foreach (var level in levels.Where(level => level.Key >= SecondEvening))
        {
            var speakers = level.Select(task => task.Text("Sprite")).Distinct().ToLookup(speaker => IsOf(GoodsBigType.Cat, speaker));
            bool areFew = speakers[false].Count() <= MostPeople && speakers[true].Count() <= MostCats;
            tables.Expect(areFew, level.First(), "Sprite", $"{speakers.Sum(kind => kind.Count())} speak on level {level.Key}");
        }

        tables.Report();
    }

    [Fact]
    public void RecipesToDevelopAreNotGivenAway()
    {
        var recipes = tables[G + "task_main"].Where(task => task.Number("type") == 11)
            .Select(task => "8," + task.List("param2")[^1]).ToHashSet();
        foreach (var (table, field, between) in Rewards)
            foreach (var row in tables[table])
                foreach (string entry in row.List(field, between).Where(entry => IsOf(GoodsBigType.FoodMenu, entry)))
                    tables.Expect(!recipes.Contains(entry[..entry.LastIndexOf(',')]), row, field, "a main task wants this dish developed");

        tables.Report();
    }

    [Fact]
    public void ANewShopCanOpen()
    {
        var start = unlocks.All.Where(unlock => unlock is (1, ["1", _, _, _])).Select(unlock => unlock.Entry).ToList();

        void Needs(bool holds, string what) => tables.Expect(holds, G + "shop_unlock", $"a new shop has {what}");

        bool Has(string kind, string table, string field, params string[] values) =>
            start.Any(goods => goods[1] == kind && values.Contains(tables.Find(table, goods[2])?.Text(field)));

        Needs(Has("9", D + "WaiterSource", "waiterType", "1"), "no cook");
        Needs(Has("8", D + "FoodSource", "exhibitType", "1"), "nothing to drink");
        Needs(Has("8", D + "FoodSource", "exhibitType", "2", "3"), "nothing to eat");
        Needs(start.Count(goods => goods[1] == "10") >= 6, "too few guests");
        Needs(start.Any(goods => goods[1] == "6") && start.Any(goods => goods[1] == "19"), "no cat, or no basin for it");
        foreach (var (table, shop) in new[] { (D + "furniture", 1), (D + "furniture2", 2) })
            tables.Expect(tables[table].Count(piece => piece.Number("defaultWidget") == 1) >= 5, table, $"shop {shop} opens empty");

        tables.Report();
    }

    [Fact]
    public void EveryFeatureOpens()
    {
        // Numbers without a feature, the milk tea house to come, and the competition and the challenge, which have no scene.
        var closed = new HashSet<int> { 14, 23, 25, 26, 38, 54, 55, 56, 58 };
        foreach (int entrance in Enumerable.Range(3, 56).Where(entrance => !closed.Contains(entrance)))
            tables.Expect(unlocks.LevelOfEntrance(entrance) <= Top, G + "shop_unlock", $"entrance {entrance} never opens");

        tables.Expect(unlocks.LevelOfEntrance(54) > Top, G + "shop_unlock", "entrance 54 leads into an empty house");

        foreach (var (kind, count) in new[] { ("36", 6), ("58", 3), ("45", 2) })
            tables.Expect(unlocks.All.Count(unlock => unlock.Entry[0] == kind) == count, G + "shop_unlock",
                $"{count} entries of {kind} are wanted");

        var designs = (unlocks.LevelOf("54", "1"), unlocks.LevelOf("54", "2"));
        tables.Expect(designs == (1, unlocks.LevelOfEntrance(ColdShop)), G + "shop_unlock", "a shop's designs open with the shop");
        tables.Report();
    }

    /// <summary>Nobody helps who cooks for the design contest. So it asks only for kitchens in which the player can have learned.</summary>
    [Fact]
    public void DesignsAreMadeInKitchensThatPlayersKnow()
    {
        // Dishes number ice cream and popsicles the other way round.
        var dishesOfThemes = new Dictionary<int, int> { [1] = 1, [2] = 2, [3] = 3, [4] = 5, [5] = 4 };
        foreach (var theme in tables["Server/DesignThemes"])
        {
            var dishes = tables[D + "FoodSource"].Where(dish => dish.Number("exhibitType") == dishesOfThemes[theme.Number("Kind")]);
            int first = dishes.Min(dish => unlocks.LevelOfDish(dish.Id));
            tables.Expect(theme.Number("ShopLevel") >= first, theme, "ShopLevel", $"the first dish of its kitchen comes at level {first}");
        }

        tables.Report();
    }

    [Fact]
    public void LevelsAskForWhatPlayersHave()
    {
        var score = tables[D + "ShopLevelSource"].ToDictionary(row => row.Number("id"), row => row.Number("score"));
        foreach (var chapter in tables[L + "MapBigLevel"])
        {
            int shopLevel = chapter.Number("unlockLevel");
            tables.Expect(chapter.Number("unlockIndex") <= score[shopLevel], chapter, "unlockIndex",
                $"level {shopLevel} alone doesn't reach it");

            foreach (var row in tables[$"{L}Map{chapter.Text("map")}LevelSource"]
                .Where(row => row.Text("bigLevel") == chapter.Text("bigLevel")))
                foreach (string field in new[] { "Label1", "Label2", "Label3" })
                    tables.Expect(Carried(row.Text(field), shopLevel), row, field, $"no dish or cat of shop level {shopLevel} has it");
        }

        tables.Report();
    }

    /// <summary>Both maps are played side by side, so none may count on a guest whom the other one brings.</summary>
    [Fact]
    public void NobodyIsWaitedForOnTheMapBeforeTheyAreMet()
    {
        const int FitsEverywhere = 9;
        foreach (string map in tables[L + "MapSource"].Select(row => row.Text("map")))
        {
            var opening = tables[L + "MapBigLevel"].Where(chapter => chapter.Text("map") == map)
                .ToDictionary(chapter => chapter.Text("bigLevel"), chapter => chapter.Number("unlockLevel"));
            HashSet<string> met = [];
            foreach (var level in tables[$"{L}Map{map}LevelSource"])
            {
                string guest = level.Text("gameVisitor");
                met.Add(level.Text("unlockVisitor"));
                tables.Expect(met.Contains(guest) || unlocks.LevelOf("1", "10", guest) <= opening[level.Text("bigLevel")],
                    level, "gameVisitor", "the player doesn't know them yet");
                tables.Expect(level.Text("smallLevelName").Length <= FitsEverywhere, level, "smallLevelName", "too long for its places");
            }
        }

        tables.Report();
    }

    /// <summary>Prices double every three levels. Gold that grows more slowly is soon not worth the tap that takes it.</summary>
    [Fact]
    public void GoldOfTasksKeepsUpWithPrices()
    {
        const int PricesSettle = 10;
        const double OfMainTask = 0.009;
        const double OfDailyTask = 0.0025;
        foreach (var price in tables[D + "ShopLevelSource"].Where(row => row.Number("id") is >= PricesSettle and <= Top))
        {
            int level = price.Number("id");
            foreach (var task in tables[G + "task_main"].Where(task => task.Number("unlockShopLevel") == level))
                CheckGold(task, level, price.Number("coin") * OfMainTask);
            foreach (var task in tables[G + "task_daily"])
                CheckGold(task, level, price.Number("coin") * OfDailyTask);
        }

        tables.Report();
    }

    private void CheckGold(TableRow task, int level, double least)
    {
        foreach (string gold in task.List("reward", '#').Where(reward => reward.StartsWith("5,9,")))
        {
            double amount = AmountAt(level, gold);
            tables.Expect(amount >= least, task, "reward", $"{amount:F0} gold is nothing at level {level}");
        }
    }

    /// <summary>What an amount that grows as "label-2-base-factor" comes to.</summary>
    internal static double AmountAt(int level, string growing)
    {
        string[] growth = growing.Split('-');
        return double.Parse(growth[2], CultureInfo.InvariantCulture)
            * Math.Pow(double.Parse(growth[3], CultureInfo.InvariantCulture), level);
    }

    private void CheckTask(TableRow task, int level)
    {
        int type = task.Number("type");
        if (entrances.TryGetValue(type, out int entrance))
            tables.Expect(unlocks.LevelOfEntrance(entrance) <= level, task, "type",
                $"entrance {entrance} is still closed at level {level}");

        string[] way = task.List("redirectType", '#');
        tables.Expect(way.Length > 0 && unlocks.LevelOf("57", way[0]) <= level, task, "redirectType", $"leads nowhere at level {level}");
        if (type == 11)
            tables.Expect(unlocks.LevelOf("3", task.List("param2")[^1]) <= level, task, "param2", "the recipe comes later");
        if (type == 11)
            CheckCatalogue(task, "FoodSource", "param2", level);
        if (type == 26 && task.Text("param1") != "")
            CheckCatalogue(task, "CatSource", "param1", level);
        if (type is 8 or 14 or 51)
            tables.Expect(task.Number("param2") <= level, task, "param2", "goods stay below the shop's level");
        if (type is 8 or 14 or 30 or 51)
            tables.Expect(way is [_, "1"], task, "redirectType", "the newest shop may have no cat yet, and only beginners otherwise");
        if (raising.TryGetValue(type, out string? kind))
            tables.Expect(task.Number("param1") <= CountRaised(type, kind, level), task, "param1", "each rises only once with the shop");
        if (type == 45)
            tables.Expect(task.Number("param1") <= CountToys(level), task, "param1", "not everybody has so many toys");
        if (type is 57 or 58 or 59)
            tables.Expect(task.Number("param1") <= level, task, "param1", "buildings stay below the shop's level");
        if (type is 1 or 13)
            tables.Expect(Affordable(way[^1], level), task, "redirectType", "no furniture that gold buys by then");
        if (type == 26 && task.Text("param1") != "")
            tables.Expect(unlocks.LevelOf("1", "6", task.List("param1")[^1]) <= level, task, "param1", "this cat comes later or by luck");

        if (type == 47)
            tables.Expect(tables[D + "GoodsShopProperty"].Any(stall => stall.Text("shopType") == way[^1]
                && stall.Number("unlockLevel") <= level), task, "redirectType", "the stall is still closed");

        if (task.Text("Sprite") != "")
            tables.Expect(task.List("Sprite") is ["6" or "9" or "10", _], task, "Sprite", "nobody asks for it");
    }

    /// <summary>How many dishes, cats, guests or baristas the shop's levels have brought by then.</summary>
    private int CountRaised(int type, string kind, int level)
    {
        const int BaristaTask = 15;
        var raised = unlocks.All.Where(unlock => unlock.Level <= level)
            .Select(unlock => unlock.Entry is ["3", var recipe] ? ["1", "8", recipe] : unlock.Entry)
            .Where(entry => entry is ["1", var goods, ..] && goods == kind);
        return type == BaristaTask
            ? raised.Count(entry => tables.Find(D + "WaiterSource", entry[2])!.Text("waiterType") == "1")
            : raised.Count();
    }

    /// <summary>How many toys a player has who never bought or drew one: those of the shop and of earlier main tasks.</summary>
    private int CountToys(int level) =>
        unlocks.All.Where(unlock => unlock.Level <= level && unlock.Entry is ["1", "13", ..]).Sum(unlock => int.Parse(unlock.Entry[3]))
        + tables[G + "task_main"].Where(task => task.Number("unlockShopLevel") < level).SelectMany(task => task.List("reward", '#'))
            .Where(reward => IsOf(GoodsBigType.CatToy, reward)).Sum(reward => int.Parse(reward.Split(',')[2]));

    /// <summary>Tasks lead into the newest shop's catalogue unless they name another. It has to be the one with the goods.</summary>
    private void CheckCatalogue(TableRow task, string goods, string field, int level)
    {
        string newest = level < unlocks.LevelOfEntrance(ColdShop) ? "1" : "2";
        string shown = task.List("redirectType", '#') is [_, var named] ? named : newest;
        string home = tables.Find(D + goods, task.List(field)[^1])!.Text("shopType");
        tables.Expect(shown == home, task, "redirectType", $"the goods are in the catalogue of shop {home}");
    }

    /// <summary>Whether an entry "kind,id,count" names a thing of a kind.</summary>
    private static bool IsOf(GoodsBigType kind, string entry) => entry.StartsWith($"{(int)kind},");

    /// <summary>Where a main task comes among the others.</summary>
    internal static int TurnOf(TableRow task) => task.Number("turn") is > 0 and int turn ? turn : task.Number("id");

    private bool Affordable(string place, int level)
    {
        int coin = tables.Find(D + "ShopLevelSource", level.ToString())!.Number("coin");

        // The way to furniture leads into the shop that has the place.
        var (places, pieces) = tables.Find(D + "furniturePlace", place) != null
            ? ("furniturePlace", "furniture")
            : ("furniturePlace_cold", "furniture2");
        return tables[D + places].Any(row => row.Text("place") == place && row.Number("unlockShopLevel") <= level)
            && tables[D + pieces].Any(piece => piece.Text("place") == place && piece.List("price") is ["9", var gold]
                && int.Parse(gold) <= coin / 2);
    }

    private bool Carried(string label, int level)
    {
        string kind = label.Split('#')[0];
        string[] tags = label.Split('#')[1].Split(',');
        if (kind == "Cat")
        {
            // Players train a few cats to half the shop's level. With one cat to choose from, an untrained one could be all that they have.
            const int ManyCats = 10;
            int cats = tables[D + "CatSource"].Count(cat => unlocks.LevelOf("1", "6", cat.Text("id")) <= level
                && !tags.Except(cat.List("tag").Zip(cat.List("unlockLevel"))
                    .Where(tag => level < ManyCats || int.Parse(tag.Second) <= level / 2).Select(tag => tag.First)).Any());
            return cats >= (level < ManyCats ? 1 : 2);
        }

        string kitchens = kind switch { "Zodizi" => "1", "Food" => "23", _ => "45" };
        return tables[D + "FoodSource"].Any(dish => kitchens.Contains(dish.Text("exhibitType")) && !tags.Except(dish.List("tag")).Any()
            && unlocks.LevelOfDish(dish.Text("id")) <= level);
    }
}

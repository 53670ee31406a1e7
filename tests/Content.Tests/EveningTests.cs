using Davo3VScene;
using Dialog3D;
using Gloabal;
using static Game.Tests.Content.Relations;
using Time = KVX.Rule.Time;

namespace Game.Tests.Content;

/// <summary>
/// Whether the shop's main tasks suit who plays for twenty minutes each evening. They come one after another, so one that waits for a clock
/// stops the shop, though the gold for its next level is there.
/// </summary>
public sealed class EveningTests
{
    private const int Top = 50;
    private const int SecondsOfSitting = 20 * 60;

    /// <summary>What guests leave of an evening's gold.</summary>
    private const double PartOfGuests = 0.25;

    /// <summary>From so many on, a task takes another evening of who does other things, too.</summary>
    private static readonly Dictionary<TaskType, int> takeAnotherEvening = new()
    {
        [TaskType.Count_Harvest_Fishing] = 2, [TaskType.Count_Harvest_Fruit] = 2,
        [TaskType.Count_Reset_Receive_Customer_Zodizi] = 30, [TaskType.Count_Reset_Receive_Customer_Cold] = 14,
    };

    private static readonly TaskType[] harvests =
        [TaskType.Count_Harvest_Fishing, TaskType.Count_Harvest_Fruit, TaskType.History_Harvest];

    private readonly TableSet tables = new();
    private readonly Unlocks unlocks;

    public EveningTests() => unlocks = new Unlocks(tables);

    /// <summary>At the beginning of the sitting all has rested since the evening before.</summary>
    [Fact]
    public void OneSittingIsEnoughForATask()
    {
        foreach (var task in tables[G + "task_main"])
        {
            long most = MostOfSitting(task, task.Number("unlockShopLevel"));
            tables.Expect(task.Number("param1") <= most, task, "param1", $"{most} are possible in one sitting");
        }

        tables.Report();
    }

    /// <summary>
    /// Guests and harvests come by the way, evening after evening. A task for many of them is done before the level's gold is there only
    /// where that takes as long.
    /// </summary>
    [Fact]
    public void ALevelLastsAsLongAsItsTasks()
    {
        const double HalfAnEvening = 0.5;
        foreach (var task in tables[G + "task_main"].Where(TakesAnotherEvening))
        {
            int level = task.Number("unlockShopLevel");
            double evenings = PriceOf(level) / Economy.Prices.GoldOfEvening(level);
            int full = harvests.Contains(TypeOf(task)) ? task.Number("param1") : 1;
            tables.Expect(evenings >= full + HalfAnEvening, task, "param1", $"level {level} is paid after {evenings:F1} evenings");
        }

        tables.Report();
    }

    /// <summary>
    /// These levels last three evenings and more. Who does each task at once has nothing to finish on the later ones, but for what rests or
    /// gathers until then. One harvest comes before two, or whoever harvested just before the level began would wait for two evenings.
    /// </summary>
    [Fact]
    public void LaterEveningsOfALevelHaveATaskOfTheirOwn()
    {
        const int FirstOfThree = 29;
        for (int level = FirstOfThree; level < Top; level++)
        {
            var tasks = tables[G + "task_main"].Where(task => task.Number("unlockShopLevel") == level)
                .OrderBy(ProgressTests.TurnOf).ToList();
            tables.Expect(tasks.Count(TakesAnotherEvening) > 1, tasks[0], "type", "the tasks of its level are done on two evenings");

            var first = tasks.Find(task => harvests.Contains(TypeOf(task)))!;
            tables.Expect(first.Number("param1") == 1, first, "param1", "no single harvest comes before it");
        }

        tables.Report();
    }

    /// <summary>
    /// A stove that was never raised makes only the first snack. It takes a crop of which a harvest brings few, so somebody gives the rest.
    /// </summary>
    [Fact]
    public void TheFirstSnacksNeedNoSecondHarvest()
    {
        const int FlowerBox = 3;
        int harvest = tables[D + "BuildingLevelSource"].First(row => row.Number("buildingId") == FlowerBox).Number("maxCapacity");
        int ofEachCrop = harvest / tables[D + "PlantSource"].Count;
        string crop = tables[D + "SnacksSource"][0].List("cookRule", '#')[1].Split(',')[0];

        var tasks = tables[G + "task_main"].OrderBy(task => task.Number("unlockShopLevel")).ThenBy(ProgressTests.TurnOf)
            .TakeWhile(task => TypeOf(task) != TaskType.Owned_Pan).ToList();
        foreach (var task in tasks.Where(task => TypeOf(task) == TaskType.Count_Make_Snacks))
        {
            int given = tasks.TakeWhile(before => before != task)
                .Where(before => before.Text("unlockShopLevel") == task.Text("unlockShopLevel"))
                .SelectMany(before => before.List("reward", '#').Select(reward => reward.Split(',')))
                .Where(reward => reward[0] == $"{GoodsBigType.CookingMaterial:D}" && reward[1] == crop)
                .Sum(reward => int.Parse(reward[2]));
            tables.Expect(task.Number("param1") <= ofEachCrop + given, task, "param1",
                $"a harvest has {ofEachCrop} crops for it, and {given} are given");
        }

        tables.Report();
    }

    private long MostOfSitting(TableRow task, int level)
    {
        const double GoldFromGuests = 0.25;
        switch (TypeOf(task))
        {
            // While pond and flower box rest, an advert brings what grows in an hour.
            case TaskType.Count_Harvest_Fishing or TaskType.Count_Harvest_Fruit:
                return TimesWithPause(Time.TIME_ONE_HOUR) + YardHarvestTool.AdvertsADay;
            case TaskType.Count_Reset_Union_PowerHelp:
                return TimesWithPause(GuildProxy.SecondsBetweenRequests);
            case TaskType.Count_Reset_Receive_Customer_Zodizi or TaskType.Count_Reset_Receive_Customer_Cold:
                return TimesWithPause(CafeGuests.LongestPause);
            case TaskType.History_Reset_Consume_ShoppingCard:
                return tables[P + "PurchaseSource"].Count(route => route.Number("unlockLevel") <= level);
            case TaskType.History_Put_Exhibition:
                return unlocks.All.Count(unlock => unlock.Level <= level && unlock.Entry[0] == $"{UnlockShopType.Cell_Exhibit:D}");

            // Tickets come once a week, but all matches count that were ever played.
            case TaskType.Count_Reset_Join_StageMatch:
                return unlocks.All.Where(unlock => unlock.Level <= level)
                    .Sum(unlock => unlock.Entry is ["1", "12", "4", var tickets] ? int.Parse(tickets) : 0);
            case TaskType.Count_BuyInShop:
                string stall = task.List("redirectType", '#')[^1];
                return tables[D + "GoodsShopSource"].Count(place => place.Text("shopType") == stall && place.Number("ad") == 0);

            // It is a part of the level's price, and there by then.
            case TaskType.Count_Reset_GatherCoin_FromCustomer:
                return (long)(PriceOf(level) * GoldFromGuests);
            default:
                return long.MaxValue;
        }
    }

    private static int TimesWithPause(int seconds) => 1 + (SecondsOfSitting / seconds);

    private double PriceOf(int level) => tables.Find(D + "ShopLevelSource", $"{level}")!.Number("coin");

    private static bool TakesAnotherEvening(TableRow task) => TypeOf(task) == TaskType.Count_Reset_GatherCoin_FromCustomer
        ? task.Number("param1") >= PartOfGuests * Economy.Prices.GoldOfEvening(task.Number("unlockShopLevel"))
        : takeAnotherEvening.TryGetValue(TypeOf(task), out int least) && task.Number("param1") >= least;

    private static TaskType TypeOf(TableRow task) => (TaskType)task.Number("type");
}

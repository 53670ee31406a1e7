using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;
using Gloabal;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Whether something counts what the shop's tasks ask for, and their texts say what that is.</summary>
public sealed partial class TaskKindTests
{
    private readonly TableSet tables = new();

    private IEnumerable<TableRow> Tasks => tables[G + "task_main"].Concat(tables[G + "task_daily"]).Concat(tables[G + "open7day"]);

    /// <summary>
    /// What the player does is told to the tasks in the code of the feature. What they own is looked up by the rule itself, which also
    /// counts both kinds of places for furniture by one counter.
    /// </summary>
    [Fact]
    public void EachKindOfTaskIsCounted()
    {
        string source = Path.Combine(tables.Folder, "../src");
        string samples = $"{Path.DirectorySeparatorChar}Samples{Path.DirectorySeparatorChar}";
        var told = Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories).Where(file => !file.Contains(samples))
            .SelectMany(file => Telling().Matches(File.ReadAllText(file))).Select(match => match.Groups["kind"].Value).ToHashSet();
        string rule = File.ReadAllText(Path.Combine(source, "Game/Rules/Task.Progress.cs"));
        string page = File.ReadAllText(Path.Combine(tables.Folder, "../docs/tasks.md"));

        foreach (var task in Tasks)
        {
            var kind = (TaskType)task.Number("type");
            bool isDeed = $"{kind}".StartsWith("Count_") || ($"{kind}".StartsWith("History_") && !IsAboutPlaces(kind));
            tables.Expect(isDeed ? told.Contains($"{kind}") : rule.Contains($"TaskType.{kind}"), task, "type", $"nothing counts {kind}");
            tables.Expect(page.Contains($"`{kind}`"), task, "type", $"docs/tasks.md doesn't say what counts for {kind}");
        }

        tables.Report();
    }

    [Fact]
    public void EachKindOfTaskHasAPicture()
    {
        using var world = new World(GameContent.Index);
        foreach (var task in Tasks)
            tables.Expect(world.Pictures.Find("Task/" + task.Text("type")) != null, task, "type", "no picture shows what is meant");

        tables.Report();
    }

    /// <summary>A sofa isn't shown as a table, although both are counted as one kind.</summary>
    [Fact]
    public void ATaskToFurnishAPlaceShowsThePieceThatStandsThere()
    {
        var pieces = XDocument.Load(Path.Combine(tables.Folder, "Pictures/Task/tasks.pictures.xml")).Descendants("picture")
            .SelectMany(picture => picture.Attribute("name")!.Value.Split(' '), (picture, name) => (name, picture))
            .ToDictionary(row => row.name, row => row.picture.Attribute("of")!.Value);

        foreach (var task in Tasks.Where(task => IsAboutPlaces((TaskType)task.Number("type"))))
        {
            string place = task.List("redirectType", '#')[^1];
            string shown = pieces.GetValueOrDefault("Place/" + place) ?? pieces[task.Text("type")];
            var row = tables.Find(D + "furniturePlace", place) ?? tables.Find(D + "furniturePlace_cold", place);
            string piece = row?.Text("placeName") ?? "";
            tables.Expect(shown.TrimEnd('1', '2', '3', '4', '5') == "Furniture/" + piece, task, "redirectType", $"{shown} isn't {piece}");
        }

        tables.Report();
    }

    /// <summary>Only that place counts. Others are as new, and cost as much.</summary>
    [Fact]
    public void ATaskToFurnishAPlaceNamesIt()
    {
        foreach (var task in Tasks.Where(task => IsAboutPlaces((TaskType)task.Number("type"))))
        {
            string place = task.List("redirectType", '#')[^1];
            var row = tables.Find(D + "furniturePlace", place) ?? tables.Find(D + "furniturePlace_cold", place);
            bool isNamed = row != null && task.Text("content").EndsWith(row.Text("name"));
            tables.Expect(isNamed, task, "content", $"place {place} has another name");
        }

        tables.Report();
    }

    /// <summary>Lorries and takeout count when they leave.</summary>
    [Fact]
    public void NobodyGivesThanksForWhatHasYetToArrive()
    {
        foreach (var task in Tasks.Where(task => (TaskType)task.Number("type")
            is TaskType.History_Reset_Consume_ShoppingCard or TaskType.Count_Reset_Join_Delivery))
            tables.Expect(!task.Text("thanks").Contains('到'), task, "thanks", "it is still on its way");

        tables.Report();
    }

    /// <summary>Where something stands from the start, only another piece counts: the player would take the place for furnished.</summary>
    [Fact]
    public void ATaskForAFurnishedPlaceAsksForSomethingNew()
    {
        foreach (var task in Tasks.Where(task => IsAboutPlaces((TaskType)task.Number("type"))))
        {
            string place = task.List("redirectType", '#')[^1];
            bool isFurnished = tables[D + "furniture"].Concat(tables[D + "furniture2"])
                .Any(piece => piece.Text("place") == place && piece.Number("defaultWidget") == 1);
            bool saysSo = task.Text("content").Contains("换上新的");
            tables.Expect(isFurnished == saysSo, task, "content", isFurnished ? "something stands there" : "nothing stands there yet");
        }

        tables.Report();
    }

    /// <summary>
    /// The stall sells a few portions a day at most, and the cats eat them before the next ones come. So the task before brings enough for
    /// the first bowl.
    /// </summary>
    [Fact]
    public void WhoeverIsToFillTheBowlHasTheFood()
    {
        int bowl = tables[D + "CatBasinSource"].Min(row => row.Number("capacity"));
        var tasks = tables[G + "task_main"].OrderBy(task => task.Number("unlockShopLevel"))
            .ThenBy(task => task.Number("turn") is > 0 and var turn ? turn : task.Number("id")).ToList();
        foreach (var (before, task) in tasks.Zip(tasks.Skip(1)))
        {
            if (task.Number("type") != (int)TaskType.Count_Full_CatFood)
                continue;

            int food = before.List("reward", '#').Select(reward => reward.Split(','))
                .Where(reward => reward[0] == $"{(int)GoodsBigType.CatFood}")
                .Sum(reward => CapacityOf(reward[1]) * int.Parse(reward[2], CultureInfo.InvariantCulture));
            tables.Expect(food >= bowl, before, "reward", $"task {task.Text("id")} needs {bowl} of food");
        }

        tables.Report();

        int CapacityOf(string portion) => tables.Find(D + "CatFoodSource", portion)!.Number("capacity");
    }

    private static bool IsAboutPlaces(TaskType kind) =>
        kind is TaskType.History_Reset_PutFurniturePlace_DeskAndChair or TaskType.History_Reset_PutFurniturePlace_WithoutDeskAndChair;

    [GeneratedRegex(@"Statistics?\b( =|\()\s*TaskType\.(?<kind>\w+)")]
    private static partial Regex Telling();
}

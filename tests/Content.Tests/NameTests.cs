/*
 * Compares the names that players read in different places: dishes in orders and on show with the
 * menu, newcomers in level announcements with their own tables, and bracketed button names with
 * real labels. The tests pass each comparison to the shared TableSet through Expect and close with
 * Report. The last test also reads templates and C# sources from disk, so it needs the src folder
 * beside the tables' folder.
 */
using System.Text.RegularExpressions;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>One thing has one name, wherever the player reads of it.</summary>
public partial class NameTests
{
    private readonly TableSet tables = new();

    [Fact]
    public void DishesKeepTheirNamesInOrdersAndOnShow()
    {
        // A row without a dish of the same id in FoodSource is passed over.
        foreach (var row in tables[D + "TakeoutFood"].Concat(tables[D + "DisplayCabinetFood"]))
            if (tables.Find(D + "FoodSource", row.Id) is { } dish)
                tables.Expect(row.Text("name") == dish.Text("name"), row, "name", $"the menu calls it {dish.Text("name")}");

        tables.Report();
    }

    [Fact]
    public void ShopLevelsAnnounceNewcomersByTheirNames()
    {
        const string Recipe = "3", Game = "60";
        const int Dish = 8;
        // Only descriptions with the full-width colon announce a name, which also guarantees that
        // the split below has a second part.
        foreach (var row in tables[G + "shop_unlock"].Where(row => row.Text("description").Contains('：')))
        {
            // Turns an unlock into a kind of goods and an id: ["3", "12"] becomes (8, "12"), and
            // ["1", "6", "4", "1"] becomes (6, "4"). A game's two-part entry falls through to (0,
            // "") and is looked up on its own below.
            var (kind, id) = row.List("type") switch
            {
                [Recipe, var dish] => (Dish, dish),
                [_, var goods, var one, ..] => (int.Parse(goods), one),
                _ => (0, ""),
            };
            var newcomer = row.List("type") is [Game, var game]
                ? tables.Find(D + "GameSource", game)
                : Goods.GetValueOrDefault(kind)?.Select(table => tables.Find(table, id)).FirstOrDefault(found => found != null);
            // Stays null when no table knows the newcomer. The announced text is never null, so
            // such a row is reported too.
            string? name = newcomer?.Text("name");
            // Takes what stands between the colon and a count: "新品：拿铁x2" gives "拿铁".
            string announced = row.Text("description").Split('：')[1].Split('x')[0];
            tables.Expect(announced == name, row, "description", $"it brings {name}");
        }

        tables.Report();
    }

    /// <summary>Texts put the label of a button between corner brackets.</summary>
    [Fact]
    public void TextsCallButtonsByTheirLabels()
    {
        string code = Path.Combine(tables.Folder, "..", "src");
        var templates = Read(tables.Folder, "*.xml");
        var sources = Read(code, "*.cs").Where(file => !file.Path.Contains("Samples", StringComparison.Ordinal)).ToList();
        // A label is the text of a template element, a whole string literal in the code, or a
        // game's name. The guides read below are checked against these but add none.
        var labels = templates.SelectMany(file => TemplateText().Matches(file.Text))
            .Concat(sources.SelectMany(file => CodeText().Matches(file.Text)))
            .Select(match => match.Groups[1].Value.Trim())
            .Concat(tables[D + "GameSource"].Select(game => game.Text("name")))
            .ToHashSet();
        var guides = Read(tables.Folder, "*Source*.json").Concat(Read(tables.Folder, "help.json"));
        foreach (var (path, text) in templates.Concat(sources).Concat(guides))
            foreach (Match named in Named().Matches(text))
                tables.Expect(labels.Contains(named.Groups[1].Value), Path.GetFileName(path), $"nothing is labelled {named.Value}");

        tables.Report();
    }

    private static List<(string Path, string Text)> Read(string folder, string files) =>
        [.. Directory.EnumerateFiles(folder, files, SearchOption.AllDirectories).Select(path => (path, File.ReadAllText(path)))];

    [GeneratedRegex(">([^<>]+)</")]
    private static partial Regex TemplateText();

    [GeneratedRegex("\"([^\"\r\n]+)\"")]
    private static partial Regex CodeText();

    /// <summary>
    /// A brace keeps a name from matching, so names filled in at run time aren't checked.
    /// </summary>
    [GeneratedRegex("「([^」{]+)」")]
    private static partial Regex Named();
}

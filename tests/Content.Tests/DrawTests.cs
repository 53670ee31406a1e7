/*
 * Checks the tables that boards, gifts, kitchen orders and guests' lines are drawn from, so that a
 * draw has enough to choose from. Each test hands its rules to one TableSet, with the row or table
 * and a message, and finishes with Report. The lines of the gossip table are also counted level by
 * level, because a line may be limited to a range of shop levels.
 */
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Tables that something is drawn from: boards, boxes, orders, talk. Each draw must find what its rule looks for.</summary>
public class DrawTests
{
    /// <summary>
    /// The last shop level for which gossip lines are counted. With a lower number, gaps at the
    /// levels above it would go unnoticed.
    /// </summary>
    private const int LastLevel = 50;
    private const int LongestGreeting = 5;

    private readonly TableSet tables = new();

    [Fact]
    public void TheWheelHoldsMoneyCatsAndDishes()
    {
        var board = tables[D + "FruitMachineSource"];
        tables.Expect(board.Count(row => row.List("reward")[0] == "5") >= 5, D + "FruitMachineSource", "five turns need five money places");
        foreach (var row in board)
            tables.Expect(row.List("reward")[0] is "5" or "6" or "8", row, "reward", "the board can't show it");

        tables.Report();
    }

    [Fact]
    public void TreasureAndFountainCloseTheirBoards()
    {
        // The second row of the table. Its gifts are separated by a bar and their parts by commas,
        // and the first part tells the kind.
        var middle = tables[D + "CatTreasureSource"][1];
        var gifts = middle.List("reward", '|').Select(entry => entry.Split(',')).ToList();
        tables.Expect(gifts.Count(gift => gift[0] == "13") >= 2
            && gifts.Any(gift => gift is ["13", "3", ..]), middle, "reward", "two toys, toy 3 among them");
        tables.Expect(gifts.Any(gift => gift[0] == "7"), middle, "reward", "clothes are wanted too");
        // First takes the table's order, so moving the gifts around can change which one this rule
        // looks at. It needs four parts, of which the last may not be 0.
        tables.Expect(gifts.First(gift => gift[0] is not ("7" or "13"))[3] != "0", middle, "reward",
            "the first other gift fills three places");
        var fountain = tables[D + "TreviFountainSource"];
        // Comparing two truths checks both directions: the last row has to begin with this reward,
        // and no earlier row may.
        foreach (var row in fountain)
            tables.Expect(row.Text("rewards").StartsWith("5,19,") == (row == fountain[^1]), row, "rewards",
                "crystals, and only they, close a board");

        tables.Report();
    }

    [Fact]
    public void LuckyBoxesGrowOnlyWhatGrows()
    {
        (string, string, string)[] boxes =
        [
            (D + "LuckyBoxGoodsSource1", "8", D + "FoodSource"), (D + "LuckyBoxGoodsSource2", "6", D + "CatSource")
        ];
        foreach (var (table, kind, goods) in boxes)
        {
            // Rows without growth are free to hold anything. The others need kind 3 or 20, or
            // exactly three parts that begin with 5 and then 1, 9 or 10.
            foreach (var row in tables[table].Where(row => row.Text("growth") != ""))
                tables.Expect(row.List("reward") is ["3" or "20", ..] or ["5", "1" or "9" or "10", _], row, "growth", "would pay nothing");

            // Goods that the other table doesn't know give null, which isn't 4, so they don't
            // count as rare.
            int rare = tables[table].Select(row => row.List("reward"))
                .Count(gift => gift[0] == kind && tables.Find(goods, gift[1])?.Number("rarityLevel") == 4);
            tables.Expect(rare >= 2, table, "ten draws promise a gift of rarity 4");
        }

        tables.Report();
    }

    [Theory]
    [InlineData(D + "TakeoutFood", 5, 3)]
    [InlineData(D + "DisplayCabinetFood", 3, 2)]
    public void KitchensHaveOrdersOfEveryStar(string table, int kinds, int least)
    {
        foreach (var row in tables[table])
            tables.Expect(
                tables.Find(D + "FoodSource", row.Text("cookingId"))?.Text("exhibitType") == row.Text("cookType"), row, "cookingId",
                "made in another kitchen");

        // Each pair of kind and star needs its own rows. For TakeoutFood that makes 5 kinds times
        // 3 stars times 3 rows, so 45 at least, and for DisplayCabinetFood 3 times 3 times 2, so
        // 18.
        for (int kind = 1; kind <= kinds; kind++)
            for (int star = 1; star <= 3; star++)
                tables.Expect(tables[table].Count(row => (row.Number("cookType"), row.Number("level")) == (kind, star)) >= least, table,
                    $"too little of kind {kind}, star {star}");

        tables.Report();
    }

    [Fact]
    public void EveryoneHasSomethingToSay()
    {
        var words = tables[D + "cat_interact_word"];
        foreach (var cat in tables[D + "CatSource"])
        {
            // An empty field splits into one empty greeting, whose length of 0 fails, so a cat
            // needs at least one greeting, and none may be empty.
            bool fits = Array.TrueForAll(cat.Text("greeting").Split('|'), greeting => greeting.Length is > 0 and <= LongestGreeting);
            tables.Expect(fits, cat, "greeting", "doesn't fit into the bubble");
            foreach (int type in new[] { 1, 2, 5, 6, 8 })
            {
                bool speaks = words.Any(word => word.Number("hide") == 1 && word.Number("interactType") == type
                    && word.Text("characterType") == cat.Text("character"));
                tables.Expect(speaks, cat, "character", $"has no words of type {type}");
            }
        }

        // In the lesson about words, cat 5 says number 81.
        var first = tables.Find(D + "cat_interact_word", "81");
        tables.Expect(first?.Text("characterType") == tables.Find(D + "CatSource", "5")?.Text("character"), D + "cat_interact_word",
            "the first word that a player hears doesn't suit the cat");

        // Works both ways: words of type 6 need the X, and words of other types may not have it.
        foreach (var word in words)
            tables.Expect(word.Text("word").Contains('X') == (word.Number("interactType") == 6), word, "word",
                "X names the snack that is asked for");

        foreach (var line in tables[D + "gossip"])
        {
            tables.Expect(!line.Text("Lines").Contains("XX") || line.Text("action") is "3" or "9", line, "Lines",
                "there is no dish to name then");
            tables.Expect(!line.Text("Lines").Contains("YY") || line.Text("action") == "5", line, "Lines", "there is no cat to name then");
        }

        // A full cafe has some six guests at the same occasion.
        var occasions = tables[D + "gossip"].ToLookup(line => line.Text("action"));
        // An action without rows makes no group, so a missing one shows only in this number. A
        // thirteenth action fails here as well and needs the number raised.
        tables.Expect(occasions.Count == 12, D + "gossip", "an occasion has no lines");
        foreach (var lines in occasions)
            tables.Expect(FewestAtOnce(lines) >= 6, D + "gossip", $"guests repeat each other at some level on occasion {lines.Key}");

        tables.Report();
    }

    /// <summary>How many of the lines the shop hears at the level at which it has fewest of them.</summary>
    private static int FewestAtOnce(IEnumerable<TableRow> lines) =>
        Enumerable.Range(1, LastLevel).Min(level => lines.Count(line => IsSaidAt(line, level)));

    /// <summary>
    /// Both ends count, and an empty toLevel means that there is no upper end. A line from 10 to 20
    /// is said at 10 and at 20, but not at 21.
    /// </summary>
    private static bool IsSaidAt(TableRow line, int level) =>
        line.Number("fromLevel") <= level && (line.Text("toLevel") == "" || line.Number("toLevel") >= level);
}

using Dialog3D;
using Gloabal;

namespace Economy;

/// <summary>
/// Writes the tables whose numbers follow a curve. Goods' levels never pass the shop's, so each curve spans the shop's levels.
/// </summary>
internal static class Curves
{
    public const int Top = 50;

    /// <summary>Score that the shop's level alone gives; chapters of the level map open by it.</summary>
    public static int Score(int level) => 40 * level + 6 * level * level;

    public static void Write(Content content)
    {
        var levels = Enumerable.Range(1, Top).ToList();
        content.Write(Content.Hub + "CatLevelSource", levels.Select(level => new
        {
            id = level,
            name = level.ToString(),
            likable = Neat(36 * Math.Pow(1.168, level)),
            heart = Neat(60 * Math.Pow(1.15, level)),
        }));
        content.Write(Content.Hub + "FoodLevelSource", levels.Select(level => new
        {
            id = level,
            name = level.ToString(),
            likable = DishExperience(level),
        }));
        content.Write(Content.Hub + "CustomerLevelSource", levels.Select(level => new
        {
            id = level,
            name = level.ToString(),
            heart = Neat(80 * Math.Pow(1.12, level)),
            eatHeart = Neat(80 * Math.Pow(1.12, level) / (6 + (level / 2.0))),
        }));
        content.Write(Content.Hub + "WaiterLevelSource", StaffLevels(content));
        content.Write(Content.Hub + "Treasure", Treasure(content));
    }

    /// <summary>
    /// A level adds a sixth to what a dish sells for, and the shop's levels hold the dishes back. Whoever looks after the kitchen can keep
    /// most of them there, so after the first steps each level costs only a little more than the one before.
    /// </summary>
    private static int DishExperience(int level)
    {
        const int FirstSteps = 5;
        return level <= FirstSteps ? 16 + (12 * level) : 70 + (3 * level / 2);
    }

    /// <summary>Two leading digits, so that players see round numbers.</summary>
    public static long Neat(double value)
    {
        if (value < 100)
            return (long)Math.Round(value);

        long step = (long)Math.Pow(10, Math.Floor(Math.Log10(value)) - 1);
        return (long)Math.Round(value / step) * step;
    }

    /// <summary>
    /// What a member of staff adds, in percent or points. These are whole numbers, so a level adds at least one. With less, some levels
    /// would add nothing.
    /// </summary>
    private static int StaffBonus(int rarity, int level)
    {
        double perLevel = .95 + (.05 * rarity);
        return (int)Math.Round((2 * rarity) + ((level - 1) * perLevel));
    }

    private static IEnumerable<object> StaffLevels(Content content)
    {
        const string FishTalent = "26";

        // A beginner who adds less brings no whole fish to a young pond.
        const int MoreForFish = 3;
        int id = 0;
        foreach (var member in content.Read(Content.Hub + "WaiterSource"))
        {
            long tool = 2000 + member.Number("waiterType");
            long rarity = member.Number("rarityLevel");
            int more = member.Text("tag").Split('#').Contains(FishTalent) ? MoreForFish : 0;
            for (int level = 1; level <= Top; level++)
                yield return new
                {
                    id = (++id).ToString(),
                    waiterId = member.Text("id"),
                    level,
                    materials = $"{tool},{2 + (level / 5)}" + (level % 10 == 9 ? $"#2011,{1 + (level / 20)}" : ""),
                    value = StaffBonus((int)rarity, level) + more,
                    addScore = (int)((4 + (3 * rarity)) * (1 + (level / 8.0))),
                };
        }
    }

    /// <summary>Thirty steps up to what a shop can reach with most of its usual furniture, toys and staff.</summary>
    private static IEnumerable<object> Treasure(Content content)
    {
        long furniture = content.Read(Content.Hub + "furniture").Concat(content.Read(Content.Hub + "furniture2"))
            .Where(row => row.Number("sort") < FurnitureSourceProxy.GrandSeries).Sum(row => row.Number("score"));
        long staff = content.Read(Content.Hub + "WaiterLevelSource").Sum(row => row.Number("addScore"));
        double goal = Score(Top) + (furniture * .55) + (staff * .2);
        string[] free = ["5,5,1", "2,2000,2", "5,1,15", "4,401,1", "3,4,2", "5,8,6"];
        string[] more = ["5,1,40", "2,2005,1", "5,5,4", "4,402,1", "2,2011,1", "5,4,60"];
        long from = 0;
        for (int grade = 1; grade <= 30; grade++)
        {
            long to = Neat(150 + (goal * Math.Pow(grade / 30.0, 2.2)));
            yield return new
            {
                id = grade.ToString(),
                score1 = from,
                score2 = to,
                rewards1 = free[grade % free.Length],
                rewards2 = grade == 30 ? "6,27,1#7,15,1#13,18,1" : more[grade % more.Length],
            };
            from = to;
        }
    }
}

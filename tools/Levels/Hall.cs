using Economy;

namespace Levels;

/// <summary>Writes the hall's boards and their visitors, a file for each level of its five kinds, and the calendar.</summary>
internal sealed class Hall(Content content)
{
    private const int MatchLevels = 60;

    private readonly Calendar calendar = new(content);
    private readonly string[] drinks =
        [.. content.ReadNames("Config/FoodWords").Where(drink => drink.All(sign => sign is >= '1' and <= '3'))];

    public void Write()
    {
        calendar.Write(content);
        var days = content.Read("Config/Level/level");
        new HallDays(content).Write(1, days.Count);
        foreach (var day in days.Where(day => day.Text("master_zodizis").Length > 0))
            WriteLevel("MasterLevel", (int)day.Number("id"), day.Text("master_judges").Split(','));
        foreach (var drink in content.Read("Config/zodiziMenu").Where(drink => drink.Text("unlockBarrier").Length > 0))
            WriteLevel("ZodiziLevel", (int)drink.Number("unlockBarrier"));
        foreach (var lesson in content.Read("Config/zodizi_advance"))
            WriteLevel("GameAdvancedLevel", (int)lesson.Number("mapLevel"));
        for (int level = 1; level <= MatchLevels; level++)
            WriteLevel("GameMatchLevel", level);
    }

    // The board of a lesson is laid for its steps.
    private static bool IsTaught(string kind, int level) =>
        File.Exists(Path.Combine(Content.Find(), "Config", kind, $"{(kind == "Level" ? "GameGuideLevel" : kind)}{level}.json"));

    private void WriteLevel(string kind, int level, string[]? guests = null)
    {
        if (IsTaught(kind, level))
            return;

        var random = new Random((level * 10) + kind.Length);
        content.WriteRecord($"Config/{kind}/Map/{level}", new HexBoard(level, random).Draw(guests != null));
        int count = kind == "ZodiziLevel" ? 1 : level < 40 ? 3 : level < 150 ? 4 : 5;
        guests ??= [.. calendar.Guests(level, count, random)];
        content.Write($"Config/{kind}/Visitor/{level}", guests.Select((guest, place) => Visitor(guest, place, level, random)));
    }

    private object Visitor(string guest, int place, int level, Random random)
    {
        int drinkLevel = Math.Min(7, 2 + (level / 50) + random.Next(2));
        int steps = 8 + (5 * drinkLevel);
        return new
        {
            visitOrder = place,
            roleId = guest,
            zodiziLevel = drinkLevel,
            zodiziKind = int.Parse(drinks[random.Next(level < 10 ? 3 : drinks.Length)]),
            waitingTime = steps,
            tipStep = steps / 4,
        };
    }
}

namespace Economy;

/// <summary>Writes the tables whose gold is a part of what the shop's levels cost. They follow once those have their prices.</summary>
internal static class Shares
{
    private const double BuildingPart = .1, FundPart = .35;

    /// <summary>
    /// The fund gives this many times as much to who has its card. Not so with its first step: that comes with the first price which takes
    /// some saving, and must leave something to save for.
    /// </summary>
    private const int CardFactor = 3;

    public static void Write(Content content)
    {
        var prices = content.Read(Content.Hub + "ShopLevelSource").ToDictionary(row => (int)row.Number("id"), row => row.Number("coin"));
        content.Write(Content.Hub + "BuildingLevelSource", Buildings(prices));
        content.Write(Content.Hub + "coinsfund", content.Read(Content.Hub + "coinsfund").Select((row, i) =>
        {
            int level = (int)row.Number("level");
            long gold = Curves.Neat(FundPart * prices[level]);
            long goldOfCard = i == 0 ? gold : CardFactor * gold;
            return new
            {
                id = row.Text("id"),
                level,
                coin = gold,
                rewards1 = $"5,9,{gold}",
                rewards2 = $"5,9,{goldOfCard}#5,1,{20 * (i + 1)}",
            };
        }).ToList());
    }

    /// <summary>
    /// A building never passes the shop, so its next level is built at the shop's next one. Each level of pond and flower box brings one
    /// more an hour, as no level may cost gold and change nothing. The stove's first one is felt by the smallest snack.
    /// </summary>
    private static IEnumerable<object> Buildings(Dictionary<int, long> prices)
    {
        int[] snackLevels = [1, 2, 3, 6, 9, 12, 16, 20, 25, 30, 36, 42], fishLevels = [1, 3, 6, 10, 15, 21, 28, 36];
        int id = 0;
        for (int building = 1; building <= 3; building++)
            for (int level = 1; level <= Curves.Top; level++)
            {
                int[] unlocks = building switch { 1 => snackLevels, 2 => fishLevels, _ => [] };
                int place = Array.IndexOf(unlocks, level);
                yield return new
                {
                    id = (++id).ToString(),
                    buildingId = building.ToString(),
                    level,
                    money = Curves.Neat(BuildingPart * prices[Math.Min(level + 1, Curves.Top)]),
                    addProp = building != 1 ? 7 + level : level == 1 ? 0 : (3 * level) - 1,
                    maxCapacity = building == 1 ? 0 : 20 + (level - 1),
                    lockIds = place < 0 ? "" : (building == 1 ? place + 1 : 4001 + place).ToString(),
                };
            }
    }
}

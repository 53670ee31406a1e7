namespace Economy;

/// <summary>
/// Prices the shop's levels from the second ten on, so that each lasts some evenings for who plays twenty minutes a day. The levels before
/// have prices by hand: there the tasks set the pace.
/// </summary>
internal static class Prices
{
    private const int First = 20, Middle = 30;

    /// <summary>How many evenings a level lasts: the first of these, the one before the middle, the middle one, and the last.</summary>
    private const double AtFirst = 1.6, BeforeMiddle = 2.8, FromMiddle = 3.15, AtEnd = 5.05;

    public static void Write(Content content)
    {
        content.Write(Content.Hub + "ShopLevelSource", content.Read(Content.Hub + "ShopLevelSource").Select(row =>
        {
            int id = (int)row.Number("id");

            // Nobody pays for a level after the last one. Its row says what the last price was, as others take a part of it.
            int level = Math.Min(id, Curves.Top - 1);
            long coin = id < First ? row.Number("coin") : Curves.Neat(EveningsAt(level) * GoldOfEvening(level));
            return new { id, score = row.Number("score"), coin };
        }).ToList());
    }

    private static double EveningsAt(int level) => level < Middle
        ? AtFirst + ((BeforeMiddle - AtFirst) * (level - First) / (Middle - 1 - First))
        : FromMiddle + ((AtEnd - FromMiddle) * (level - Middle) / (Curves.Top - 1 - Middle));

    /// <summary>As the diary of the journey's player tells it, with one sitting of ten minutes a day.</summary>
    public static double GoldOfEvening(int level) => 6650 * Math.Pow(1.2245, level);
}

using System.Globalization;
using Engine;

namespace KVX;

public static partial class ServerRule
{
    private const int LowestLevel = 2;
    private const int HighestLevel = 6;

    /// <summary>6 or 7 customers, and one more every ten days.</summary>
    [PublicAPI]
    public static int CalculateAllCustomerNumber(int day) => 6 + (day / 10) + GetRandomNum(1, 0, 2)[0];

    /// <summary>2 to 4.</summary>
    [PublicAPI]
    public static int CalculateStoryCustomerNumber() => 2 + GetRandomNum(1, 0, 3)[0];

    /// <summary>Draws levels that are equally hard on all days, unlike <see cref="CalculateZodiziLevel4"/>.</summary>
    [PublicAPI]
    public static string CalculateZodiziLevel(int nextDay, int drinkNumber) => _GetZodiziLv(_GetDifficulty(nextDay), drinkNumber);

    [PublicAPI]
    public static int _GetDifficulty(int days) => 10;

    [PublicAPI]
    public static string CalculateZodiziLevel4(int nextDay, int drinkNumber, int pWin) =>
        _GetZodiziLv(_GetDifficulty4(nextDay, pWin), drinkNumber);

    /// <summary>Rises with the days and with wins in a row from the fourth on, and falls with failures in a row.</summary>
    [PublicAPI]
    public static int _GetDifficulty4(int days, int pWin)
    {
        int streak = pWin < 0 ? Math.Max(pWin, -4) : Math.Clamp(pWin - 3, 0, 4);
        return Math.Clamp(days - (days * days / 500) + (5 * streak) + 10, 10, 100);
    }

    /// <summary>
    /// Draws the levels of some drinks, and joins them with blanks. The cubes of the levels
    /// add up to about <paramref name="level"/> for each drink.
    /// </summary>
    [PublicAPI]
    public static string _GetZodiziLv(int level, int Number)
    {
        var levels = new List<int>();
        int sum = 0;
        for (int k = 1; k <= Number; k++)
        {
            int drawn = World.Current.Random.Next(LowestLevel, HighestLevel + 1);
            int over = sum + Cube(drawn) - (level * k);
            int chosen = Math.Clamp(drawn - (over / 40), LowestLevel, HighestLevel);
            sum += Cube(chosen);
            levels.Add(chosen);
        }

        return string.Join(' ', levels);
    }

    /// <summary>How many moves a visitor waits for a drink of a level.</summary>
    [PublicAPI]
    public static int CalculateWaitingRound(string pLevel, float pWaitingPram)
    {
        int level = int.Parse(pLevel, CultureInfo.InvariantCulture);
        float factor = pWaitingPram > 0 ? pWaitingPram : 1;
        return (int)(factor * (GetRandomNum(1, 1, 2 * level)[0] + (level * level) + 5));
    }

    /// <summary>The chance of the chosen cat, a comma, and the further chance of another one.</summary>
    [PublicAPI]
    public static string CalculateCatAppearRate(int baseRate, int toyCounter, int foodLevel, int chapterNo)
    {
        float p = baseRate * 0.01f;
        int food = chapterNo == 0 ? 0 : foodLevel / chapterNo;
        float rate = p * toyCounter * ((food / 10f) + 1);
        float extra = 0.35f - (p * (toyCounter - 1));
        return string.Create(CultureInfo.InvariantCulture, $"{rate:G7},{extra:G7}");
    }

    [PublicAPI]
    private static int Cube(int value) => value * value * value;
}

using System.Globalization;
using Engine;

namespace KVX;

/// <summary>Formulas that the game and its server share: who visits, what they order, how long they wait, which cats appear.</summary>
[PublicAPI]
public static class ServerRule
{
    private const int LowestLevel = 2;
    private const int HighestLevel = 6;

    public enum RuleEnum
    {
        Customer_All = 101,
        Customer_Story = 102,
        ZodiziLevel = 103,
        WaitingRound = 201,
        CatAppearRate = 301,
    }

    /// <summary>Distinct numbers of a range. The highest comes only when no other is left.</summary>
    public static int[] GetRandomNum(int num, int minValue, int maxValue) => Function.GetNoRepeatRandomNum(num, minValue, maxValue);

    /// <summary>6 or 7 customers, and one more every ten days.</summary>
    public static int CalculateAllCustomerNumber(int day) => 6 + (day / 10) + GetRandomNum(1, 0, 2)[0];

    /// <summary>2 to 4.</summary>
    public static int CalculateStoryCustomerNumber() => 2 + GetRandomNum(1, 0, 3)[0];

    /// <summary>Draws levels that are equally hard on all days, unlike <see cref="CalculateZodiziLevel4"/>.</summary>
    public static string CalculateZodiziLevel(int nextDay, int drinkNumber) => _GetZodiziLv(_GetDifficulty(nextDay), drinkNumber);

    public static int _GetDifficulty(int days) => 10;

    public static string CalculateZodiziLevel4(int nextDay, int drinkNumber, int pWin) =>
        _GetZodiziLv(_GetDifficulty4(nextDay, pWin), drinkNumber);

    /// <summary>Rises with the days and with wins in a row from the fourth on, and falls with failures in a row.</summary>
    public static int _GetDifficulty4(int days, int pWin)
    {
        int streak = pWin < 0 ? Math.Max(pWin, -4) : Math.Clamp(pWin - 3, 0, 4);
        return Math.Clamp(days - (days * days / 500) + (5 * streak) + 10, 10, 100);
    }

    /// <summary>
    /// Draws the levels of some drinks, and joins them with blanks. The cubes of the levels
    /// add up to about <paramref name="level"/> for each drink.
    /// </summary>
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
    public static int CalculateWaitingRound(string pLevel, float pWaitingPram)
    {
        int level = int.Parse(pLevel, CultureInfo.InvariantCulture);
        float factor = pWaitingPram > 0 ? pWaitingPram : 1;
        return (int)(factor * (GetRandomNum(1, 1, 2 * level)[0] + (level * level) + 5));
    }

    /// <summary>The chance of the chosen cat, a comma, and the further chance of another one.</summary>
    public static string CalculateCatAppearRate(int baseRate, int toyCounter, int foodLevel, int chapterNo)
    {
        float p = baseRate * 0.01f;
        int food = chapterNo == 0 ? 0 : foodLevel / chapterNo;
        float rate = p * toyCounter * ((food / 10f) + 1);
        float extra = 0.35f - (p * (toyCounter - 1));
        return string.Create(CultureInfo.InvariantCulture, $"{rate:G7},{extra:G7}");
    }

    private static int Cube(int value) => value * value * value;
}

using QVFW;

namespace ShopCompetitionScene;

/// <summary>How likely the player's best line-up beats an opponent, whose usual score is known.</summary>
internal static class Odds
{
    public const int Levels = 5;

    /// <summary>By how much an opponent's score on the day may differ from the usual one. Small differences are likelier.</summary>
    private const double Luck = .4;

    /// <summary>The least chance for each level from the second on.</summary>
    private static readonly double[] steps = [.1, .35, .65, .9];

    /// <param name="own">What the player's best line-up scores.</param>
    /// <returns>From 0 to 1.</returns>
    public static double Against(OppoPlayer rival, long own)
    {
        double usual = Math.Max(1, Cell.Long(rival.ability));

        // How far above the usual score the rival may come and still lose, as a share of the best day. The worst day is at -1.
        double margin = Math.Clamp(((own / usual) - 1) / Luck, -1, 1);
        return margin < 0 ? (1 + margin) * (1 + margin) / 2 : 1 - ((1 - margin) * (1 - margin) / 2);
    }

    /// <summary>About what an opponent scores on their worst day, and on their best.</summary>
    public static long WorstOf(OppoPlayer rival) => (long)Math.Round(Cell.Long(rival.ability) * (1 - Luck));

    public static long BestOf(OppoPlayer rival) => (long)Math.Round(Cell.Long(rival.ability) * (1 + Luck));

    /// <summary>What the player reads. Nothing is certain before it has been played.</summary>
    public static int PercentOf(double chance) => Math.Clamp((int)Math.Round(chance * 100), 1, 99);

    /// <summary>From 1, hardly any, to 5, almost sure.</summary>
    public static int LevelOf(double chance) => 1 + steps.Count(least => chance >= least);
}

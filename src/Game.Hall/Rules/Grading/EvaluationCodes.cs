using static GameTypeEnum;

/// <summary>
/// Chooses what a visitor comments on, from all faults that the grading has found. The result is a category of texts and, after a bar, the
/// ingredient or tool that is meant, as in "40|3".
/// </summary>
public static class EvaluationCodes
{
    private const string NothingWrong = "01";

    // The categories for which lessons have lines.
    private static readonly HashSet<string> lessonCategories =
        [NothingWrong, "11", "30", "31", "40", "45", "42", "43", "61", "62", "63", "64", "65", "22", "02", "32", "13"];

    // Places in the grading's list, the value that each must have, and the category for that. The first match counts.
    private static readonly (int Place, int What, string Category)[] spoilt =
    [
        (Found.FewerCups, 1, "10"), (Found.Volume, Found.Empty, "30"), (Found.SmallerCup, 1, "11"),
        (Found.Volume, Found.FarTooLittle, "31"), (Found.Volume, Found.FarTooMuch, "34"), (Found.Guess, Found.NoDrink, "0000010000000"),
    ];

    private static readonly (int Place, int What, string Category)[] notMadeRight =
    [
        (Found.ChocolateArt, 1, "61"), (Found.CaramelArt, 1, "62"), (Found.IceCreamTop, 1, "63"),
        (Found.SugarBesideLiquid, 1, "64"), (Found.TeaBesideLiquid, 1, "65"),
    ];

    private static readonly (int Place, int What, string Category)[] wrongOrder =
    [
        (Found.IceOnTop, 1, "74"), (Found.IceSplashes, 1, "66"),
        (Found.SugarOnTop, 1, "75"), (Found.TeaOnTop, 1, "76"), (Found.LiquidOnTop, 1, "77"),
    ];

    private static readonly (int Place, int What, string Category)[] blemishes =
    [
        (Found.ChocolateArt, 2, "71"), (Found.CaramelArt, 2, "72"), (Found.IceCreamTop, 2, "73"),
        (Found.Volume, Found.TooLittle, "32"), (Found.Volume, Found.TooMuch, "33"),
        (Found.Material, Found.PaperForCup, "13"), (Found.Material, Found.CupForPaper, "14"),
    ];

    extension(CustomerManager manager)
    {
        /// <param name="MostImevalution1">What was best.</param>
        /// <param name="MostImevalution2">The worst fault.</param>
        public void SortOfEva(int[] evalution, out string MostImevalution1, out string MostImevalution2, GameTypeEnum levelCategory)
        {
            bool isChallenge = levelCategory == ChallengeLevel;
            MostImevalution1 = (isChallenge && evalution[Found.Guess] == Found.GuessedRight ? "0000060000000" : "00") + "|0";
            MostImevalution2 = FirstOf(spoilt, evalution)
                ?? (isChallenge && evalution[Found.Guess] == Found.GuessedWrong ? "0000020000000|0" : null)
                ?? IngredientOf(evalution)
                ?? FirstOf(notMadeRight, evalution)
                ?? AmountOf(evalution[Found.Amount])
                ?? TablewareOf(evalution[Found.Tableware])
                ?? (isChallenge ? FirstOf(wrongOrder, evalution) : null)
                ?? FirstOf(blemishes, evalution)
                ?? NothingWrong + "|0";
        }

        /// <summary>The code itself, or that for "nothing wrong" when the lessons have no line for it.</summary>
        public string ScreenOflevelCategory2(string evaluate) =>
            lessonCategories.Contains(evaluate.Split('|')[0]) ? evaluate : NothingWrong + "|0";
    }

    private static string? FirstOf((int Place, int What, string Category)[] faults, int[] evalution) =>
        Array.Find(faults, fault => evalution[fault.Place] == fault.What).Category is { } category ? category + "|0" : null;

    private static string? IngredientOf(int[] evalution) => (evalution[Found.Missing], evalution[Found.Unwanted]) switch
    {
        (not 0 and var missing, _) => $"40|{(missing <= 6 ? missing : 0)}",
        (_, not 0 and var unwanted) => $"{(unwanted > 10 ? "45" : "55")}|{unwanted % 10}",
        _ => null,
    };

    private static string? AmountOf(int amount) => amount switch
    {
        0 => null,
        < 10 => $"42|{amount}",
        < 20 => $"52|{amount % 10}",
        < 30 => $"43|{amount % 10}",
        _ => $"53|{amount % 10}",
    };

    private static string? TablewareOf(int tableware) => tableware switch
    {
        0 => null,
        >= 11 and <= 13 => $"24|{tableware - 10}",
        < 4 => $"22|{tableware}",
        5 => "23|0",
        _ => NothingWrong + "|0",
    };
}

using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// Counts what the portions of one material can still become, as if nothing kept them apart. What isn't possible even so, no move can make.
/// </summary>
/// <param name="wanted">The levels that are wanted, the highest first.</param>
/// <param name="sum">The sum of levels that these must have together.</param>
/// <param name="isScattered">
/// Whether only two of those that are composed touch already, so that each of the others takes a step. Else one step joins any number.
/// </param>
internal sealed class MaterialStock(IReadOnlyList<int> wanted, int sum, bool isScattered)
{
    private const int BitsOfCount = 6, MostCounted = (1 << BitsOfCount) - 1, Pair = 2, SmallestGroup = 3, Sugar = 0;

    /// <summary>
    /// After so many stocks it counts as enough: where so much lies nobody is told that too little is left, nor waits for a longer search.
    /// </summary>
    private const int MostTried = 5000;

    /// <summary>The stocks that didn't do, with the steps that were left.</summary>
    private readonly Dictionary<(ulong Stock, int Fresh), int> tried = [];

    /// <summary>Whether some steps can still lead there, with what lies on the board and what they bring.</summary>
    /// <param name="lying">The materials that count.</param>
    /// <param name="sugars">How many sugars come besides.</param>
    public bool Suffices(HexGrid board, IEnumerable<HexCell> lying, int kind, int steps, int sugars = 0)
    {
        var coming = board.Coming;
        ulong stock = (ulong)sugars;
        foreach (var cell in lying)
        {
            if (cell.GetCellType(0) == kind)
                Add(cell.GetCellLevel(0));
            else if (HexCellCommonMethod.StandsFor(HexCellCommonMethod.TypeOf(cell), (MaterialEnum)kind))
                Add(Sugar);
        }

        for (int step = 0; step < steps; step++)
        {
            if (CanReach(stock, steps, fresh: 0))
                return true;

            foreach (var material in coming.Drawn.Skip(step * coming.CountOfStep).Take(coming.CountOfStep))
                if (material.type == kind)
                    Add(material.level);
        }

        return CanReach(stock, steps, fresh: 0);

        void Add(int of)
        {
            if (CountOf(stock, of) < MostCounted)
                stock += One(of);
        }
    }

    /// <summary>
    /// Whether a count says all of a material: nothing on the board, and nothing that comes besides, makes it or changes it.
    /// </summary>
    public static bool IsCertain(HexGrid board, int kind) =>
        board.cells.TrueForAll(cell => cell.GetCellMapEffect() == 0
            && (IsPlain(HexCellCommonMethod.TypeOf(cell)) || HexCellCommonMethod.IsUniversal(cell)))
        && board.Coming.PieceRates.TrueForAll(rate => IsPlain((MaterialEnum)rate.material))
        && (board.Coming.CoverRates.Count == 0 || !board.Coming.Brings(kind));

    private static bool IsPlain(MaterialEnum type) => HexCellCommonMethod.IsBasic(type)
        || type is None or IceCube or MilkFoam or Tea or WhiteEgg or Cookie or Cheese or CaramelCookies;

    /// <param name="fresh">The level of what was composed last. If that goes on composing, it costs no step and gives a level more.</param>
    private bool CanReach(ulong stock, int steps, int fresh)
    {
        if (IsEnough(stock) || tried.Count >= MostTried)
            return true;
        if (tried.TryGetValue((stock, fresh), out int left) && left >= steps)
            return false;

        tried[(stock, fresh)] = steps;
        for (int from = CellContent.HighestLevel - 1; from > 0; from--)
        {
            int alike = CountOf(stock, from);
            int sugars = alike > 0 ? CountOf(stock, Sugar) : 0;
            for (int group = alike + sugars; group >= SmallestGroup; group--)
            {
                int sweet = Math.Max(group - alike, 0);
                int cost = isScattered ? group - Pair : 1;
                ulong rest = stock - (ulong)(group - sweet) * One(from) - (ulong)sweet * One(Sugar);
                if ((from == fresh && Compose(isContinuity: true, steps)) || (steps >= cost && Compose(isContinuity: false, steps - cost)))
                    return true;

                bool Compose(bool isContinuity, int stepsLeft)
                {
                    Rule.GetSpriteAndCount4Compose(isContinuity, group, from, out _, out int made);
                    return CanReach(rest + One(made), stepsLeft, made);
                }
            }
        }

        return false;
    }

    /// <summary>Whether a stock serves all. Each gets the lowest material that will do, as the machine has it.</summary>
    private bool IsEnough(ulong stock)
    {
        int reached = 0;
        foreach (int least in wanted)
        {
            int taken = least;
            while (taken <= CellContent.HighestLevel && CountOf(stock, taken) == 0)
                taken++;

            if (taken > CellContent.HighestLevel)
                return false;

            stock -= One(taken);
            reached += taken;
        }

        return reached >= sum;
    }

    private static ulong One(int level) => 1UL << (level * BitsOfCount);

    private static int CountOf(ulong stock, int level) => (int)(stock >> (level * BitsOfCount)) & MostCounted;
}

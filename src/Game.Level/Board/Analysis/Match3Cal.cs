namespace MatchBoard;

/// <summary>
/// The board's analyst. It works on copies of the cell codes ("disks", indexed [x, y]) and only proposes changes: a reshuffle, a
/// recolouring, hints, a flyer's target.
/// </summary>
public sealed partial class Match3Cal(Board board)
{
    /// <summary>Stands on a disk for a piece under honey.</summary>
    public const int UnderHoney = -2;

    /// <summary>The ways of <see cref="MakeATotalRandomExchange"/>.</summary>
    private const int Thorough = 0, UntilMove = -1, MayMatch = -2;

    private const int Tries = 50;

    public static int[,] CopyDisk(int[,] disk) => (int[,])disk.Clone();

    /// <summary>Whether the player can do anything but tap a colour bomb.</summary>
    public static bool IsExistExchangeCellOnDisk(int[,] disk)
    {
        var swaps = new SwapFinder(disk);
        return Array.Exists(Cell.All, at => DiskCodes.IsPropCell(disk[at.X, at.Y], mode: 1) || swaps.HasSwap(at));
    }

    /// <summary>Whether a match stands ready.</summary>
    public static bool IsExistEliminationCellOnDisk(int[,] disk)
    {
        var swaps = new SwapFinder(disk);
        return Array.Exists(Cell.All, at => DiskCodes.IsBasicCell(disk[at.X, at.Y]) && swaps.IsTriggerEliminationOfCell(at));
    }

    /// <summary>The hints, best kind first; plain lines of three only where there is nothing better.</summary>
    public static List<Cell[]> IsExistExchangeCellOnDiskAndGuidance(int[,] disk)
    {
        var finder = new HintFinder(disk);
        var hints = new List<Hint>();
        foreach (var at in Cell.All)
            finder.GetTipsOfCell(at, hints);
        if (hints.Exists(hint => hint.Kind != HintKind.Three))
            hints.RemoveAll(hint => hint.Kind == HintKind.Three);

        return [.. hints.OrderBy(hint => hint.Kind).Select(hint => hint.Cells)];
    }

    /// <summary>A copy of a disk on which the cells of each pair have changed places.</summary>
    public static int[,] MakeExchangeTypeOnDisk(int[,] disk, List<Cell> pairs)
    {
        int[,] copy = CopyDisk(disk);
        for (int i = 0; i < pairs.Count; i += 2)
            Exchange(copy, pairs[i], pairs[i + 1]);

        return copy;
    }

    public int[,] SetTypeOnDisk()
    {
        int[,] disk = new int[Cell.Side, Cell.Side];
        foreach (var at in Cell.All)
            disk[at.X, at.Y] = board.Grid[at].honey > 0 ? UnderHoney : board.Grid[at].type;

        return disk;
    }

    /// <summary>
    /// Returns nothing when the board has a move, else pairs of cells to exchange, or a single cell when no reshuffle helps.
    /// </summary>
    /// <param name="GuidanceList">The hints for the board as it will be.</param>
    public List<Cell> ExistExchangeCellOnDisk(out List<Cell[]> GuidanceList)
    {
        int[,] disk = SetTypeOnDisk();
        if (IsExistExchangeCellOnDisk(disk))
        {
            GuidanceList = IsExistExchangeCellOnDiskAndGuidance(disk);
            return [];
        }

        var pairs = FindReshuffle(disk);
        GuidanceList = pairs == null ? [] : IsExistExchangeCellOnDiskAndGuidance(MakeExchangeTypeOnDisk(disk, pairs));
        return pairs ?? [new Cell(0, 0)];
    }

    /// <summary>Exchanges pieces of different colours at random.</summary>
    /// <param name="mode">
    /// <see cref="Thorough"/> goes through all pieces and makes no match; <see cref="UntilMove"/> stops as soon as there is a move;
    /// <see cref="MayMatch"/> may make matches on the way.
    /// </param>
    public List<Cell> MakeATotalRandomExchange(int[,] disk, int mode)
    {
        int[,] working = CopyDisk(disk);
        var movable = MovableCells(disk);
        var pairs = new List<Cell>();
        var swaps = new SwapFinder(working);

        bool StaysCalm(Cell at, Cell from) => mode == MayMatch || swaps.IsTriggerEliminationOfCellType(at, working[from.X, from.Y]);

        for (int left = movable.Count; left > 0 && movable.Count > 1; left -= 2)
        {
            var a = ListRandom(movable)[0];
            int partner = movable.FindIndex(1, b => working[b.X, b.Y] != working[a.X, a.Y] && StaysCalm(a, b) && StaysCalm(b, a));
            if (partner < 0)
                continue;

            pairs.AddRange(a, movable[partner]);
            Exchange(working, a, movable[partner]);
            movable.RemoveAt(partner);
            movable.RemoveAt(0);
            if (mode != Thorough && IsPlayable(working, mode))
                break;
        }

        return pairs;
    }

    /// <summary>Cells to recolour so that the board has a move; empty when there is no such way.</summary>
    public List<Recolouring> ReSetToExchangeCellOnDisk()
    {
        int[,] disk = SetTypeOnDisk();

        // A wanted rabbit can be swapped, but isn't painted over, and nothing is painted as one: so it counts as something else.
        foreach (var at in Cell.All.Where(at => disk[at.X, at.Y] == Codes.RabbitCandy && board.Gifts.IsWantedRabbit(at)))
            disk[at.X, at.Y] = Codes.Strawberry;

        var painter = new Recolourer(disk);
        return ListRandom(MovableCells(disk)).Select(painter.ExchangeColorCells).LastOrDefault(changes => Helps(disk, changes)) ?? [];
    }

    /// <summary>The cell around which a blast removes the most; chance decides among equals.</summary>
    /// <param name="mode"><see cref="BlastTargets.Square"/>, <see cref="BlastTargets.Row"/> or <see cref="BlastTargets.Column"/>.</param>
    public Cell GetTheMostNegativeInScope(int mode) =>
        new BlastTargets(board.Grid).Best(mode) is { Count: > 0 } best ? best[board.Random.Next(best.Count)] : GetRandomPos();

    public Cell GetRandomPos() => Array.FindAll(Cell.All, at => DiskCodes.IsCanProduceNew(board.Grid[at].type)) is { Length: > 0 } cells
        ? cells[board.Random.Next(cells.Length)]
        : new Cell(0, 0);

    private static bool Helps(int[,] disk, List<Recolouring> changes)
    {
        int[,] copy = CopyDisk(disk);
        foreach (var (at, code) in changes)
            copy[at.X, at.Y] = code;

        return IsExistExchangeCellOnDisk(copy);
    }

    private static bool IsPlayable(int[,] disk, int mode) =>
        IsExistExchangeCellOnDisk(disk) && (mode != MayMatch || !IsExistEliminationCellOnDisk(disk));

    private static List<Cell> MovableCells(int[,] disk) => [.. Cell.All.Where(at => Codes.IsColour(disk[at.X, at.Y]))];

    private static void Exchange(int[,] disk, Cell a, Cell b) => (disk[a.X, a.Y], disk[b.X, b.Y]) = (disk[b.X, b.Y], disk[a.X, a.Y]);

    private List<Cell>? FindReshuffle(int[,] disk)
    {
        for (int attempt = 0; attempt < Tries; attempt++)
        {
            int mode = attempt switch { <= 10 => Thorough, <= 30 => UntilMove, _ => MayMatch };
            var pairs = MakeATotalRandomExchange(disk, mode);
            if (IsPlayable(MakeExchangeTypeOnDisk(disk, pairs), mode))
                return pairs;
        }

        return null;
    }

    private List<Cell> ListRandom(List<Cell> cells)
    {
        board.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(cells));
        return cells;
    }
}

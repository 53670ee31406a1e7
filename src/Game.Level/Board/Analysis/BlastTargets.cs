namespace MatchBoard;

/// <summary>Weighs where a flyer should drop the special piece that it carries.</summary>
public sealed class BlastTargets(BoardGrid grid)
{
    /// <summary>What a special piece clears around it.</summary>
    public const int Square = 1, Row = 2, Column = 3;

    /// <summary>The whole 5 x 5 square around a cell.</summary>
    public static IEnumerable<Cell> GetCellsDiamond13(Cell at) => Specials.Reach(at, Codes.Bomb);

    public static IEnumerable<Cell> GetCellsLine(Cell at) => Specials.Reach(at, Codes.RowClearer);

    public static IEnumerable<Cell> GetCellsColumn(Cell at) => Specials.Reach(at, Codes.ColumnClearer);

    /// <summary>How many cells hold something worth removing.</summary>
    /// <param name="mode"><see cref="Square"/>, <see cref="Row"/> or <see cref="Column"/>.</param>
    public int GetCellAroundNegativeNum(Cell at, int mode)
    {
        var reached = mode switch
        {
            Square => GetCellsDiamond13(at),
            Row => GetCellsLine(at),
            Column => GetCellsColumn(at),
            _ => [],
        };
        return reached.Count(BeEliminated);
    }

    /// <summary>The cells that are equally good; where nothing is worth removing, those under water drops.</summary>
    public List<Cell> Best(int mode)
    {
        List<Cell> best = [.. Cell.All.Where(IsUnderDrop)];
        int most = 0;
        foreach (var at in Cell.All.Where(BeEliminated))
        {
            int count = GetCellAroundNegativeNum(at, mode);
            if (count > most)
            {
                best = [];
                most = count;
            }

            if (count == most)
                best.Add(at);
        }

        return best;
    }

    private bool BeEliminated(Cell at) => DiskCodes.IsEffectsCouldBeEliminated(grid[at].type, grid[at].ice, grid[at].honey);

    private bool IsUnderDrop(Cell at) =>
        at.Y + 1 < Cell.Side && grid[at.X, at.Y + 1].type == Codes.Drop && DiskCodes.IsCanProduceNew(grid[at].type);
}

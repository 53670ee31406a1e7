namespace MatchBoard;

/// <summary>Weighs where a flyer should drop the special piece that it carries.</summary>
public sealed class BlastTargets(BoardGrid grid)
{
    /// <summary>The whole 5 x 5 square around a cell.</summary>
    public static IEnumerable<Cell> GetCellsDiamond13(Cell at) => Specials.Reach(at, Codes.Bomb);

    public static IEnumerable<Cell> GetCellsLine(Cell at) => Specials.Reach(at, Codes.RowClearer);

    public static IEnumerable<Cell> GetCellsColumn(Cell at) => Specials.Reach(at, Codes.ColumnClearer);

    /// <summary>How many cells in the square (mode 1), row (2) or column (3) hold something worth removing.</summary>
    public int GetCellAroundNegativeNum(Cell at, int mode) =>
        (mode switch { 1 => GetCellsDiamond13(at), 2 => GetCellsLine(at), 3 => GetCellsColumn(at), _ => [] }).Count(BeEliminated);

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

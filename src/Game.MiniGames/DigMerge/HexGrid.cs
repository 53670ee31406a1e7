namespace MiniGames.Merge;

/// <summary>Nineteen hexagons inside a grid of 7 by 7 indices, counted row by row from the top left. Odd columns lie lower.</summary>
public static class HexGrid
{
    public const int Side = 7, Count = Side * Side;
    public const int NoCell = -1, Empty = 0, Bomb = 99;

    private static readonly int[][] around = [.. Enumerable.Range(0, Count).Select(index => FindNeighbours(index).ToArray())];

    public static ReadOnlySpan<int> Cells => [10, 15, 16, 17, 18, 19, 22, 23, 24, 25, 26, 29, 30, 31, 32, 33, 37, 38, 39];

    /// <summary>Also the indices that are no cells.</summary>
    public static int[] Neighbours(int index) => around[index];

    /// <summary>The neighbours that hold the same number as a cell and are not listed yet.</summary>
    public static IEnumerable<int> HexFind(int[] numbers, int kid, List<int> plist) =>
        numbers[kid] is <= Empty or Bomb ? [] : around[kid].Where(other => numbers[other] == numbers[kid]).Except(plist);

    /// <summary>A cell and all equal ones that are connected with it.</summary>
    public static List<int> GroupAt(int[] numbers, int cell)
    {
        List<int> group = [cell];
        for (int next = 0; next < group.Count; next++)
            group.AddRange([.. HexFind(numbers, group[next], group)]);

        return group;
    }

    /// <summary>Of the groups of at least that size, the one of the smallest number, then of the lowest index. Empty without one.</summary>
    public static List<int> SmallestGroup(int[] numbers, int atLeast)
    {
        List<int> best = [];
        foreach (int cell in Cells)
        {
            if (best.Count > 0 && numbers[cell] >= numbers[best[0]])
                continue;

            if (GroupAt(numbers, cell) is var group && group.Count >= atLeast)
                best = group;
        }

        return best;
    }

    private static IEnumerable<int> FindNeighbours(int index)
    {
        var (row, column) = Math.DivRem(index, Side);
        int slant = column % 2 == 0 ? row - 1 : row + 1;
        (int Row, int Column)[] places =
            [(row - 1, column), (row + 1, column), (row, column - 1), (row, column + 1), (slant, column - 1), (slant, column + 1)];
        return places.Where(at => at is { Row: >= 0 and < Side, Column: >= 0 and < Side }).Select(at => (at.Row * Side) + at.Column);
    }
}

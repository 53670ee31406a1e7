namespace GameScene;

/// <summary>
/// Searches for places and materials, used by the board, its cats and its hints. Nothing here keeps a state: a search works only on what it
/// is given, so it can run in the background on a <see cref="HexGrid.CopyCells">copy</see> of the board.
/// </summary>
/// <remarks>
/// Each place has up to six neighbours, always in the same order: below, the two to the left from below, above, the two to the right from
/// above. This numbers the directions 1 to 6.
/// </remarks>
public static partial class HexGridCommonMethod
{
    private const int Directions = 6;

    private static readonly (int X, int Y)[] evenSteps = [(0, -1), (-1, 0), (-1, 1), (0, 1), (1, 1), (1, 0)];
    private static readonly (int X, int Y)[] oddSteps = [(0, -1), (-1, -1), (-1, 0), (0, 1), (1, 0), (1, -1)];

    /// <summary>The neighbour of each place in each direction, or -1.</summary>
    private static readonly int[][] steps = [.. Enumerable.Range(0, HexGrid.Count).Select(index =>
        Enumerable.Range(1, Directions).Select(direction => StepFrom(index, direction)).ToArray())];

    private static readonly int[][] around = [.. steps.Select(all => all.Where(index => index >= 0).ToArray())];
    private static readonly ulong[] aroundMask = [.. around.Select(near => near.Mask())];
    private static readonly int[][] aroundTwo = [.. Enumerable.Range(0, HexGrid.Count).Select(FindRingOfTwo)];
    private static readonly int[][] aroundThree = [.. Enumerable.Range(0, HexGrid.Count).Select(FindRingOfThree)];

    public static int GetIndex(int x, int y) => x + (y * HexGrid.width);

    public static List<int> GetCellAroundIndex(int index) => [.. around[index]];

    public static List<int> GetCellAroundIndex(int index, List<int>? emptyCellsIndex) =>
        emptyCellsIndex == null ? [.. around[index]] : GetCellAroundIndex(index).And(emptyCellsIndex);

    /// <summary>The places two steps away.</summary>
    public static List<int> GetCellAroundTwoIndex(int index) => [.. aroundTwo[index]];

    /// <summary>The places around a group, without the group.</summary>
    public static List<int> GetCellsAroundIndex(List<int> indexs, List<int>? emptyCellsIndex = null)
    {
        ulong open = (emptyCellsIndex?.Mask() ?? ~0UL) & ~indexs.Mask();
        var found = new List<int>();
        foreach (int index in indexs)
        {
            foreach (int near in around[index])
            {
                if (!open.Has(near))
                    continue;

                open &= ~(1UL << near);
                found.Add(near);
            }
        }

        return found;
    }

    /// <summary>The places around a pair of neighbours; for two places two steps apart, the places between them.</summary>
    public static List<int> GetTwoCellAroundIndex(int index1, int index2)
    {
        if (aroundMask[index1].Has(index2))
            return GetCellsAroundIndex([index1, index2]);

        return Array.IndexOf(aroundTwo[index1], index2) >= 0 ? GetCellAroundIndex(index2).And(aroundMask[index1]) : [];
    }

    /// <summary>The places of a group that are connected with a place, the nearest first.</summary>
    public static List<int> GetConIndexsAroundIndex(List<int> indexs, int index)
    {
        ulong open = indexs.Mask() & ~(1UL << index);
        List<int> found = [index];
        for (int at = 0; at < found.Count; at++)
        {
            foreach (int near in around[found[at]])
            {
                if (!open.Has(near))
                    continue;

                open &= ~(1UL << near);
                found.Add(near);
            }
        }

        return found;
    }

    /// <summary>Whether the material on a place has a free place beside it.</summary>
    public static bool IsIndexsCanPass(IReadOnlyList<HexCell> cells, List<int> emptyCellsIndex, int index) =>
        (aroundMask[index] & emptyCellsIndex.Mask()) != 0;

    private static int StepFrom(int index, int direction)
    {
        var (row, column) = Math.DivRem(index, HexGrid.width);

        // Every second column is shifted by half a place.
        var step = (column % 2 == 0 ? evenSteps : oddSteps)[direction - 1];
        int x = column + step.X;
        int y = row + step.Y;
        bool isOnBoard = x is >= 0 and < HexGrid.width && y is >= 0 and < HexGrid.height;
        return isOnBoard ? GetIndex(x, y) : -1;
    }

    private static int[] FindRingOfTwo(int index) =>
        [.. around[index].SelectMany(near => around[near]).Where(far => far != index && !aroundMask[index].Has(far)).Distinct()];

    private static int[] FindRingOfThree(int index) => [.. aroundTwo[index].SelectMany(near => around[near])
        .Where(far => !aroundMask[index].Has(far) && Array.IndexOf(aroundTwo[index], far) < 0).Distinct()];
}

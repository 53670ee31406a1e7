namespace Review;

/// <summary>
/// A way to reach a level in one move. It lists the levels that are composed on the way; each after the first belongs to a combo.
/// </summary>
internal sealed record Recipe(int Target, int[] Levels)
{
    /// <summary>All ways to a level, the short ones first.</summary>
    public static List<Recipe> For(int target)
    {
        List<int[]> ways = [.. Enumerable.Range(1, target - 1).Select(level => new[] { level })];
        for (int i = 0; i < ways.Count; i++)
        {
            // A first composition raises the level by at least one, a combo by at least two.
            int[] way = ways[i];
            for (int next = way[^1] + (way.Length == 1 ? 1 : 2); next + 2 <= target; next++)
                ways.Add([.. way, next]);
        }

        // The book lists the combos for level 5 from the highest materials down, and those for all other levels the other way round.
        if (target == 5)
            ways.Reverse(4, 3);

        return ways.ConvertAll(levels => new Recipe(target, levels));
    }

    /// <summary>How many materials of the board a step uses. A combo also uses the material that was just made.</summary>
    public int CountAt(int step) => (step + 1 < Levels.Length ? Levels[step + 1] : Target) - Levels[step] + (step == 0 ? 2 : 0);
}

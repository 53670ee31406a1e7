namespace MiniGames.Tools;

internal static class LevelRange
{
    /// <summary>The levels that a command's arguments name: none for all, one, or the first and the last.</summary>
    public static IEnumerable<int> Of(string[] args, int top)
    {
        int first = args.Length > 0 ? int.Parse(args[0]) : 1;
        int last = args.Length > 0 ? int.Parse(args[^1]) : top;
        return Enumerable.Range(first, last - first + 1);
    }
}

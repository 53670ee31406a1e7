/*
 * Reads each level's file back, solves its start grid and prints the fewest moves, thirty levels
 * to a line. Solve does the work for one level and can be called by other code, while Run only
 * collects the counts and formats them.
 */
using Economy;
using HrdCatScene;

namespace MiniGames.Tools.HrdCat;

/// <summary>Solves the sliding puzzles, and tells how many moves each takes.</summary>
internal sealed class SlideCheckCommand : ToolCommand
{
    private const int LevelsPerLine = 30;

    public override string Name => "slide-check";

    public override string Summary => "solves each level of the sliding block puzzle and lists the fewest moves";

    /// <summary>Null for a level that is broken or can't be solved.</summary>
    public static List<BlockPlace>? Solve(int level) =>
        SlideGrid.Read(File.ReadAllText(Path.Combine(Content.Find(), $"{Utils.filesPath}s{level}.txt"))) is { } grids
        && grids.Start.IsPlayable()
            ? new SlideSolver(grids.Start).Solve()
            : null;

    public override int Run(Content content, string[] args)
    {
        // A null solution becomes a null count, which prints as two dashes and makes the exit code
        // 1.
        var moves = Enumerable.Range(1, SlideMapsCommand.Levels).Select(level => Solve(level)?.Count).ToList();
        foreach (var (line, run) in moves.Chunk(LevelsPerLine).Index())
        {
            Console.WriteLine($"{(line * LevelsPerLine) + 1,3}: {string.Join(' ', run.Select(count => $"{count?.ToString() ?? "--",2}"))}");
        }

        return moves.Contains(null) ? 1 : 0;
    }
}

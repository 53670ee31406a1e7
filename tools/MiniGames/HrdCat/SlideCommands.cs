/*
 * Generates the level files and verifies them. The first command turns a level number into a move
 * count and a plant count, has Room.Furnish search for a fitting room, and writes its start and
 * solved grids into one file. The second reads those files back and solves the start grids again,
 * so it reports on whatever was last written.
 */
using Economy;
using HrdCatScene;

namespace MiniGames.Tools.HrdCat;

internal sealed class SlideMapsCommand : ToolCommand
{
    public const int Levels = Gloabal.ProConst.SmallGameTopLevel.HrdCat;

    // More could hardly be found and made within the countdown.
    private const int FewestMoves = 3, MostMoves = 25;

    public override string Name => "slide-maps";

    public override string Summary => "furnishes the rooms of the sliding block puzzle";

    public override int Run(Content content, string[] args)
    {
        for (int level = 1; level <= Levels; level++)
        {
            // Runs from 0 at the first level to 1 at the last.
            double way = (level - 1.0) / (Levels - 1);
            // Each fifth level is a hard one, and the next lets the player breathe.
            int beat = level < 5 ? 0 : (level % 5) switch { 0 => 2, 1 => -2, _ => 0 };
            // The exponent below 1 makes the count climb fastest early on: 3 moves at the first
            // level, already 17 halfway. The beat is added after rounding, so a hard level can
            // exceed MostMoves by 2.
            int moves = (int)Math.Round(FewestMoves + ((MostMoves - FewestMoves) * Math.Pow(way, 0.65))) + beat;
            // Begins at level 18 and recurs every third level: one plant at even levels such as
            // 18, two at odd ones such as 21.
            int plants = level > 15 && level % 3 == 0 ? 1 + (level % 2) : 0;
            var grid = Room.Furnish(moves, plants, new Random(level)).ToGrid();
            // The text is taken now, because the next statement plays the solution on this same
            // grid.
            string start = $"<string>{grid}</string>";
            new SlideSolver(grid).Solve()!.ForEach(grid.Put);
            content.WriteText($"{Utils.filesPath}s{level}.txt", ["<plist><array>", start, $"<string>{grid}</string>", "</array></plist>"]);
        }
        return 0;
    }
}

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
        // A level without a solution gives null here, shown as dashes and turned into exit code 1.
        var moves = Enumerable.Range(1, SlideMapsCommand.Levels).Select(level => Solve(level)?.Count).ToList();
        foreach (var (line, run) in moves.Chunk(LevelsPerLine).Index())
        {
            Console.WriteLine($"{(line * LevelsPerLine) + 1,3}: {string.Join(' ', run.Select(count => $"{count?.ToString() ?? "--",2}"))}");
        }
        return moves.Contains(null) ? 1 : 0;
    }
}

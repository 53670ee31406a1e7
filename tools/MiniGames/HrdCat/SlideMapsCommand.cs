using Economy;
using HrdCatScene;

namespace MiniGames.Tools.HrdCat;

/// <summary>Makes the rooms of the sliding puzzles, harder from level to level.</summary>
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
            double way = (level - 1.0) / (Levels - 1);

            // Each fifth level is a hard one, and the next lets the player breathe.
            int beat = level < 5 ? 0 : (level % 5) switch { 0 => 2, 1 => -2, _ => 0 };
            int moves = (int)Math.Round(FewestMoves + ((MostMoves - FewestMoves) * Math.Pow(way, 0.65))) + beat;
            int plants = level > 15 && level % 3 == 0 ? 1 + (level % 2) : 0;
            var grid = Room.Furnish(moves, plants, new Random(level)).ToGrid();
            string start = $"<string>{grid}</string>";
            new SlideSolver(grid).Solve()!.ForEach(grid.Put);
            content.WriteText($"{Utils.filesPath}s{level}.txt", ["<plist><array>", start, $"<string>{grid}</string>", "</array></plist>"]);
        }

        return 0;
    }
}

using Economy;
using RedidAdidovOzara;

namespace MiniGames.Tools.MatchMaster;

/// <summary>Writes the map table. Tiles grow with the level; faces are added as long as a careful player wins often enough.</summary>
internal sealed class TileMapsCommand : ToolCommand
{
    private const int Levels = Gloabal.ProConst.SmallGameTopLevel.MatchMaster;
    private const int Deals = 60, Piles = 8;

    public override string Name => "tile-maps";

    public override string Summary => "draws the maps of the tile match";

    public override int Run(Content content, string[] args)
    {
        content.WriteText(GameMgr.MapTable + ".txt", Enumerable.Range(1, Levels).Select(Draw));
        return 0;
    }

    private static string Draw(int level)
    {
        double way = (level - 1.0) / (Levels - 1);

        // Each fifth level is a hard one, and the next lets the player breathe.
        double beat = (level % 5) switch { 0 => 1, 1 => -1, _ => 0 };
        double wantedWins = Math.Min(1, 1 - (0.42 * way) - (0.1 * beat * Math.Min(1, 5 * way)));
        int tiles = level <= 6 ? 9 + (level * 9) : (int)((66 + (114 * Math.Pow(way, 0.7))) * (1 + (0.08 * beat)));
        var stack = new TileStack(new Random(level));
        return Enumerable.Range(0, Piles).Select(_ => Tune(level, stack.Pile(level * 7, tiles), stack.Count, wantedWins))
            .OrderBy(map => TileTrial.FairWins(map, 0, Deals))
            .First(map => TileTrial.Unsolved(map, 0, Deals) == 0);
    }

    /// <summary>The map with the most faces at which a careful player still wins so often.</summary>
    private static string Tune(int level, string layers, int tiles, double wantedWins)
    {
        int most = Math.Min(3 + (int)(2 * Math.Sqrt(level - 1)), Math.Min(Board.KuaiTypeCount, tiles / Hand.Triple));
        return Enumerable.Range(1, most).Reverse().Select(faces => $"{level},{tiles},{faces};{layers}")
            .First(map => TileTrial.FairWins(map, 0, Deals) >= wantedWins);
    }
}

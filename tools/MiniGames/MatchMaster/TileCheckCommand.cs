/*
 * Replays each line of the map table through TileTrial and prints averages for every twenty maps.
 * Two measures are taken from the same deals: how often PlayFairly wins, and how many deals Solve
 * finds no solution for.
 */
using Economy;
using RedidAdidovOzara;

namespace MiniGames.Tools.MatchMaster;

/// <summary>Plays the map table with other deals than those it was tuned on.</summary>
internal sealed class TileCheckCommand : ToolCommand
{
    /// <summary>
    /// TileMapsCommand tunes with seeds 0 to 59, so starting at 1000 keeps these deals apart from
    /// those.
    /// </summary>
    private const int FirstSeed = 1000, UsualDeals = 50, LevelsPerLine = 20;

    public override string Name => "tile-check";

    public override string Summary => "solves fresh deals of each map of the tile match: fifty, or as many as told";

    public override int Run(Content content, string[] args)
    {
        int deals = args is [var told] ? int.Parse(told) : UsualDeals;
        // The list is built once, as the lines below read it repeatedly and each map is costly to
        // play.
        var maps = File.ReadLines(Path.Combine(Content.Find(), GameMgr.MapTable + ".txt")).Select(map => (
            Board: Board.readMapData(map)!,
            Wins: TileTrial.FairWins(map, FirstSeed, deals),
            Unsolved: TileTrial.Unsolved(map, FirstSeed, deals))).ToList();
        Console.WriteLine("levels   tiles  faces  careful wins  unsolved deals");

        foreach (var run in maps.Chunk(LevelsPerLine))
        {
            Console.WriteLine($"{run[0].Board.level,3}-{run[^1].Board.level,-3}  {run.Average(map => map.Board.mapKuaiCount),5:0}"
                + $"  {run.Average(map => map.Board.nowMapKuaiType),5:0.0}  {run.Average(map => map.Wins),12:0%}"
                + $"  {run.Sum(map => map.Unsolved),6} of {run.Length * deals}");
        }

        // A deal also counts as unsolved when the solver gives up, so a failure doesn't prove that
        // it is impossible.
        return maps.Exists(map => map.Unsolved > 0) ? 1 : 0;
    }
}

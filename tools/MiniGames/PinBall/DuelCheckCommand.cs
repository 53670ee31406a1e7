/*
 * Measures the rivals in two passes over one shared DuelTable. The first plays casual matches at
 * every level and prints a line for each ten maps; the second looks for a single careful win
 * against Max on each map. The exit code is 1 if a casual match had no end or a map stayed
 * unbeaten.
 */
using Economy;
using Engine;
using PinBallScene;

namespace MiniGames.Tools.PinBall;

/// <summary>Plays each map against each strength, then goes on against the strongest where that has won all matches.</summary>
internal sealed class DuelCheckCommand : ToolCommand
{
    private const int MapsPerLine = 10, MostTries = 30;

    public override string Name => "pinball-check";

    public override string Summary => "[MATCHES] measures the duel's rivals on each map, and shows that the strongest can be beaten on all";

    public override int Run(Content content, string[] args)
    {
        int matches = args is [var given] ? int.Parse(given) : 6, endless = 0;
        using var table = new DuelTable(ContentIndex.Locate());
        int[][] maps = [.. Enumerable.Range(0, DuelTable.Maps).Chunk(MapsPerLine)];
        Console.WriteLine("maps     a casual player's wins against Min, Mid, Max");
        // ToList makes all casual matches run here, so the lines appear in order and endless is
        // complete before it is printed.
        var shares = maps.Select(run =>
        {
            // Each figure averages the maps' shares: with ten maps and the usual 6 matches, it
            // rests on 60 matches.
            double[] line = [.. Enum.GetValues<AILevel>().Select(level => run.Average(map => Share(map, level)))];
            Console.WriteLine($"{run[0],2}-{run[^1],-2}  {line[0],6:0%}{line[1],6:0%}{line[2],6:0%}");
            return line;
        }).ToList();
        Console.WriteLine("all    " + string.Concat(Enumerable.Range(0, 3).Select(level => $"{shares.Average(line => line[level]),6:0%}")));

        // Any stops at the first win, so only an unbeaten map costs all 30 tries. A match without
        // an end is no win here and isn't added to endless.
        var unbeaten = maps.SelectMany(run => run)
            .Where(map => !Enumerable.Range(0, MostTries).Any(seed => table.Play(map, AILevel.Max, seed, DuelPlayer.CarefulShake) == true))
            .ToList();
        Console.WriteLine($"{endless} matches without an end; maps on which Max was never beaten: [{string.Join(' ', unbeaten)}]");
        return endless + unbeaten.Count > 0 ? 1 : 0;

        // Seeds start at 0 for every map and level, so the levels are compared on the same seeds.
        // An endless match counts as not won, which lowers the share.
        double Share(int map, AILevel level) => Enumerable.Range(0, matches).Average(seed =>
        {
            bool? isWon = table.Play(map, level, seed, DuelPlayer.CasualShake);
            if (isWon == null)
                endless++;

            return isWon == true ? 1.0 : 0;
        });
    }
}

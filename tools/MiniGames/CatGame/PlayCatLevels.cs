using CatGameScene;
using Economy;
using Engine;

namespace MiniGames.Tools.CatGame;

/// <summary>Plays the levels of the cat game, well and badly, as both have to end as they should.</summary>
internal sealed class PlayCatLevels : ToolCommand
{
    /// <summary>Beside the seeds that the layouts were chosen by, some that they have never met.</summary>
    private static readonly int[] seeds = [.. CatPlayer.Seeds, .. Enumerable.Range(101, 12)];

    public override string Name => "cat-play";

    public override string Summary => "[FIRST [LAST]]  plays the cat game's levels well and badly; fails if one isn't won or doesn't end";

    public override int Run(Content content, string[] args)
    {
        Log.Level = LogLevel.Error;
        var index = ContentIndex.Locate();
        int failed = 0;
        foreach (int level in LevelRange.Of(args, Main.levelCount))
        {
            var outcomes = Array.ConvertAll(seeds, seed => CatPlayer.Try(index, level, seed));
            int endless = outcomes.Count(one => one.Seconds >= CatPlayer.LongestAttempt)
                + seeds.Count(seed => !CatPlayer.EndsAfterFumbling(index, level, seed));
            int casual = CatPlayer.CountCasualWins(index, level, seeds.Length);
            Console.WriteLine($"{level}: won {outcomes.Count(one => one.IsWon)} of {seeds.Length}, casually {casual}, "
                + $"{endless} without an end");
            if (endless > 0 || !outcomes.Take(CatPlayer.Seeds.Length).All(one => one.IsWon))
                failed++;
        }

        Console.WriteLine($"{failed} failed");
        return Math.Min(failed, 1);
    }
}

/*
 * Plays the same 200 seeds under each of two rule sets and prints one line per set. Report is
 * handed a factory and a tap action, so it runs the loop without knowing the concrete rules. Since
 * the seeds are fixed at 0 to 199, two versions of the rules can be compared run by run.
 */
using DigMergeScene;
using DigMergeTntScene;
using Economy;
using MiniGames.Merge;

namespace MiniGames.Tools.DigMerge;

/// <summary>Shows how long runs last and what they score, which the rewards and the rankings are measured against.</summary>
internal sealed class MergeRunsCommand : ToolCommand
{
    private const int Runs = 200, MostTaps = 5000;

    public override string Name => "merge-runs";

    public override string Summary => "plays runs of the two digit merges and lists their scores";

    public override int Run(Content content, string[] args)
    {
        Console.WriteLine("         taps and score of the run at 10%, 50% and 90%");
        Report("plain", random => new PlusOneRules(random), MergePlayer.Tap);
        Report("bombs", random => new BombRules(random), MergePlayer.Tap);
        return 0;
    }

    private static void Report<T>(string name, Func<Random, T> begin, Action<T> tap) where T : MergeRules
    {
        var runs = Enumerable.Range(0, Runs).Select(seed =>
        {
            var rules = begin(new Random(seed));
            int taps = 0;
            // A run still going after 5000 taps is cut off and counts with the score it has by
            // then.
            for (; !rules.IsOver && taps < MostTaps; taps++)
                tap(rules);

            return (Taps: taps, Score: rules.Exp);
        }).OrderBy(run => run.Score).ToList();
        // Indexes 20, 100 and 180 of the ascending scores. The taps printed are those of that same
        // run, not a percentile of their own.
        Console.WriteLine($"{name,-8} {runs[Runs / 10]}  {runs[Runs / 2]}  {runs[Runs * 9 / 10]}");
    }
}

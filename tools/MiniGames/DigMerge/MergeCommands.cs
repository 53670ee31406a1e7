using DigMergeScene;
using DigMergeTntScene;
using Economy;
using MiniGames.Merge;

namespace MiniGames.Tools.DigMerge;

/// <summary>A player of the digit merges who looks one tap ahead.</summary>
internal static class MergePlayer
{
    /// <summary>The cell whose raising makes the largest group, and of those the smallest number.</summary>
    public static int Choose(PlusOneRules rules) => HexGrid.Cells.ToArray().MaxBy(cell =>
    {
        int[] raised = [.. rules.knumber];
        raised[cell]++;
        return (HexGrid.GroupAt(raised, cell).Count, -raised[cell]);
    });

    /// <summary>The lowest cell of the group of the smallest number; a bomb only when there is no group.</summary>
    public static int Choose(BombRules rules) =>
        rules.GetAllConnect() is [_, ..] group ? group.Max() : Array.IndexOf(rules.knumber, HexGrid.Bomb);

    public static void Tap(PlusOneRules rules)
    {
        if (rules.GetConnect().Count == 0) rules.Raise(Choose(rules));
        while (rules.GetConnect().Count > 0)
        {
            Merge(rules);
            rules.EditHP(1);
        }
    }

    public static void Tap(BombRules rules)
    {
        rules.Click_Id = Choose(rules);
        if (rules.knumber[rules.Click_Id] != HexGrid.Bomb)
        {
            Merge(rules);
            return;
        }
        rules.Blast(rules.Click_Id);
        rules.Fall();
        rules.TNTAddk();
    }

    private static void Merge(MergeRules rules)
    {
        rules.Merge(rules.GetConnect());
        rules.Fall();
        rules.Addk();
    }
}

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
            for (; !rules.IsOver && taps < MostTaps; taps++) tap(rules);
            return (Taps: taps, Score: rules.Exp);
        }).OrderBy(run => run.Score).ToList();
        Console.WriteLine($"{name,-8} {runs[Runs / 10]}  {runs[Runs / 2]}  {runs[Runs * 9 / 10]}");
    }
}

using DigMergeScene;
using DigMergeTntScene;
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
        if (rules.GetConnect().Count == 0)
            rules.Raise(Choose(rules));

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

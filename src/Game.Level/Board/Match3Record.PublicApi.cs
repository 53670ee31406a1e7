using MatchBoard;

public sealed partial class Match3Record
{
    [PublicAPI]
    public void SetRecord()
    {
        var snapshot = Match3SaveData.Of(Rules);
        snapshots[Rules.teststep] = snapshot;
        record[Rules.teststep] = snapshot;
        Print("green");
    }

    /// <summary>Goes back one step; its snapshot is used up. While the board moves, nothing happens.</summary>
    [PublicAPI]
    public void LastStep()
    {
        if (!Rules.IsAtRest)
        {
            Engine.Log.Warn("The board still moves, so it can't go back a step.");
            return;
        }

        Rules.teststep = Math.Max(0, Rules.teststep - 1);
        Print("yellow");
        if (snapshots.Remove(Rules.teststep, out var snapshot))
            Restore(snapshot);
    }
}

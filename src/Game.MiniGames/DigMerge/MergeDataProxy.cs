using QVFW;

namespace MiniGames.Merge;

/// <summary>The run that is being played. It is never saved.</summary>
public abstract class MergeData
{
    public ulong score;
    public ulong history; // the saved best, raised as the run passes it
    public int hp = 5;
    public int nWatchAdCount; // in this visit, over all its runs
    public ulong countedScore; // the run's score when it was last counted for the tasks
}

/// <summary>Holds the run's record and notifies the form of each change.</summary>
public abstract class MergeDataProxy(string name, MergeData record) : BaseDataProxy(name, record)
{
    public MergeData Record => (MergeData)Data!;

    public void UpdateDigMergeData(MergeData record)
    {
        Data = record;
        SendNotification(MergeNotify.COMMAND_ShowMainUI, record);
    }

    public void UpdateScore(ulong gain)
    {
        Record.score += gain;
        Notify(gain, MergeNotifyType.COMMAND_UpdateScore);
    }

    public void ResetScore()
    {
        Record.countedScore = 0;
        Notify(Record.score = 0, MergeNotifyType.COMMAND_ResetScore);
    }

    public void UpdateHistroy(ulong candidate)
    {
        if (candidate > Record.history)
            Notify(Record.history = candidate, MergeNotifyType.COMMAND_UpdateHistroyScore);
    }

    /// <summary>Fills the older finish form.</summary>
    public void ShowFinish() => SendNotification(MergeNotify.COMMAND_ShowFinishUI, Record);

    protected void Notify(object body, string type) => SendNotification(MergeNotify.COMMAND_ShowMainUI, body, type);
}

public class MergeNotify
{
    public const string COMMAND_ShowMainUI = "ShowMainUI";
    public const string COMMAND_ShowFinishUI = "ShowFinishUI";
}

public class MergeNotifyType
{
    public const string COMMAND_UpdateScore = "UpdateScore";
    public const string COMMAND_UpdateHistroyScore = "UpdateHistroyScore";
    public const string COMMAND_ResetScore = "COMMAND_ResetScore";
}

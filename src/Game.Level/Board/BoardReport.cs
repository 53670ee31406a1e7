using Engine;
using LevelScene;

namespace MatchBoard;

/// <summary>The messages that the board sends to the scene in which it is played.</summary>
internal sealed class BoardReport(Match3 board) : Notifier
{
    private const string NoCount = "-1,-1";
    private const int Tags = 7;

    /// <summary>The guild builds on the board, so its command is known here by name only.</summary>
    private const string HarvestSettlement = "Dialog3D.GuildMatchSettlementCommand";

    private bool hasMoved;

    /// <summary>The first step costs the level's power, also when the items are too weak to score.</summary>
    public void StepUsed()
    {
        if (!hasMoved && board.Rules.Setup.Mode != BoardMode.Harvest)
            Send("PlayLevel", null, "PlayMoveStep");

        hasMoved = true;
    }

    public void Scored() => Send("PlayLevel", (int)Math.Min(board.Score, int.MaxValue), "UpdateScore");

    public void RanOutOfSteps()
    {
        if (board.IsTest)
            board.AddStep(0);
        else
            Send("NoStep", board, null);
    }

    public void Finish(BoardResult result)
    {
        if (board.IsTest)
        {
            Log.Info($"==============win={result.Won}=============");
            return;
        }

        var record = Facade.RetrieveProxy(PlayLevelServerDataProxy.NAME) as PlayLevelServerDataProxy;
        record?.UpdateServerDataLeftStep(result.Won ? board.Step : 0);
        record?.UpdateServerDataLeftCount(string.Join('|', result.Won ? Enumerable.Repeat(NoCount, Tags) : Lacks()));
        if (board.Rules.Setup.Mode == BoardMode.Harvest)
            return;

        int Lack(int colour) => result.Won ? 0 : (int)board.need[colour];

        Finish(new FinishLevelCommand.PlayGameScore
        {
            state = result.Won ? FinishLevelState.Win : FinishLevelState.Failed, score = result.Score, starCount = result.Stars,
            label1LackCount = Lack(0), label2LackCount = Lack(2), label3LackCount = Lack(4),
            secondLackCounts = [Lack(1), Lack(3), Lack(5)],
        });
    }

    public void Abandon() => Finish(new FinishLevelCommand.PlayGameScore { delayTime = 2 });

    public void SettleHarvest()
    {
        if (TypeNames.Find(HarvestSettlement) is { } command)
            ((ICommand)Activator.CreateInstance(command)!).Execute(new LogicCommand(HarvestSettlement, board.TargetSum, null));
    }

    private void Finish(FinishLevelCommand.PlayGameScore score) => Send("FinishLevel", score, "NormalFinishLevel");

    /// <summary>
    /// What is left of each colour's requirement, by the number of its tag, and of each of the level file's, by its code.
    /// </summary>
    private IEnumerable<string> Lacks() =>
    [
        .. board.need.Where((_, colour) => board.Rules.Setup.Amounts[colour] > 0).Select((left, tag) => $"{tag + 1},{left}"),
        .. board.need2type.Zip(board.need2count, (code, left) => code < 1 ? NoCount : $"{code},{left}"),
    ];

    private void Send(string name, object? body, string? type)
    {
        if (!board.IsTest)
            SendCommand(name, body, type);
    }
}

namespace MiniGames.Merge;

/// <summary>Begins any of the digging games. Its help is read first, and the board waits.</summary>
public abstract class MergeStartCommand(MergeGame game) : GameStartCommand(game.FormName)
{
    protected override string LogLine => GetType().Namespace!;

    protected sealed override void Begin()
    {
        var record = game.NewRecord();
        record.history = game.Progress.BestScore;
        game.Run.UpdateDigMergeData(record);
        game.Board.StartGame();
        Host.isRealBegin = false;
        game.Board.Pause = true;
        AfterFirstHelp(() =>
        {
            Host.isRealBegin = true;
            game.Board.Pause = false;
        });
    }
}

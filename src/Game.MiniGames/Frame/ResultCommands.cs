using Davo3VScene;
using Dialog3D;
using Gloabal;
using QVFW;

namespace MiniGames;

/// <summary>How a run ended.</summary>
/// <param name="Score">Empty in a game without one.</param>
public readonly record struct RunResult(bool IsWon, int Seconds, string Score = "");

/// <summary>
/// Settles a run at the moment it is decided, and opens the result popup. Going on is free after a win, and costs tickets after a loss.
/// </summary>
public abstract class ResultCommand : LoggedCommand
{
    private const string Again = "再玩一把";

    protected static string GameId => SmallGameMgr.Launch.data!.gameId;

    /// <summary>The button's text after a win.</summary>
    protected virtual string GoOnText => Again;

    protected virtual string TicketText => MoneyCostOutput.ToText(Tickets.Owned);

    /// <summary>Seconds before the popup, in which the player sees how the run ended.</summary>
    protected virtual float Aftermath => 0;

    protected sealed override void Run(INotification notification)
    {
        SmallGameMgr.Instance.UpdateFirstGameGoin();
        var run = Settle();
        SmallGameMgr.Instance.ShowResultAfter(Aftermath, () => Show(run));
    }

    /// <summary>Saves the run, counts it for the tasks, and plays the cue.</summary>
    protected abstract RunResult Settle();

    /// <summary>Called when the player goes on after a win.</summary>
    protected abstract void GoOn();

    /// <summary>The player has paid for another try.</summary>
    protected abstract void RestartGame();

    protected virtual void Leave() => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);

    private void Show(RunResult run)
    {
        SendInstanceCommand<PopuCloseCommand>();
        SendInstanceCommand<CloseHelpCommand>();
        SendInstanceCommand<GlobalLittleGameOpenCommand>(GlobalLittleGameOpenCommand.Show_GlbLittleGameMessage, new GlobalLittleGameViewData
        {
            title = run.IsWon ? "游戏胜利" : "游戏失败",
            isWon = run.IsWon,
            score = run.Score,
            playtime = TimeHelper.FormatFullTime(run.Seconds),
            gameCoin = TicketText,
            centerTxt = run.IsWon ? GoOnText : Again,
            restart = !run.IsWon && Tickets.CanPay,
            cost = run.IsWon ? 0 : Tickets.Cost,
            confirmAction = run.IsWon ? GoOn : () => Tickets.PayForReplay(RestartGame),
            closeAction = Leave,
        });
    }
}

/// <summary>The result of a game of levels: it saves the time and the next level, and leaves the game after the top level.</summary>
public abstract class LevelResultCommand : ResultCommand
{
    private const float CheerTime = 1.3f;

    protected sealed override string GoOnText => "下一关";

    protected sealed override float Aftermath => CheerTime;

    /// <summary>The level that was just played, counted from 1.</summary>
    protected abstract int Level { get; }

    private static MiniGame Game => SmallGameMgr.Instance.Game!;

    /// <summary>Halts the game, plays the cue and returns how the run ended.</summary>
    protected abstract RunResult Finish();

    protected abstract void NextLevel();

    protected sealed override RunResult Settle()
    {
        var run = Finish();
        var archive = (ILevelArchive)Game.Archive!;
        archive.SaveTime(run.Seconds);
        if (run.IsWon)
        {
            GameForm.Celebrate();
            archive.SaveMapIndex(Level + 1);
            KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_Passed, GameId, 1);
        }
        return run;
    }

    protected sealed override void GoOn()
    {
        if (Game.IsCompleted) Leave();
        else NextLevel();
    }

    /// <summary>After the top level the popup's button leads to no other level, so the game machine says why.</summary>
    protected sealed override void Leave()
    {
        bool isCompleted = Game.IsCompleted;
        base.Leave();
        if (isCompleted && SmallGameMgr.IsInHub) GameCheckCommand.Congratulate();
    }
}

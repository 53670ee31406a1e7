using Davo3VScene;
using Gloabal;

namespace MiniGames;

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
        if (Game.IsCompleted)
            Leave();
        else
            NextLevel();
    }

    /// <summary>After the top level the popup's button leads to no other level, so the game machine says why.</summary>
    protected sealed override void Leave()
    {
        bool isCompleted = Game.IsCompleted;
        base.Leave();
        if (isCompleted && SmallGameMgr.IsInHub)
            GameCheckCommand.Congratulate();
    }
}

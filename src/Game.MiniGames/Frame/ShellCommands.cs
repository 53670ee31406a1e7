using CookingScene;
using QVFW;

namespace MiniGames;

/// <summary>Answers "StartGame": shows the game's form, then lets the game begin.</summary>
public abstract class GameStartCommand(string formName) : LoggedCommand
{
    protected static SmallGameMgr Host => SmallGameMgr.Instance;

    protected sealed override void Run(INotification notification)
    {
        var forms = UIManager.GetInstance();
        if (!SmallGameMgr.IsInHub) forms.InitUIManager(Host.sceneName);
        forms.ShowUIForms(formName);
        Begin();
    }

    /// <summary>Hands the saved progress to the game.</summary>
    protected abstract void Begin();

    /// <summary>Shows the help on the first visit. Calls back when it is closed, or at once on later visits.</summary>
    protected static void AfterFirstHelp(Action? then = null)
    {
        if (Host.Game?.Archive is { } archive && archive.GetShowHelpTimes() == 0)
        {
            Host.ShowHelp(then);
            archive.SaveShowHelp();
        }
        else
        {
            then?.Invoke();
        }
    }
}

/// <summary>Answers "EndGame": notes that the game was left, closes its form and gives the screen back to the hub.</summary>
public abstract class GameEndCommand(string formName) : LoggedCommand
{
    protected sealed override void Run(INotification notification)
    {
        Stop();
        SmallGameMgr.Launch.data!.gameState = GameState.Over_Back;
        SmallGameMgr.Launch.Save();
        UIManager.GetInstance().CloseUI(formName, isDestroy: true);
        SmallGameMgr.Instance.ExitGame();
    }

    /// <summary>Stops the music and saves what is left to save. The game's objects are still there.</summary>
    protected abstract void Stop();
}

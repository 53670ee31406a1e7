using QVFW;

namespace MiniGames;

/// <summary>Answers "StartGame": shows the game's form, then lets the game begin.</summary>
public abstract class GameStartCommand(string formName) : LoggedCommand
{
    protected static SmallGameMgr Host => SmallGameMgr.Instance;

    protected sealed override void Run(INotification notification)
    {
        var forms = UIManager.GetInstance();
        if (!SmallGameMgr.IsInHub)
            forms.InitUIManager(Host.sceneName);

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

using QVFW;

namespace CatchDollScene;

/// <summary>Leaves the game machine's record of the last run alone, as this game is not one of its own.</summary>
public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        Log.Info("CatchDollScene EndGameCommand");
        UIManager.GetInstance().CloseUI(ProConst.UIForm.CatchDollUIForm, isDestroy: true);
        CatchDollAudioMgr.Instance.StopBgMusic();
        SmallGameMgr.Instance.ExitGame();
    }
}

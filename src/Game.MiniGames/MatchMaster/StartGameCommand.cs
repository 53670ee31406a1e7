/*
 * Opens the form and prepares a run without dealing it: the archived level goes into NowLevel,
 * which GameStart reads later. The rules stay paused until the callback given to AfterFirstHelp
 * runs.
 */
using MiniGames;

namespace RedidAdidovOzara;

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.MatchMasterUIForm)
{
    private static GameMgr Game => GameMgr.Instance;
    private static Main Root => Main.Instance;
    private MatchMasterArchiveProxy MatchMaster => Facade.InstanceProxy<MatchMasterArchiveProxy>();

    protected override void Begin()
    {
        SendNotification(ProConst.Notify.COMMAND_ShowMain);
        Root.NowLevel = MatchMaster.Level;
        Game.bPause = true;
        AfterFirstHelp(() => Game.bPause = false);
    }
}

using MiniGames;

namespace HrdCatScene;

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Begin()
    {
        var play = HrdCatDataProxy.Current;
        play.currentLevelIdx = Math.Min(Facade.InstanceProxy<HrdCatArchiveProxy>().Level, Gloabal.ProConst.SmallGameTopLevel.HrdCat);
        Host.isRealBegin = false;
        play.bPause = true;
        AfterFirstHelp(() =>
        {
            Host.isRealBegin = true;
            play.bPause = false;
        });
        SendNotification(ProConst.Notify.COMMAND_ShowMain, play.currentLevelIdx);
    }
}

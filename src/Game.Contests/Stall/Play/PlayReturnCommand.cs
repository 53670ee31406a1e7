using LevelScene;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Asks whether to give the running duel up, or starts it again.</summary>
public sealed class PlayReturnCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_ReplayLevel)
        {
            LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsReplay(1);
            LevelScene.QuiteLevelCommand.Leave();
            delayReplay();
            return;
        }

        Forms.ShowUIForms(LevelScene.ProConst.UIForm.PlayReturn_FROMS);
        LevelProxies.Need<PlayReturnDataProxy>().UpdatePlayReturnData(new PlayReturnData { powerCount = StallProxies.Prepared.power });
    }

    /// <summary>The old board must be gone before the new one is looked up by the same name.</summary>
    private void delayReplay() => KVX.VantorFunction.WaitThread(0.1f, () => Facade.SendCommand(COMMAND_CheckPlay));
}

using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Asks whether to give the running level up, or starts it again.</summary>
public sealed class PlayReturnCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_ReplayLevel)
        {
            LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsReplay(1);
            QuiteLevelCommand.Leave();

            // The old board must be gone before the new one is looked up by the same name.
            KVX.VantorFunction.WaitThread(0.1f, PlayAgain);
            return;
        }

        Forms.ShowUIForms(ProConst.UIForm.PlayReturn_FROMS);
        LevelProxies.Need<PlayReturnDataProxy>().UpdatePlayReturnData(new PlayReturnData { powerCount = LevelProxies.Prepared.power });
    }

    /// <summary>Nothing can end a board once the chapter is closed, which the back key may have done meanwhile.</summary>
    private static void PlayAgain()
    {
        if (LevelProxies.Find<PlayGameDataProxy>() != null)
            CheckPlayCommand.Retry();
    }
}

using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Asks whether to give the running level up, or starts it again.</summary>
public sealed class PlayReturnCommand : LevelCommand
{
    /// <summary>Asks who closes the game during a level or duel. Whoever does it again meanwhile has answered.</summary>
    /// <param name="hasBegun">Whether there is a move that would be lost.</param>
    /// <returns>Whether the window stays open for an answer.</returns>
    public static bool HoldsWindow(bool hasBegun) =>
        hasBegun && KVX.Rule.Base.AskBeforeClosing("这一局还没打完，\n现在退出游戏，下次要从头开始。", "接着玩");

    /// <summary>
    /// Closes the questions about giving the play up and about closing the game. While they were read, the last pieces may have decided the
    /// play or used up its steps.
    /// </summary>
    public static void EndQuestions()
    {
        Forms.CloseUIForms(ProConst.UIForm.PlayReturn_FROMS);
        KVX.Rule.Base.EndQuestionBeforeClosing();
    }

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

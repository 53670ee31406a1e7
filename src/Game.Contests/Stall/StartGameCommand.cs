using LevelScene;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static StallMatchScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>Opens the tower.</summary>
public sealed class StartGameCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (!LevelScene.StartGame.IsOverHub)
        {
            Forms.InitUIManager(SCENE_StallMatch);
            GlobalAudioManager.Instance.PlayMusic();
        }

        SendCommand(COMMAND_ShowStallMatchMain, null, ProConst.NotifyType.COMMAND_InitMain);
    }
}

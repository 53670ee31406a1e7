using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;

namespace LevelScene;

/// <summary>Opens the map that was played last.</summary>
public sealed class StartGameCommand : LevelCommand
{
    /// <summary>Lets a developer try the message box.</summary>
    [PublicAPI]
    public void TestPopup() => SendInstanceCommand<PopuInitDataCommand>("", new PopuMessageViewData
    {
        showMode = PopupMsgMode.LeftRightButton,
        msg = "123123123123123123123",
        leftTxt = "取消",
        rightTxt = "确定",
        leftNotify = () => LogInfo("取消"),
        rightNotify = () => LogInfo("确定"),
    });

    protected override void Run(INotification notification)
    {
        if (!StartGame.IsOverHub)
        {
            Forms.InitUIManager(SCENE_LEVEL);
            GlobalAudioManager.Instance.PlayMusic();
        }

        Forms.ShowUIForms(ProConst.UIForm.LEVELMAIN_FROMS);
        LevelProxies.Need<MapSelectDataProxy>().ShowMaps(LevelProxies.MapArchive.GetLastPlayMap());
    }
}

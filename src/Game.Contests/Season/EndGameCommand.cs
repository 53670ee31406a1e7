using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>Returns to the hub.</summary>
public sealed class EndGameCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        string loading = LoadingScene.ProConst.UIForm.Loading_Form;
        var hub = new SwitchSceneData { nextSceneName = SCENE_YARD, minShowLoadingTime = 3, loadingUIFormName = loading };
        SendCommand(COMMAND_SwitchScene, hub, SwitchSceneCommand.SwitchToScene);
    }
}

using Gloabal;
using Modules;
using QVFW;

namespace LoginScene;

/// <summary>Goes on to the cafe after the login.</summary>
public sealed class EndGameCommand : LoggedCommand
{
    private const string Hub = "Davo3V";

    protected override void Run(INotification notification)
    {
        SendCommand(
            "SwitchScene",
            new SwitchSceneData { nextSceneName = Hub, loadingUIFormName = ProConst.UIForm.Loading_Form },
            SwitchSceneCommand.SwitchToScene);
        if (ProxyCollection.yardProxy.data is { } yard)
            SceneManager.PrepareWhileLoading(IHub.Instance.StepsBeforeOpening(yard.shopType));
    }
}

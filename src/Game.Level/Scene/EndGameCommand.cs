using Davo3VScene;
using Gloabal;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;

namespace LevelScene;

/// <summary>Returns to the hub.</summary>
public sealed class EndGameCommand : LevelCommand
{
    /// <summary>Leaves for the hub, which then opens one of its dialogs.</summary>
    /// <param name="param">What the dialog is to show, such as the id of a dish; "" for nothing in particular.</param>
    public static void GoYard(RedirectType type, string param = "")
    {
        var redirect = Facade.GetInstance().InstanceProxy<RedirectTempProxy>();
        redirect.data = new RedirectTempData
        {
            inputTimestamp = KVX.Rule.Time.currentStamp,
            redirectType = type,
            param = param,
        };
        redirect.Save();
        Facade.GetInstance().SendCommand(COMMAND_EndGame);
    }

    protected override void Run(INotification notification)
    {
        if (StartGame.IsOverHub)
        {
            Forms.DestroyAllDialog();
            Davo3VScene.StartGameCommand.FollowRedirect();
            return;
        }

        string loading = LoadingScene.ProConst.UIForm.Loading_Form;
        var hub = new SwitchSceneData { nextSceneName = SCENE_YARD, minShowLoadingTime = 0, loadingUIFormName = loading };
        SendCommand(COMMAND_SwitchScene, hub, SwitchSceneCommand.SwitchToScene);
    }
}

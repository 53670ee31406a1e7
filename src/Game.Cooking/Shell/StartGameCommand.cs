using ChannelIF;
using QVFW;

namespace CookingScene;

/// <summary>Opens the form of the kitchen that the cooking record names.</summary>
public sealed class StartGameCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (SysConfig.SysLanguage == Language.None)
        {
            SysConfig.SysLanguage = Language.zh_CN;
            QVFW.Log.ShowDebugLog("ChannelIF.Language.None", DebugLevel.Error, GetType());
        }

        var forms = UIManager.GetInstance();
        forms.InitUIManager(Define.SceneKey);
        forms.ShowUIForms(Define.UI.Of(CookingRun.Record.sceneName));
    }
}

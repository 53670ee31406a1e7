using ChannelIF;
using QVFW;

namespace ServerTestScene;

/// <summary>Opens the page from which the server is put under load.</summary>
public sealed class StartGameCommand : LoggedCommand
{
    private const int DesignWidth = 800, DesignHeight = 600;

    protected override void Run(INotification notification)
    {
        if (SysConfig.SysLanguage == Language.None)
        {
            SysConfig.SysLanguage = Language.zh_CN;
            Engine.Log.Error("ChannelIF.Language.None");
        }

        var forms = UIManager.GetInstance();
        forms.InitUIManager("ServerTest");
        ResolutionManager.Instance.AddCanvasByResolution(forms.UICanvas.Object, DesignWidth, DesignHeight);
        forms.ShowUIForms(Define.UI.ServerTestUI, IsRedirection: false, isDestroy: true);
        forms.ReplaceCamera(Define.KEY_UICamera);
    }
}

using ChannelIF;
using Engine;
using Gloabal;
using QVFW;

namespace ServerTestScene;

/// <summary>Starts the load test of the server. No screen of the game leads here.</summary>
public sealed class Main : Component
{
    public void Construct()
    {
        var facade = Facade.GetInstance(() => new Facade());
        facade.SendDisposableCommand<StartupCommand>();
        facade.SendDisposableCommand<StartGameCommand>();
    }

    [PublicAPI]
    public void Unconstruct()
    {
    }

    protected override void Created() => Construct();
}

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

public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification) => UIManager.GetInstance().CloseUI(Define.UI.ServerTestUI, isDestroy: true);
}

public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
    }
}

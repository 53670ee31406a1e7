using ChannelIF;
using Engine;
using Gloabal;
using QVFW;

namespace CookingScene;

/// <summary>Starts a kitchen. It stands last in the scene, as the form looks for the object "Script".</summary>
public sealed class Main : Component
{
    protected override void Created() => Construct();

    private static void Construct()
    {
        var facade = Facade.GetInstance();
        facade.SendDisposableCommand<StartupCommand>();
        facade.SendDisposableCommand<StartGameCommand>();
    }
}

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

/// <summary>Closes the kitchen's form, before the scene is loaded again.</summary>
public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification) => UIManager.GetInstance().CloseUI(Define.UI.Of(CookingRun.Record.sceneName));
}

public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification) { }
}

using Engine;
using Gloabal;
using QVFW;

namespace LoginScene;

/// <summary>Sets the login scene up.</summary>
public sealed class StartGame : Component
{
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        ("StartupGame", () => new StartupCommand()),
        ("SwitchScene", () => new SwitchSceneCommand()),
        ("StartGame", () => new StartGameCommand()),
        ("EndGame", () => new EndGameCommand()),
        ("ShowTip", () => new ShowTipCommand()),
        (ProConst.Notify.COMMAND_ShowLogin, () => new ShowLoginCommand()),
        (ProConst.Notify.COMMAND_Login, () => new LoginCommand()),
        (ProConst.Notify.COMMAND_SyncLogin, () => new SyncLoginCommand()),
        (ProConst.Notify.COMMAND_ShowLoading, () => new ShowLoadingCommand()),
        (ProConst.Notify.COMMAND_MainCertification, () => new CertificationCommand()),
    ];

    /// <summary>Also for the hall, which has a login scene of its own.</summary>
    internal static void RegisterAll()
    {
        var facade = Facade.GetInstance();
        foreach (var (name, make) in commands)
            facade.RegisterCommand(name, make);

        facade.RegisterProxy(new LoginDataProxy());
    }

    internal static void RemoveCommands()
    {
        foreach (var (name, _) in commands)
            Facade.GetInstance().RemoveCommand(name);
    }

    protected override void Created() => RegisterAll();

    protected override void Started()
    {
        Facade.GetInstance().SendCommand("StartupGame");
        Facade.GetInstance().SendCommand("StartGame");
    }

    protected override void Destroyed()
    {
        RemoveCommands();
        Facade.GetInstance().RemoveProxy(LoginDataProxy.NAME);
    }
}

public sealed class ShowLoginCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        UIManager.GetInstance().ShowUIForms(ProConst.UIForm.LOGIN_FROMS);
        (Facade.RetrieveProxy(LoginDataProxy.NAME) as LoginDataProxy)
            ?.UpdateLoginData(new LoginData { showChannelPanel = true, showAlreadyPanel = true, showLoginPanel = true });
    }
}

public sealed class ShowLoadingCommand : LoggedCommand
{
    protected override void Run(INotification notification) => UIManager.GetInstance().ShowUIForms(ProConst.UIForm.Loading_Form);
}

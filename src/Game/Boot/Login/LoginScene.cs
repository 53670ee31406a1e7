using ChannelIF;
using Engine;
using Gloabal;
using Modules;
using QVFW;

namespace LoginScene;

/// <summary>The names of the login scene's forms and messages.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string LOGIN_FROMS = "LoginUIForm";
        public const string CERTIFICATIONUI_FROMS = "CertificationUIForm";
        public const string Loading_Form = LoadingScene.ProConst.UIForm.Loading_Form;
        public const string Splash_Form = "SplashUIForm";
    }

    public static class Notify
    {
        public const string COMMAND_Login = "Login";
        public const string COMMAND_ShowLogin = "ShowLogin";
        public const string COMMAND_SyncLogin = "SyncLogin";
        public const string COMMAND_MainCertification = "MainCertification";
        public const string COMMAND_ShowLoading = "ShowLoading";
    }

    public static class NotifyType
    {
        public const string COMMAND_LoginRequest = "LoginRequest";
        public const string COMMAND_CheckLoginRequest = "CheckLoginRequest";
        public const string COMMAND_CertificationRequest = "CertificationRequest";
        public const string COMMAND_CertificationMainRequest = "CertificationMainRequest";
        public const string COMMAND_CheckCertificationRequest = "CheckCertificationRequest";
        public const string COMMAND_LoginRespond = "LoginRespond";
        public const string COMMAND_WechatLoginRespond = "WechatLoginRespond";
        public const string COMMAND_CheckLoginRespond = "CheckLoginRespond";
        public const string COMMAND_CertificationRespond = "CertificationRespond";
        public const string COMMAND_CheckCertificationRespond = "CheckCertificationRespond";
        public const string COMMAND_CloseCertificationRequest = "CloseCertificationRequest";
        public const string COMMAND_ShowGongGao = "ShowGongGao";
        public const string COMMAND_ShowSplashUI = "ShowSplashUI";
    }
}

/// <summary>The account that a channel returned for the player who signed in.</summary>
public struct ChannelLogonInfo
{
    public bool isFirstLogin;
    public LoginType loginType;
    public string userId;
    public string logonTime; // of the server, in seconds
    public string logonTypeName;
    public string openId;
    public bool isIDValidated;
    public bool isAdult;
    public string nickname;
}

public sealed class LoginData
{
    public bool showChannelPanel;
    public bool showAlreadyPanel;
    public bool showLoginPanel;
}

public sealed class LoginDataProxy() : BaseDataProxy(NAME, new LoginData())
{
    public new const string NAME = "LoginDataProxy";

    public LoginData? Login_Data => Data as LoginData;

    public void UpdateLoginData(LoginData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_ShowLogin, data);
    }
}

/// <summary>Sets the login scene up.</summary>
public sealed class StartGame : Component
{
    private static readonly (string Name, Func<ICommand> Make)[] Commands =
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
        foreach (var (name, make) in Commands)
        {
            facade.RegisterCommand(name, make);
        }
        facade.RegisterProxy(new LoginDataProxy());
    }

    internal static void RemoveCommands()
    {
        foreach (var (name, _) in Commands)
        {
            Facade.GetInstance().RemoveCommand(name);
        }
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

public sealed class StartGameCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        UIManager.GetInstance().InitUIManager("LoginScene");
        SendCommand(ProConst.Notify.COMMAND_ShowLogin);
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
        if (ProxyCollection.yardProxy.data is not { } yard) return;
        // Reading the templates of staff and cats takes most of the time when the cafe opens.
        SceneManager.ReadWhileLoading(IHub.Instance.TemplatesOfStaffAndCats(yard.shopType));
    }
}

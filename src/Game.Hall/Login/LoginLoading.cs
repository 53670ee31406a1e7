using System.Collections;
using Engine;
using KVX;
using QVFW;
using Review;
using static NetEntity;
using MessageType = DialogManager.PopupMessageType;

/// <summary>
/// Logs a player into the hall, behind its loading screen. Each way ends in the house, or in a message that leads back to the login screen.
/// The steps run on <see cref="VantorFunction"/>, as nobody keeps this object.
/// </summary>
public sealed partial class LoginLoading
{
    public const string House = "ZodiziHouseScene";

    /// <summary>Seconds that the loading screen stays at least.</summary>
    public const float ShortestLoading = 1.4f;

    private static ResourceManager Records => ResourceManager.Instance;

    private static ClientDefine.Store.User User => Records.UserData!;

    public static void LoadResource() => new LoginTool().LoadResource();

    /// <summary>Asks the server whether this version of the game may still be played.</summary>
    public void ClientKillTest()
    {
        // Without a connection the request would only tell the player of a broken network.
        if (ServerEngine.Instance.PeerFactory == null)
            return;

        HttpManager.Instance.SendRequest_KillTest<ClientKillResult>(
            new ClientKillBean { version = "v1" },
            reply =>
            {
                if (reply.code == 1)
                    Quit();
            },
            _ => Quit(),
            _ => AskToRetry(() => { }));
    }

    public void Login(LoadingProgressUI pLoadingUI) => Run(SysConfig.NetOn ? SendPlayerLoginRequest(pLoadingUI) : LoginOffline(pLoadingUI));

    public void wxLogin(LoadingProgressUI pLoadingUI) => Run(SendWXLoginRequest(pLoadingUI));

    /// <summary>Runs steps behind the loading screen. When they fail, the player is told, and led back to the login screen.</summary>
    internal static void Run(IEnumerator steps) => VantorFunction.Instance.Run(steps, LoadingProgressUI.Fail);

    private static void Quit() => AccountBinding.Quit();

    private static IEnumerator LoginOffline(LoadingProgressUI pLoadingUI)
    {
        if (Records.PhoneData!.serverTimestamp.Length == 0)
            SharedAccount.SyncTime(TimeUtil.GetTimeStamp());

        yield return EnterHouse(pLoadingUI);
    }

    private static IEnumerator EnterHouse(LoadingProgressUI? pLoadingUI)
    {
        yield return new LoginTool().LoadResourceInSteps();
        pLoadingUI?.SwitchScene();
    }

    /// <summary>Shows why the player can't enter. The button leads back to the login screen.</summary>
    internal static void Refuse(LoadingProgressUI? pLoadingUI, string text)
    {
        var popup = Popups.PopupMessageDialog(text, MessageType.Ok, showBackground: false);
        popup.OnDismiss(() => pLoadingUI?.Dismiss());
    }

    internal static void AskToRetry(Action retry) =>
        Popups.AskToRetry(MessageType.Retry_QuitGame, retry, Quit, showBackground: false);

    private static string TextOf(JsonTree? reply, string name) => reply?[name]?.AsText() ?? "";
}

using System.Collections;
using System.Globalization;
using KVX;
using QVFW;
using Review;
using static NetEntity;

public sealed partial class LoginLoading
{
    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>Fetches the news and compares the saves, before the player enters the house.</summary>
    [PublicAPI]
    public IEnumerator SyncOtherRequest(LoadingProgressUI pLoadingDlg) => CatchUp(pLoadingDlg, pLoadingDlg.SwitchScene);

    /// <summary>Plays the hall's music and logs in without a login screen.</summary>
    [PublicAPI]
    public void CheckLoginState()
    {
        var audio = Audio;
        audio.LoadAudioResourceAsync(House, isClearOldResource: false, () => audio.PlayMusicAsync(House));
        Popups.StartLoadProgress(House, Login, ShortestLoading);
    }

    /// <summary>Records the latest time that the device's clock has ever shown.</summary>
    [PublicAPI]
    public void CheckLocalTime()
    {
        long now = TimeUtil.GetTimeStampNow();
        if (long.TryParse(User.phoneTimestamp, CultureInfo.InvariantCulture, out long latest) && now <= latest)
            return;

        User.phoneTimestamp = now.ToString(CultureInfo.InvariantCulture);
        Records.SaveUserData();
    }

    [PublicAPI]
    public void LoginBind() { }

    [PublicAPI]
    public void ShowStartButton(bool isShow) { }

    /// <summary>Sends the login request to the game server.</summary>
    [PublicAPI]
    public void SendLoginRequest(LoadingProgressUI? pLoadingUI)
    {
        if (!SysConfig.NetOn)
        {
            Run(EnterHouse(pLoadingUI));
            return;
        }

        HttpManager.Instance.SendRequest_Login<LoginResult>(
            new LoginBean { username = "xx", password = "xx", type = 2 },
            reply =>
            {
                User.registryTimestamp = reply.registryTimestamp ?? "";
                Records.SaveUserData();
                Run(EnterHouse(pLoadingUI));
            },
            text => Refuse(pLoadingUI, text),
            _ => AskToRetry(() => Login(pLoadingUI!)));
    }

    /// <summary>Fetches the corrections that the server keeps for a player.</summary>
    [PublicAPI]
    public void SendModifyDocumentRequest(LoadingProgressUI? pLoadingUI, string pUserId) =>
        HttpManager.Instance.SendRequest_ModifyDocument<OptionRecordResult>(
            new ModifyLocalDocument { userId = pUserId },
            reply =>
            {
                GameRule.Server.Modify(reply);
                pLoadingUI?.SwitchScene();
            },
            text => Refuse(pLoadingUI, text),
            _ => AskToRetry(() => SendModifyDocumentRequest(pLoadingUI, pUserId)));
}

using ChannelIF;
using QVFW;

namespace LoginScene;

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

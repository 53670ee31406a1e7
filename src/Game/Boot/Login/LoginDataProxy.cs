using QVFW;

namespace LoginScene;

/// <summary>Which panel of the title page is open.</summary>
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

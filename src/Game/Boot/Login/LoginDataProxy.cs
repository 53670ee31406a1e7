using QVFW;

namespace LoginScene;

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

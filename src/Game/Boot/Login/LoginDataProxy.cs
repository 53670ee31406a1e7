using QVFW;

namespace LoginScene;

/// <summary>Which panels of the title page are open. The page doesn't ask, and always shows the same.</summary>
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

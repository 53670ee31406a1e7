using ChannelIF;
using Engine;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Binds a guest's account to WeChat or QQ, while the settings are open.</summary>
public class BindingCommand : AccountCommand
{
    public const string Name = "Login";
    public const string LoginRequest = nameof(LoginRequest);
    public const string LoginRespond = nameof(LoginRespond);

    /// <summary>
    /// The kind of account that the last request asked for. It is static because another command object receives the answer.
    /// </summary>
    public static LoginType mLoginType { get => Requested.Value; private set => Requested.Value = value; }

    private static PerWorld<LoginType> Requested { get; } = new(() => LoginType.GUEST);

    public override void Execute(INotification notification)
    {
        if (RequestManager.Find<LoginIF>() is not { } channel)
            return;

        if (notification is { Type: LoginRequest, Body: LoginType type })
        {
            mLoginType = type;
            channel.LoginRequest(type);
        }
        else if (notification is { Type: LoginRespond, Body: string answer })
        {
            if (mLoginType == LoginType.WEIXIN)
                TakeWechatAnswer(answer);
            else if (mLoginType == LoginType.QQ && IsOwnQQ(answer))
                SendCommand(SyncBindingCommand.Name, LoginType.QQ);

            Users.Load();
            SendNotification(Name, true, LoginRespond);
        }
    }

    protected void TakeWechatAnswer(string answer)
    {
        switch (answer.Split('|', 2))
        {
            case ["0", var code] when SysConfig.NetOn:
                AskForOwner(code);
                break;
            case ["-2", _]:
                Fail(ChannelCommon.GetCannelLoginText());
                break;
            default:
                Fail(Refused);
                break;
        }
    }

    private void AskForOwner(string code)
    {
        string ask = ObjectJson.Write(new { uid = User.userId, code });
        HttpManager.Instance.Request_WxloginUinfo(ask, reply => TakeOwner(JsonText.ReadTree(reply)), error =>
        {
            Engine.Log.Warn(error);
            Fail(Refused);
        });
    }

    private void TakeOwner(JsonTree? reply)
    {
        string owner = TextOf(reply, "uid");
        if (reply == null || TextOf(reply, "openid").Length == 0 || !owner.All(char.IsAsciiDigit))
        {
            Fail(Refused);
        }
        else if (owner == User.userId || Cell.Long(owner) < 1)
        {
            Finish(reply);
        }
        else if (ChannelCommon.HasNoSave(reply))
        {
            User.userId = owner;
            User.login_openid = TextOf(reply, "openid");
            User.login_type = (int)LoginType.WEIXIN;
            Users.Save();

            // The settings show the player's number, and copy it for a message to the support.
            SendCommand(Define.Notify.Setting_Init);
            SendCommand(SyncBindingCommand.Name, LoginType.WEIXIN);
        }
        else
        {
            AccountMessages.Ask(
                ChannelCommon.GetSwitchUserText(LoginType.WEIXIN, reply),
                () => SwitchTo(owner, reply, ChannelCommon.GetSyncArchiveFailedText(), () => Finish(reply)));
        }
    }

    private void Finish(JsonTree reply)
    {
        Adopt(LoginType.WEIXIN, reply, Bound, TextOf(reply, "TIME"));
        SendCommand(SyncBindingCommand.Name, LoginType.WEIXIN);
    }
}

using ChannelIF;
using Engine;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Registers a QQ account with the server after its login. A WeChat account is registered by its login already.</summary>
public class SyncBindingCommand : AccountCommand
{
    public const string Name = "SyncLogin";

    private const string Failed = "绑定用户失败";
    private const int LeadOverOtherDevices = 5;

    public override void Execute(INotification notification)
    {
        // The channel is still delivering the login's answer, and takes no new request before the next frame.
        if (notification.Body is LoginType.QQ)
            Loom.QueueOnMainThread(() => RequestManager.Find<LoginIF>()?.GetQQLoginInfo(Register));
    }

    protected void Register(string answer)
    {
        if (ReadQQ(answer) is not { } profile)
            return;

        if (SysConfig.NetOn)
            HttpManager.Instance.Request_QQGetUserID(profile, User.userId, reply => Take(profile, reply), GiveUp);
        else
            Fail(Failed);
    }

    private void Take(JsonTree profile, string? text)
    {
        var reply = JsonText.ReadTree(text);
        switch (TextOf(reply, "STE"))
        {
            case "OK":
                User.accountStatus = 0;
                Adopt(LoginType.QQ, profile, Bound, TextOf(reply, "TIME"));
                break;
            case "COVER" when Cell.Long(TextOf(reply, "UID")) > 0:
                AccountMessages.Ask(
                    ChannelCommon.GetSwitchUserText(LoginType.QQ, reply!),
                    () => Switch(profile, reply!), () => SysConfig.Jc_Help.SendQQLogoutReq());
                break;
            default:
                GiveUp(text ?? "");
                break;
        }
    }

    private void Switch(JsonTree profile, JsonTree reply) => SwitchTo(TextOf(reply, "UID"), reply, "同步存档失败，请重新登录", () =>
    {
        if (!ChannelCommon.HasNoSave(reply))
            User.nickname = "玩家_" + User.userId;

        User.record_number += LeadOverOtherDevices;
        Adopt(LoginType.QQ, profile, "账号切换完成，请重新登陆", TextOf(reply, "TIME"));

        // Now, as this lead would let a later login replace what is played on the other device until then.
        Gloabal.RecordTool.Send(Gloabal.RecordTool.Record_Upload);
    });

    private void GiveUp(string reason)
    {
        Engine.Log.Warn("qqLogin: " + reason);
        Fail(Failed);
    }
}

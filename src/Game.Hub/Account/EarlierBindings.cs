using ChannelIF;
using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>
/// The earlier way to bind QQ, with callbacks and message boxes. It also takes over the name and picture of the QQ profile.
/// </summary>
[PublicAPI]
public sealed class QQCommand : SyncBindingCommand
{
    public override void Execute(INotification notification) => RequestManager.Find<LogonIF>()?.SendQQLoginRequest(answer =>
    {
        if (IsOwnQQ(answer))
            RequestManager.Find<LogonIF>()?.GetQQLoginInfo(Register);
    });

    protected override void Fail(string text) => PopuInitDataCommand.Show(text);

    protected override void TakeProfile(JsonTree profile) => TakeNameAndHead(profile, "figureurl_qq");
}

/// <summary>The earlier way to bind WeChat.</summary>
[PublicAPI]
public sealed class WechatCommand : BindingCommand
{
    public override void Execute(INotification notification) => RequestManager.Find<LogonIF>()?.SendWXLoginRequest(TakeWechatAnswer);

    protected override void Fail(string text) => PopuInitDataCommand.Show(text);

    protected override void TakeProfile(JsonTree profile) => TakeNameAndHead(profile, "headimgurl");
}

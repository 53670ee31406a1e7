namespace Dialog3D;

/// <summary>A picture of the design contest that the player shares with the guild.</summary>
public sealed class DesiginInfos
{
    public string url = "";

    /// <summary>The contest's theme.</summary>
    public string msg = "";

    /// <summary>Called with 1 when the guild has got the picture, and with 0 when its room could not be reached.</summary>
    public Action<int>? shareResult;
}

/// <summary>Shares the picture that the body, a <see cref="DesiginInfos"/>, names.</summary>
public sealed class SendPcitureCommand : GuildShareCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body is not DesiginInfos design)
            return;

        Guild.FindMyGuild(guild =>
        {
            if (guild > 0 && design.url.Length > 0)
            {
                Share(design, guild);
                return;
            }

            Engine.Log.Error(guild < 1 ? "您还没有公会，快去加入公会吧！" : "没有找到您要分享的作品");
            GiveUp(design);
        }, needwait: false);
    }

    private void Share(DesiginInfos design, int guild)
    {
        var message = MakeMessage(guild, GuildMessageKind.Picture);
        message.contents = $"{design.url};{design.msg}";
        Guild.SendMsgToHttpServer(message, reply =>
        {
            if (reply == null)
            {
                Engine.Log.Error("发送比赛作品失败");
                GiveUp(design);
                return;
            }

            message.xxid = reply.xxid;
            SendPicToChatRoom(message, design);
        });
    }

    private void SendPicToChatRoom(GuildChatSimpleMsg message, DesiginInfos design) => SendToRoom(message, isShared =>
    {
        if (isShared)
        {
            GuildProxy.ShowToast("您的作品已经成功分享到公会聊天室");
            design.shareResult?.Invoke(1);
        }
        else if (message.xxid == GuildProxy.Muted)
        {
            // The player has just been told why.
            design.shareResult?.Invoke(0);
        }
        else
        {
            GiveUp(design);
        }

        SendDisposableCommand<LogoutChatRoomCommand>();
    });

    /// <summary>The guild has not got the picture. Its sharer hears that, and can try again.</summary>
    private static void GiveUp(DesiginInfos design)
    {
        GuildProxy.ShowToast("作品没有分享出去，请稍后再试");
        design.shareResult?.Invoke(0);
    }
}

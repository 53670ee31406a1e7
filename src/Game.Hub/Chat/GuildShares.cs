using Gloabal;
using KVX;
using QVFW;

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

/// <summary>Opens the guild's chat unless it is open.</summary>
public sealed class OpenGuildChatRoomCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (!UIManager.GetInstance().HasUI(Define.UIName.GuildChatRoom))
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildChatRoom);
    }
}

/// <summary>
/// Posts a message to the guild's chat from anywhere in the game: stores it on the server, and sends it to the guild's room.
/// </summary>
public abstract class GuildShareCommand : BaseCommand
{
    private const float LoginSeconds = 6;
    private const int MostRetries = 4;

    protected GuildProxy Guild => Facade.InstanceProxy<GuildProxy>();

    private static UserData User => ProxyCollection.userProxy.data!;

    protected GuildChatSimpleMsg MakeMessage(int guild, string kind) => new()
    {
        uid = User.userId,
        names = User.nickname,
        headid = User.headUrl,
        gid = $"{guild}",
        tipstype = kind,
        types = "1",
        vip = ProxyCollection.userProxy.VipMark,
    };

    /// <summary>Enters the guild's room and sends the message. Tries some times more when the room isn't reached.</summary>
    /// <param name="done">Called with whether the message has reached the room.</param>
    protected void SendToRoom(GuildChatSimpleMsg message, Action<bool> done)
    {
        int times = 0;
        Enter();

        void Enter()
        {
            ChatRoomLink.EnterGuildRoom(message.gid);
            VantorFunction.WaitThread(LoginSeconds, Check);
        }

        void Check()
        {
            if (ChatRoomLink.IsInGuildRoom(message.gid))
            {
                Guild.SendToUdpServer(message);
                done(message.xxid != GuildProxy.Muted);
                return;
            }
            Engine.Log.Info("重试次数：" + ++times);
            if (times <= MostRetries) Enter();
            else done(false);
        }
    }
}

/// <summary>Shares the picture that the body, a <see cref="DesiginInfos"/>, names.</summary>
public sealed class SendPcitureCommand : GuildShareCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body is not DesiginInfos design) return;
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

/// <summary>Celebrates a new VIP card, "1" for a month and "2" for life, with a red packet for the guild.</summary>
public sealed class SendVipRedPackCommand : GuildShareCommand
{
    private const float SecondsInRoom = 1;

    public bool HasChatDialog => UIManager.GetInstance().HasUI(Define.UIName.GuildChatRoom);

    public override void Execute(INotification notification)
    {
        string card = notification.Body?.ToString() ?? "";
        if (!ProxyCollection.userProxy.isVip) return;
        Guild.FindMyGuild(guild =>
        {
            if (guild > 0) Send(card, guild);
        }, needwait: false);
    }

    private void Send(string card, int guild)
    {
        var message = MakeMessage(guild, GuildMessageKind.RedPacket);
        message.viptype = card;
        Guild.SendMsgToHttpServer(message, reply =>
        {
            if (reply == null)
            {
                Engine.Log.Error("发送 VIP红包失败");
                return;
            }
            message.contents = reply.prize;
            message.tipsid = reply.tipsid;
            message.xxid = reply.xxid;
            SendToChatRoomRedPack(message);
        });
    }

    private void SendToChatRoomRedPack(GuildChatSimpleMsg message) =>
        SendToRoom(message, _ => VantorFunction.WaitThread(SecondsInRoom, () =>
        {
            if (!HasChatDialog) ChatRoomLink.LeaveGuildRoom();
        }));
}

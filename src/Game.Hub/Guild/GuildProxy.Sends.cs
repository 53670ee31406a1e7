using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>The player's actions in the guild's chat. The server stores and numbers a message before it is sent to the members.</summary>
public partial class GuildProxy
{
    /// <summary>The power that a request for help collects in all. The next constant is what each help adds.</summary>
    public const int maxTili = 30;
    public const int perMaxHelpTili = 5;

    /// <summary>How long a member waits after a request for power until the next one.</summary>
    public const int SecondsBetweenRequests = 4 * 3600;

    private readonly HashSet<string> rewardedHelps = [];

    private GuildArchiveProxy Archive => Facade.InstanceProxy<GuildArchiveProxy>();
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <param name="callback">Gets the stored message's number and state; null without an answer.</param>
    public void SendMsgToHttpServer(GuildChatSimpleMsg message, Action<ChatMsgResData?>? callback)
    {
        var request = new ChatMsgRequest
        {
            uid = message.uid,
            gid = message.gid,
            headid = message.headid,
            names = message.names,
            contents = message.contents,
            tipsid = message.tipsid,
            tipstype = message.tipstype,
            types = message.types,
            vip = ProxyCollection.userProxy.VipMark,
            viptype = message.viptype,
        };
        Ask<ChatMsgResponse>(Server.Request_GuildChatSend, request,
            reply => callback?.Invoke(reply.STE), _ => callback?.Invoke(null));
    }

    /// <summary>Sends a message to the members who are in the guild's room.</summary>
    public void SendToUdpServer(GuildChatSimpleMsg message)
    {
        if (message.xxid == Muted)
        {
            ShowToast("您已被禁止发言24小时，如有疑虑请联系客服。");
            return;
        }

        if (!ChatRoomLink.IsUp)
        {
            ShowToast("网络状况不好，正在重试中...");
            SendInstanceCommand<ChatLoginCommand>("offline", -1);
        }

        SetTime(message);
        ChatRoomLink.SayToGuild(guildID, RoomText.OfGuild(ObjectJson.Write(message)));
    }

    /// <param name="message">Names the packet and the player who opens it. Becomes the notice to the guild.</param>
    /// <param name="oldmessage">The packet as it stands in the chat.</param>
    public void GetVipRedPack(GuildChatSimpleMsg message, GuildChatSimpleMsg oldmessage)
    {
        var request = new GuildVipRedPackRequest { uid = message.uid, gid = message.gid, tipsid = message.tipsid };
        string packet = message.tipsid;
        Archive.NoteAsked(Archive.Guild_Archive.askedPackets, packet);
        Ask<GuildResponse>(Server.Request_GetGuildVipRedPack, request, reply =>
        {
            bool isFirst = Archive.EndAsked(Archive.Guild_Archive.askedPackets, packet);
            switch (reply.STE)
            {
                case 1:
                    MarkOpened(packet);
                    ShowToast("您已经领取过这个礼物了");
                    break;
                case 2:
                    MarkOpened(packet);
                    ShowToast("礼物已经被抢光了！");
                    break;
                // After two quick taps two answers arrive, of which only the first gives a present.
                case 3 when isFirst:
                    MarkOpened(packet);
                    SetRedPack(message, oldmessage);
                    break;
                case 4:
                    ShowToast("没有这个礼物");
                    break;
                case GuildResponse.Refused:
                    TellFailure(NetErrorCode.ServerInernal);
                    break;
            }
        }, TellFailure);
    }

    /// <summary>Marks a red packet as opened, which happens only after the server's answer.</summary>
    private void MarkOpened(string packet)
    {
        // The chat may have been loaded anew since the tap.
        if (Guild_Data.listMsg.Find(known => known.tipstype == GuildMessageKind.RedPacket && known.tipsid == packet) is not { } shown
            || shown.helpuid.Split(',').Contains(User.userId))
            return;

        shown.helpuid += User.userId + ",";
        ShowMessages();
        KVX.Rule.RedDot.reddotDic[KVX.Rule.RedDot.DesktopPlace.Union] = Guild_Data.listMsg.Exists(IsClosedPacket);
        KVX.Broadcast.Send(KVX.Rule.RedDot.Refresh, KVX.Rule.RedDot.DesktopPlace.Union);
    }

    /// <summary>A packet whose answer was lost is open for the server, but closed for the player, and opens at the next tap.</summary>
    private void CloseUnanswered(GuildChatSimpleMsg packet)
    {
        if (!Archive.Guild_Archive.askedPackets.Contains(packet.tipsid))
            return;

        packet.helpuid = string.Concat(packet.helpuid.Split(',').Where(id => id.Length > 0 && id != User.userId).Select(id => id + ","));
    }

    /// <summary>Gives the player one of the things that a red packet may hold, and posts a notice to the guild.</summary>
    public void SetRedPack(GuildChatSimpleMsg message, GuildChatSimpleMsg oldmessage)
    {
        var prizes = message.contents.Split('#').Select(BigRewardOutput.Parse).Where(Rule.CanBeGiven).ToList();
        if (prizes.Count == 0)
            return;

        var prize = prizes[World.Current.Random.Next(prizes.Count)];
        SendDisposableCommand<BigRewardCommand>(new List<BigRewardOutput> { prize });
        SendInstanceCommand<GetRewardDialogCommand>("", new List<BigRewardOutput> { prize });

        string name = Rule.GetGoodsDetailInfo((int)prize.type, prize.id).name;
        message.tipsid = "0";
        message.tipstype = GuildMessageKind.Notice;
        message.contents =
            $"{message.names} 领取了 <color=#fbbd20>{oldmessage.names}</color> 的礼物,获得了 <color=#fbbd20>{name}x{prize.num}</color>";
        SendMsgToHttpServer(message, reply =>
        {
            if (reply == null)
                return;

            message.xxid = reply.xxid;
            SetTime(message);
            SendToUdpServer(message);
            UpdateLocalMsg(message);
        });
    }

    /// <summary>Collects the power of the player's own request once it is full.</summary>
    public void GetHelpFinshTili(GuildChatSimpleMsg message)
    {
        string help = message.tipsid;
        Archive.NoteAsked(Archive.Guild_Archive.askedPower, help);
        Ask<string>(Server.Request_GetGuildHelpTili,
            new HelpFinishRequest { uid = User.userId, gid = message.gid, tipsid = help }, _ =>
        {
            // A second tap gets the same answer from the server, and must not be paid again.
            if (!Archive.EndAsked(Archive.Guild_Archive.askedPower, help))
                return;

            Bag.BuyGoods(GoodsType.PowerBottle);
            ShowToast("恭喜你获得30体力");
            RemoveMsgByTipsid(message, isNeedSendToUdp: false);
            message.tipsid = "0";
            message.tipstype = GuildMessageKind.Notice;
            message.xxid = CollectedNotice;
            message.contents = $"{message.names} 求助体力成功 获得了 体力x{maxTili}";
            message.times = KVX.Rule.Time.current;
            UpdateLocalMsg(message);
            SendToUdpServer(message);
        }, error =>
        {
            // A refusal, as that of another guild, is an answer, too.
            if (error != NetErrorCode.Unsteady)
                Archive.EndAsked(Archive.Guild_Archive.askedPower, help);

            TellFailure(error);
        });
    }

    /// <summary>Asks again for power whose answer was lost: the server has taken the request out of the chat.</summary>
    private void CollectUnanswered()
    {
        if (!Forms.HasUI(Define.UIName.GuildChatRoom))
            return;

        foreach (string help in Archive.Guild_Archive.askedPower.Except(Guild_Data.listMsg.Select(known => known.tipsid)).ToArray())
        {
            GetHelpFinshTili(new()
            {
                tipsid = help, tipstype = GuildMessageKind.PowerHelp, gid = guildID, uid = User.userId, names = User.nickname,
            });
        }
    }

    /// <summary>Updates a member's request after the player's help, or removes it when it is full. Returns whether it is full.</summary>
    public bool ShowHelped(GuildChatSimpleMsg request)
    {
        if (IsFull(request))
        {
            RemoveMsgByTipsid(request, isNeedSendToUdp: false);
            return true;
        }

        messages.Replace(request);
        ShowMessages();
        return false;
    }

    /// <summary>Whether the player hasn't yet been rewarded for helping with this request. Each guild has its own numbers.</summary>
    public bool TakeHelpReward(GuildChatSimpleMsg request) => rewardedHelps.Add($"{request.gid} {request.tipsid}");

    /// <summary>Whether the player has asked this guild for power and hasn't collected it yet.</summary>
    public bool IsPowerWaiting =>
        Guild_Data.listMsg.Exists(message => message.tipstype == GuildMessageKind.PowerHelp && message.uid == User.userId);

    private static bool IsFull(GuildChatSimpleMsg request) => Cell.Number(request.helpint) * perMaxHelpTili >= maxTili;

    private static void SetTime(GuildChatSimpleMsg message)
    {
        if (message.times == 0)
            message.times = KVX.Rule.Time.current;
    }
}

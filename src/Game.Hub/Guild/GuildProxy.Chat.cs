using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>
/// The messages of the guild's chat: its history, and then each new message as the room sends it. The server numbers them one by one, so
/// after a gap in the numbers the missed messages are fetched.
/// </summary>
public partial class GuildProxy
{
    /// <summary>The number of the notice about a new member.</summary>
    public const int JoinedNotice = -11;

    /// <summary>The number of a notice that power was collected.</summary>
    public const int CollectedNotice = -10;

    /// <summary>The server's answer in place of a number when the player is muted.</summary>
    public const int Muted = -6;

    private const int NoNumber = -1;

    /// <summary>From this many missed messages on, the whole history is fetched, which is as quick.</summary>
    private const int ManyMissed = 21;

    private GuildMessageList messages = null!;

    /// <summary>The number of the last message that was handled in its turn.</summary>
    public int MsgPreIndex { get; private set; } = NoNumber;

    /// <summary>The number of the last message that came from the room.</summary>
    public int CurMsgIndex { get; private set; } = NoNumber;

    private void BeginChat()
    {
        messages = new GuildMessageList(Guild_Data.listMsg);
        rewardedHelps.Clear();
        MsgPreIndex = NoNumber;
        CurMsgIndex = NoNumber;
    }

    /// <summary>Replaces the messages by the history from the server.</summary>
    /// <param name="callback">Gets the messages; null when there are none to show, or no answer.</param>
    /// <param name="failed">Is called in place of <paramref name="callback"/> without an answer, and tells the player.</param>
    public void GetChatRecordList(
        Action<List<GuildChatSimpleMsg>?>? callback, Action<NetErrorCode>? failed = null) => Ask<ChatRecordResponse>(
        Server.Request_GuildChatRecord, new ChatRecordRequest { uid = User.userId, gid = guildID }, reply =>
        {
            if (reply.STE is not { Count: > 0 })
            {
                // A new guild has no messages yet. Its screen must still be told, as it waits for the first update.
                ShowMessages();
                callback?.Invoke(null);
                return;
            }

            ClearMsgList();
            MsgPreIndex = NoNumber;
            DealHttpMsgList(reply);
            if (Guild_Data.listMsg is [.., var last])
                MsgPreIndex = last.xxid;

            callback?.Invoke(Guild_Data.listMsg.Count > 0 ? Guild_Data.listMsg : null);
            ShowMessagesAndScroll();
            CollectUnanswered();
        }, failed ?? (error =>
        {
            callback?.Invoke(null);
            TellLoadFailure(error);
        }));

    /// <param name="numbers">See <see cref="ListNumbers"/>.</param>
    public void GetMissingChatList(string numbers) => Ask<ChatRecordResponse>(
        Server.Request_GuildMissingChat, new MissChatRequest { uid = User.userId, gid = guildID, xxid = numbers }, reply =>
        {
            if (reply.STE is not { Count: > 0 })
                return;

            DealHttpMsgList(reply);
            messages.SortByTime();
            if (Guild_Data.listMsg is [.., var last])
                MsgPreIndex = last.xxid;

            ShowMessagesAndScroll();
        }, ShowNetErrTip);

    /// <summary>The numbers from the first to the last, each followed by a comma.</summary>
    public static string ListNumbers(int first, int last) =>
        string.Concat(Enumerable.Range(first, Math.Max(0, last - first + 1)).Select(number => number + ","));

    /// <summary>
    /// Adds messages that the server has stored. Ordinary members don't get applications, and nobody gets reported pictures.
    /// </summary>
    public void DealHttpMsgList(ChatRecordResponse response)
    {
        bool isManager = GetMyGuildidentity() >= GuildRank.Manager;
        foreach (var record in response.STE ?? [])
        {
            if (record.tipstype == GuildMessageKind.ReportedPicture)
            {
                Engine.Log.Info("图片被举报 不进入列表");
                continue;
            }

            if (record.tipstype == GuildMessageKind.Application && !isManager)
                continue;

            // The server stores a request for help again after each help, under a new number. Only the newest one stays.
            if (record.tipstype == GuildMessageKind.PowerHelp)
                messages.RemoveAll(known => known.tipsid == record.tipsid);

            var message = ChatSimpleMsg(record);
            CloseUnanswered(message);
            AddMsgToList(message);
        }
    }

    public GuildChatSimpleMsg ChatSimpleMsg(GuildChatMsg record) => new()
    {
        tipsid = record.tipsid,
        uid = record.uid,
        gid = record.gid,
        names = record.names,
        headid = record.headid,
        tipstype = record.tipstype,
        helpint = record.helpint,
        helppeople = record.helppeople,
        helpuid = record.helpuid,
        contents = record.contents,
        times = record.times,
        vip = record.vip,
        xxid = record.xxid,
        viptype = record.viptype,
    };

    /// <param name="text">A message as the room sends it, see <see cref="RoomText"/>.</param>
    public void ReceiveMessages(string text)
    {
        if (!Forms.HasUI(Define.UIName.GuildChatRoom))
        {
            Engine.Log.Info("聊天室 界面 没开  不处理");
            return;
        }

        if (RoomText.Read(text) is not { } clean || !RoomText.IsOfGuild(clean))
            return;

        try
        {
            var (sender, record) = RoomText.ReadGuild(clean);
            if (ObjectJson.Read<GuildChatSimpleMsg>(record) is { } message && RecordCheck.Mend(message) == null)
                Receive(message, sender);
            else
                Engine.Log.Error("解析 聊天信息出错：" + record);
        }
        catch (JsonTextException fault)
        {
            Engine.Log.Error("解析 聊天信息出错：" + fault.Message);
        }
    }

    private void Receive(GuildChatSimpleMsg message, string sender)
    {
        CurMsgIndex = message.xxid;
        if (FetchMissed(message.xxid))
            return;

        // Some notices have no number of their own. What is missed after one must still be found.
        if (message.xxid > 0)
            MsgPreIndex = message.xxid;
        if (message.tipstype == GuildMessageKind.ReportedPicture)
            RemoveLocalMsgByContent(message.contents, message.tipstype);

        if (message.tipsid == "-1" && message.uid == User.userId)
        {
            guildID = NoGuild;
            PopuInitDataCommand.Show("您已经被踢出公会,点击确定关闭", "确定", () => SendNotification(Define.Notify.Guild_ChatRoomClose));
            return;
        }

        // The player's own messages have been in the list since they were sent.
        if (sender == User.userId)
            return;

        if (message.isDelete == "1")
            Withdraw(message.tipsid);
        else
            Take(message);
    }

    /// <summary>
    /// Fetches the messages between the last one and the one with this number, which is fetched, too. Returns false when none is missing.
    /// </summary>
    private bool FetchMissed(int number)
    {
        int distance = Math.Abs(MsgPreIndex - number);
        if (distance < 2 || MsgPreIndex < 1 || number < 1)
            return false;

        if (distance >= ManyMissed)
        {
            // After a long sleep the room sends a hundred messages at once, of which only the first tells of a gap.
            MsgPreIndex = number;
            GetChatRecordList(null);
        }
        else if (number > MsgPreIndex)
            GetMissingChatList(ListNumbers(MsgPreIndex + 1, number));
        else
            return false;

        return true;
    }

    private void Withdraw(string tipsid)
    {
        foreach (var known in Guild_Data.listMsg.Where(known => known.tipsid == tipsid))
            known.isDelete = "1";

        RemoveLocalMsgByTipsid(tipsid);
    }

    /// <summary>Removes the message with this id if it was withdrawn.</summary>
    public void RemoveLocalMsgByTipsid(string tipsid) => RemoveAndTell(known => known.tipsid == tipsid && known.isDelete == "1");

    public void RemoveLocalMsgByContent(string url, string tipstype) =>
        RemoveAndTell(known => known.contents == url && known.tipstype == tipstype);

    private void RemoveAndTell(Predicate<GuildChatSimpleMsg> match)
    {
        if (messages.RemoveAll(match) > 0)
            ShowMessagesAndScroll();
    }

    private void Take(GuildChatSimpleMsg message)
    {
        switch (message.tipstype)
        {
            case GuildMessageKind.PowerHelp when TakeHelp(message):
                ShowMessages();
                return;
            case GuildMessageKind.PowerHelp:
                break;
            case GuildMessageKind.Application when GetMyGuildidentity() < GuildRank.Manager:
                break;
            default:
                AddMsgToList(message);
                break;
        }

        ShowMessagesAndScroll();
    }

    /// <summary>
    /// Updates a request for help. It moves to the end of the chat; a full one is removed for everybody but the member who asked.
    /// </summary>
    /// <returns>Whether the request was in the list and has changed.</returns>
    private bool TakeHelp(GuildChatSimpleMsg message)
    {
        if (!IsFull(message))
        {
            if (messages.MoveToEnd(message))
                return true;

            AddMsgToList(message);
            return false;
        }

        if (message.uid == User.userId)
            return messages.Replace(message);

        messages.RemoveAll(known => known.tipsid == message.tipsid);
        return false;
    }

    /// <summary>Adds a message that only the player sees, and scrolls to it.</summary>
    public void SendLocalMsg(GuildChatSimpleMsg message)
    {
        AddMsgToList(message);
        ShowMessagesAndScroll();
    }

    /// <summary>Adds a message that only the player sees, without scrolling to it.</summary>
    public void UpdateLocalMsg(GuildChatSimpleMsg message)
    {
        AddMsgToList(message);
        ShowMessages();
    }

    public void AddMsgToList(GuildChatSimpleMsg message) => messages.Add(message);

    /// <param name="isNeedSendToUdp">Also withdraws the message for all members.</param>
    public void RemoveMsgByTipsid(GuildChatSimpleMsg message, bool isNeedSendToUdp)
    {
        if (messages.RemoveAll(known => known.tipsid == message.tipsid) == 0)
            return;

        if (isNeedSendToUdp)
        {
            message.isDelete = "1";
            SendMsgToHttpServer(message, reply =>
            {
                if (reply == null)
                    return;

                message.xxid = reply.xxid;
                SendToUdpServer(message);
            });
        }

        ShowMessagesAndScroll();
    }

    /// <summary>Shows the messages as they are now, and scrolls to the last.</summary>
    private void ShowMessagesAndScroll() => SendNotification(Define.Notify.Guild_ChatAdd, Guild_Data);

    /// <summary>Shows the messages as they are now, without scrolling.</summary>
    private void ShowMessages() => SendNotification(Define.Notify.Guild_ChatUpdate, Guild_Data);

    public void CloseChatRoom()
    {
        ClearMsgList();
        MsgPreIndex = NoNumber;
        CurMsgIndex = NoNumber;
    }

    public void ClearMsgList() => messages.Clear();
}

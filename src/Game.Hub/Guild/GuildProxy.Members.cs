using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Members: who they are, and what the president and managers decide about them.</summary>
public partial class GuildProxy
{
    /// <summary>The member whom the player has tapped left meanwhile.</summary>
    public const string GoneMember = "这名成员已经不在公会里了！";

    private const string NotAllowed = "您没有权限，请重新打开公会，查看权限";

    private const int SecondsToWait = 2 * 3600;

    /// <summary>The answer to who has just left a guild, with the time that is left where this machine knows it.</summary>
    private string TooSoon
    {
        get
        {
            long left = Archive.Guild_Archive.leftTime + SecondsToWait - KVX.Rule.Time.current;
            string again = left is > 0 and <= SecondsToWait ? $"\n再过{Davo3VScene.TimeTexts.Clock(left)}就可以了" : "";
            return $"退出公会后，2小时之内无法再创建或加入其它公会！{again}";
        }
    }

    private static UIManager Forms => UIManager.GetInstance();

    private IReadOnlyList<GuildDetailPeoples> Members => Guild_Data.guildDetailData?.peoples ?? [];

    /// <summary>The player's rank in the guild that was looked at last.</summary>
    public int GetMyGuildidentity() => Cell.Number(Members.LastOrDefault(member => member.uid == User.userId)?.zhiwei);

    /// <summary>Whether a member is the guild's president.</summary>
    public bool IsHuizhang(string uid) => HasRank(uid, GuildRank.President);

    /// <summary>Whether a member is one of the guild's managers.</summary>
    public bool IsGuanliYuan(string uid) => HasRank(uid, GuildRank.Manager);

    public GuildDetailPeoples? CurSelectPlayer(string uid) => Members.FirstOrDefault(member => member.uid == uid);

    /// <param name="message">The application as it stands in the chat.</param>
    public void AgreeJoin(GuildChatSimpleMsg message)
    {
        var request = new AgreeJoinGuildRequest { uid = message.uid, gid = message.gid, tipsid = message.tipsid };
        Ask<GuildResponse>(Server.Request_AgreeJoinGuild, request, reply =>
        {
            if (reply.STE == GuildResponse.Refused)
            {
                // An answer without a code says nothing about the application, so that stays.
                TellFailure(NetErrorCode.ServerInernal);
                return;
            }

            string news = message.names + "加入了公会";
            string? tip = reply.STE switch
            {
                0 => news,
                1 => "该成员已经加入公会!",
                2 => "这份申请已经处理过了",
                3 => NotAllowed,
                4 => "公会已经满员!",
                5 => "该成员已经被拒绝加入公会!",
                _ => null,
            };
            if (tip != null)
                ShowToast(tip);

            if (reply.STE == 0)
            {
                var notice = Notice(message.uid, news);
                notice.xxid = JoinedNotice;
                notice.times = KVX.Rule.Time.current;
                SendToUdpServer(notice);
            }

            RemoveMsgByTipsid(message, isNeedSendToUdp: false);
        }, TellFailure);
    }

    /// <inheritdoc cref="AgreeJoin"/>
    public void DisAgreeJoin(GuildChatSimpleMsg message)
    {
        var request = new DisAgreeJoinGuildRequset { uid = message.uid, gid = message.gid, tipsid = message.tipsid };
        Ask<GuildResponse>(Server.Request_DisAgreeJoinGuild, request, reply =>
        {
            if (reply.STE == GuildResponse.Refused)
                ShowToast(NotAllowed);
            else
                RemoveMsgByTipsid(message, isNeedSendToUdp: false);
        }, TellFailure);
    }

    /// <param name="type">"1" makes the member a manager, "0" an ordinary member.</param>
    public void SetGuildIdfy(GuildDetailPeoples people, string type)
    {
        if (Guild_Data.guildDetailData is not { } guild)
            return;

        var request = new SetGuildIdfyRequest { gid = guild.id, uid = people.uid, types = type };
        Ask<GuildResponse>(Server.Request_SetGuildPlayerIdfy, request, reply =>
        {
            CloseForm(Define.UIName.GuildSetting);
            reportMsg = ""; // the next card may be somebody else's

            if (reply.STE == GuildResponse.Refused)
            {
                ShowMessage(NotAllowed);
                return;
            }

            // A second tap before the answer must not tell the guild twice.
            if (people.zhiwei == type)
                return;

            people.zhiwei = type;
            CurSelectPlayer(people.uid)?.zhiwei = type;
            var notice = Notice(people.uid, RankItem.Readable(people.names) + (type == "1" ? " 被任命为管理员" : " 被取消了管理员身份"));
            Announce(notice);
            SendNotification(Define.Notify.Guild_DetailInit, Guild_Data.guildDetailData);
            ShowToast(notice.contents);
        }, TellFailure);
    }

    /// <summary>Leaves the guild, or removes somebody from it.</summary>
    /// <param name="type">"1" when the president leaves.</param>
    public void LeaveGuild(string uid, string gid, string name, string type, bool isKick)
    {
        var request = new LeaveGuildRequest
        {
            uid = uid,
            gid = gid,
            types = type,
            outs = isKick ? "2" : "1",
            adminid = isKick ? User.userId : "0",
            version = AppInfo.GetAppVersionName(),
        };
        Ask<GuildResponse>(Server.Request_KickGuildPlayer, request, reply =>
        {
            switch (reply.STE)
            {
                case 0:
                    ShowMessage("您没有权限踢人，请重新打开公会，查看权限");
                    return;
                case 1:
                    var notice = Notice(uid, name + " 离开了公会");
                    notice.tipsid = "-1";
                    Announce(notice);
                    if (isKick)
                    {
                        RemoveMember(uid);
                        PopuInitDataCommand.Celebrate("踢出成功");
                    }

                    break;
                case 2 when isKick:
                    ShowToast(GoneMember);
                    RemoveMember(uid);
                    return;
                case 2:
                    break;
                default:
                    TellFailure(NetErrorCode.ServerInernal);
                    return;
            }

            if (uid == User.userId)
                Part();
        }, error => ShowNetErrDialog(error, Define.UIName.GuildDetail));
    }

    public void UpdateGuildInfo(GuildUpdateRequest request) =>
        Ask<GuildResponse>(Server.Request_GetGuildUpdate, request, reply =>
        {
            CloseForm(Define.UIName.ModifyGuildInfo);
            if (reply.STE == GuildResponse.Refused)
            {
                ShowMessage(NotAllowed);
                return;
            }

            if (Guild_Data.guildDetailData is { } guild)
            {
                guild.lvg = request.lvg;
                guild.contents = request.contents;
                guild.headid = request.headid;
                guild.types = request.types;
                SendNotification(Define.Notify.Guild_DetailInit, guild);
            }

            SendNotification(Define.Notify.Guild_ChatInitTop, Guild_Data);
            ShowToast("公会信息修改成功");
        }, error => ShowNetErrDialog(error, Define.UIName.ModifyGuildInfo));

    private static GuildChatSimpleMsg Notice(string uid, string text) =>
        new() { tipstype = GuildMessageKind.Notice, uid = uid, contents = text };

    private bool HasRank(string uid, int rank) => Members.Any(member => member.uid == uid && member.zhiwei == $"{rank}");

    private void Announce(GuildChatSimpleMsg notice)
    {
        AddMsgToList(notice);
        SendNotification(Define.Notify.Guild_ChatAdd, Guild_Data);
        SendToUdpServer(notice);
    }

    private void RemoveMember(string uid)
    {
        if (Guild_Data.guildDetailData is { peoples.Count: > 0 } guild)
        {
            guild.peoples.RemoveAll(member => member.uid == uid);
            guild.numpstr = $"{guild.peoples.Count}";
            SendNotification(Define.Notify.Guild_DetailInit, guild);
        }

        SendNotification(Define.Notify.Guild_ChatCloseSetting);
    }

    /// <summary>Forgets the guild, after the player has left it.</summary>
    private void Part()
    {
        guildID = NoGuild;
        Archive.SaveLeftTime(KVX.Rule.Time.current);
        ChatRoomLink.LeaveGuildRoom(); // it no longer answers
        CloseForm(Define.UIName.GuildSetting);
        CloseForm(Define.UIName.GuildDetail);
        if (Forms.HasUI(Define.UIName.GuildChatRoom))
            SendNotification(Define.Notify.Guild_ChatRoomClose);
    }
}

namespace Dialog3D;

/// <summary>What the guild match asks of the server. The answers are kept in <see cref="GuildMatch_Data"/>.</summary>
public sealed partial class GuildMatchProxy
{
    /// <summary>
    /// Given in place of the player's team when the server can't be reached. A team of 0 means that the server has refused the result.
    /// </summary>
    public const int Unreached = -1;

    private readonly List<Action<long>> waiting = [];

    private static HttpManager Server => HttpManager.Instance;

    /// <summary>Whether a request for the running match is still unanswered.</summary>
    public bool isasunc => waiting.Count > 0;

    private static string Channel => ResqusetTool.Channel;

    private static string Version => ResqusetTool.Version;

    private int Theme => Match?.gametheme ?? 0;

    /// <param name="callback">Receives the start time of the running match; 0 when there is none, or no answer.</param>
    public void GetGuildActives(Action<long> callback)
    {
        if (!ResqusetTool.CanAsk)
        {
            callback(0);
            return;
        }

        waiting.Add(callback);
        if (waiting.Count > 1)
            return;

        var request = new GuildActivesRequest { uid = User.userId, channel = Channel, version = Version, sid = User.server_id };
        Server.Request_GuildActives<GuildActiveResponse>(request, reply =>
        {
            GuildMatch_Data.activesRes = reply;
            if (GetDayIndex() is -1 or PlayDays)
                Archive.SaveJoinTimeByDay(-1, 0);

            Answer(reply?.STE?.stimes ?? 0);
        }, error =>
        {
            ShowNetErrTip(error);
            Answer(0);
        });

        void Answer(long begin)
        {
            Action<long>[] told = [.. waiting];
            waiting.Clear();
            foreach (var tell in told)
                tell(begin);
        }
    }

    /// <param name="callback">Receives how many members of the guild take part.</param>
    public void GetJoinNums(Action<int> callback)
    {
        var request = new GuildActivesJoinNumRequest
        {
            uid = User.userId, channel = Channel, version = Version, sid = User.server_id, gid = Guild.guildID, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActivesJoinNumResponse>(Server.Request_GuildActivesJoinNums, request, reply =>
        {
            GuildMatch_Data.activeJoinNum = reply;
            callback(reply.STE);
        }, error => Fail(error, callback));
    }

    /// <summary>Hands in what a play has gathered; 0 only asks for the player's team.</summary>
    /// <param name="callback">Receives the player's team. Below 1 the result doesn't count.</param>
    /// <param name="harvest">The play that has gathered it.</param>
    public void UpLoadData(int counts, int iteamid, Action<int> callback, GuildHarvest? harvest = null)
    {
        var guild = Guild.Guild_Data.guildDetailData;
        var request = new GuildActivesUploadRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = Guild.guildID, counts = counts, gametheme = Theme,
            gheadid = guild?.headid ?? "", gnames = guild?.names ?? "", team = iteamid,
            play = harvest?.play ?? 0,
        };
        GuildProxy.Ask<GuildActivesUpLoadResponse>(Server.Request_GuildActivesUpLoadData, request, reply =>
        {
            // A refusal must not make the player forget the team, without which no other try could succeed.
            if (reply.STE > 0)
                GuildMatch_Data.upLoadResponse = reply;

            callback(reply.STE);
        }, error =>
        {
            callback(Unreached);
            if (counts == 0)
                ShowNetErrTip(error);
        });
    }

    /// <param name="callback">Receives 1 when the answer has arrived, and 0 after a failure.</param>
    public void GuileActiveRank(Action<int> callback)
    {
        if (GuildMatch_Data.upLoadResponse is not { } team)
        {
            callback(0);
            return;
        }

        var request = new GuildActiveRankRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = Guild.guildID, team = team.STE, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActiveRankResponse>(Server.Request_GuildActivesRank, request, reply =>
        {
            GuildMatch_Data.rankResponse = reply;
            callback(1);
        }, error => Fail(error, callback));
    }

    /// <inheritdoc cref="GuileActiveRank"/>
    public void GetPlayerDevote(string gid, string team, Action<int> callback)
    {
        var request = new GuildActiveRankPlayersRequest
        {
            uid = User.userId, channel = Channel, version = Version, gid = gid, team = team, gametheme = Theme,
        };
        GuildProxy.Ask<GuildActiveRankPlayerResponse>(Server.Request_GuildActivesRankPlayers, request, reply =>
        {
            reply.STE?.Find(member => member.uid == User.userId)?.vip = ProxyCollection.userProxy.VipMark;
            GuildMatch_Data.rankPlayerResponse = reply;
            callback(1);
        }, error => Fail(error, callback));
    }

    public static void ShowNetErrTip(NetErrorCode error) => GuildProxy.ShowNetErrTip(error);

    private static void Fail(NetErrorCode error, Action<int>? callback)
    {
        callback?.Invoke(0);
        ShowNetErrTip(error);
    }
}

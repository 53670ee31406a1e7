using Dialog3D;
using static RareviZudiriMatchScene.ProConst.Notify;

namespace RareviZudiriMatchScene;

public partial class RareviZudiriMatchDataProxy
{
    [PublicAPI]
    public void GetRankList() => AskRanking(reply =>
    {
        data.ranlistResponse = reply;
        Engine.Log.Info($"res.Ste.Count:{reply.STE?.Count}");
        SendNotification(COMMAND_ShowRankList, data);
    });

    /// <summary>The designers for the town's leaderboards.</summary>
    [PublicAPI]
    public void GetSyncRank(Action<List<RankItem>>? call) => AskRanking(reply => call?.Invoke(
    [
        .. (reply.STE ?? []).Select((row, place) => new RankItem
        {
            uid = row.uid ?? "", headid = row.headid ?? "", names = row.names ?? "", score = row.success ?? "", rankNum = $"{place + 1}",
        }),
    ]));

    [PublicAPI]
    private void AskRanking(Action<RanlistResponse> show) => Server.Request_Common_Ranklist<RanlistResponse>(
        new RankListRequest { uid = data.uid, sid = data.serverid },
        reply =>
        {
            if (reply != null)
                show(reply);
        },
        error => Fail("获取排行榜失败：", error));

    /// <param name="call">Gets 1 when designs are taken.</param>
    [PublicAPI]
    public void CanJoinMatch(Action<int>? call) => AskWhetherOpen(open => call?.Invoke(open), () => call?.Invoke(0));

    [PublicAPI]
    public byte[]? LoadDesignInfo() => DesignUpload.LoadDesignInfo();

    [PublicAPI]
    public void ClearDesignInfo() => DesignUpload.ClearDesignInfo();

    [PublicAPI]
    public static int GetTotal(List<MatchResultData> list) => VoteResult.GetTotal(list);

    [PublicAPI]
    public static T? DeepCopyByXml<T>(T obj) => WWWTextureMgr.DeepCopyByXml(obj);

    [PublicAPI]
    public void SetData(RareviZudiriMatchData newData) => Data = newData;
}

using QVFW;

namespace StallMatchScene;

/// <summary>The tower's stalls as the screen shows them. Each change is told to the tower's form.</summary>
public sealed class StallMatchListDataProxy() : BaseDataProxy(NAME, new StallMatchListData())
{
    public new const string NAME = nameof(StallMatchListDataProxy);

    public StallMatchListData StallMatchList_Data => (StallMatchListData)Data!;

    private IEnumerable<StallPlayerInfo> Stalls => StallMatchList_Data.stallInfoList.SelectMany(floor => floor.stallPlayerInfoList);

    public void UpdateStallMatchListDataInit(StallMatchListData data) => Show(data, ProConst.NotifyType.COMMAND_InitMain);

    public void UpdateStallMatchListDataUpdate(StallMatchListData data) => Show(data, ProConst.NotifyType.COMMAND_UpdateMain);

    public void UpdateStallRewardData(StallMatchRewardDataInfo? reward, bool isShowReddot)
    {
        StallMatchList_Data.rewardInfo = reward;
        StallMatchList_Data.isShowReddot = isShowReddot;
        SendNotification(ProConst.Notify.COMMAND_ShowStallMatchMain, null, ProConst.NotifyType.COMMAND_UpdateMainReward);
    }

    public StallInfo? GetStallInfo(int level) => StallMatchList_Data.stallInfoList.Find(floor => floor.level == level);

    public StallPlayerInfo? GetStallPlayerInfo(int level, int index) =>
        StallMatchList_Data.stallInfoList.FindAll(floor => floor.level == level)
            .Select(floor => floor.stallPlayerInfoList.Find(stall => stall.index == index)).LastOrDefault(stall => stall != null);

    public StallPlayerInfo? GetUserInfo() => Stalls.LastOrDefault(stall => stall.isSelf);

    private void Show(StallMatchListData data, string type)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_ShowStallMatchMain, data, type);
    }
}

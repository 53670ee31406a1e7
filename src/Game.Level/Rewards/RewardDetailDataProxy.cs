using QVFW;

namespace LevelScene;

public sealed class RewardDetailDataProxy() : BaseDataProxy(NAME, new RewardDetailData())
{
    public new const string NAME = nameof(RewardDetailDataProxy);

    public void UpdateRewardDetailData(RewardDetailData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_RewardDetail, data);
    }
}

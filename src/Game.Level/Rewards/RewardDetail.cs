using System.Numerics;
using Engine;
using QVFW;

namespace LevelScene;

public class RewardDetailData
{
    public string name = "";
    public string descrition = "";
    public Vector2 position;
    public Picture? icon;
}

public sealed class RewardDetailDataProxy() : BaseDataProxy(NAME, new RewardDetailData())
{
    public new const string NAME = nameof(RewardDetailDataProxy);

    public void UpdateRewardDetailData(RewardDetailData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.COMMAND_RewardDetail, data);
    }
}

/// <summary>Describes the reward whose index is the body; the type says whether the result or the preparation lists it.</summary>
public sealed class RewardDetailCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        var rewards = notification.Type == ProConst.NotifyType.COMMAND_RewardDetailFinish
            ? LevelProxies.Need<FinishLevelDataProxy>().FinishLevel_Data.rewardList
            : LevelProxies.Prepared.rewardList;
        if (rewards.ElementAtOrDefault((int)notification.Body!) is not { goodId.Length: > 0 } reward)
            return;

        var goods = Gloabal.Rule.GetGoodsDetailInfo((int)reward.bigGoodType, reward.goodId);
        Forms.ShowUIForms(ProConst.UIForm.RewardDetail_FROMS);
        LevelProxies.Need<RewardDetailDataProxy>()
            .UpdateRewardDetailData(new RewardDetailData { name = goods.name, descrition = goods.description, icon = reward.goodIcon });
    }
}

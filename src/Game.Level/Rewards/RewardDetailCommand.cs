namespace LevelScene;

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

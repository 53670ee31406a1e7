using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Opens the ladder of the shop's score and, while it is open, hands out its rewards. The message's type says what to do.
/// </summary>
public sealed class ShopScoreRewardCommand : BaseCommand
{
    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static UserProxy User => ProxyCollection.userProxy;

    public override void Execute(INotification notification)
    {
        if (notification.Type == Define.Notify.ShopScoreRewardShow)
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UI.ShopScoreRewardDialog);
            return;
        }

        if (Facade.RetrieveProxy<ShopScoreRewardDataProxy>() is not { } proxy)
            return;

        switch (notification.Type)
        {
            case Define.Notify.ShopScoreRewardGet when notification.Body is RewardSelectItem item:
                Reload(proxy);
                GetOne(proxy, item);
                break;
            case Define.Notify.ShopScoreMaxRewardGet:
                Reload(proxy);
                GetTop(proxy);
                break;
            case Define.Notify.ShopScoreRewardGetAll:
                Reload(proxy);
                GetAll(proxy);
                break;
            case Define.Notify.ShopScoreRewardVipUpdate:
                proxy.UpdateVipState(User.isTreasureVip);
                break;
            case Define.Notify.ShopScoreMaxRewardShow:
                SendInstanceCommand<ShowDialogCommand>(Define.UI.ShopScoreMaxVipRewardUIForm);
                break;
        }
    }

    /// <summary>
    /// Reads the ladder again. If another level was reached while the dialog was open, the archive marks its rewards as taken, too.
    /// </summary>
    private static void Reload(ShopScoreRewardDataProxy proxy) => proxy.UpdateShopScoreRewardData(ShopScoreRewardData.GetViewData());

    /// <summary>Gives one reward, which the dialog has shown to the player.</summary>
    private void GetOne(ShopScoreRewardDataProxy proxy, RewardSelectItem item)
    {
        if (item == proxy.ShopScoreReward_Data.Top)
        {
            GetTop(proxy);
            return;
        }

        int level = item.index + 1;
        if (!proxy.ShopScoreReward_Data.CanTake(item) || proxy.GetRewardInfo(level, item.isVip) is not { } reward)
            return;

        Player.GetVipReward(level, item.isVip);
        Bag.Buy(reward.bigGoodType, reward.goodId, reward.count);
        proxy.GetReward(level, item.isVip);
    }

    private void GetTop(ShopScoreRewardDataProxy proxy)
    {
        var ladder = proxy.ShopScoreReward_Data;
        if (!ladder.CanTake(ladder.Top))
            return;

        Player.GetVipReward(ladder.totalLevel, isVip: true);
        Give([.. ladder.TopRewards.Select(reward => new RewardInfo(reward.View, reward.index))]);
        proxy.GetReward(ladder.totalLevel, isVip: true);
    }

    private void GetAll(ShopScoreRewardDataProxy proxy)
    {
        var ladder = proxy.ShopScoreReward_Data;
        var normal = ladder.normalRewardList.Where(reward => ladder.CanTake(reward, isOfCard: false));
        var ofCard = ladder.vipRewardList.Where(reward => ladder.CanTake(reward, isOfCard: true));
        List<RewardInfo> rewards = [.. normal.Concat(ofCard).Select(reward => new RewardInfo(reward.View, reward.index))];
        if (rewards.Count == 0)
            return;

        Player.GetVipAllReward(ladder.isVip);
        Give(rewards);
        proxy.GetAllReward(ladder.isVip);
    }

    /// <summary>Puts rewards into the bag and shows them. Equal goods are added up.</summary>
    private void Give(List<RewardInfo> rewards)
    {
        var goods = new List<RewardViewInfo>();
        foreach (var reward in rewards.Select(reward => reward.rewardViewInfo))
        {
            if (goods.Find(known => (known.type, known.id) == (reward.type, reward.id)) is { } same)
                same.count += reward.count;
            else
                goods.Add(reward);
        }

        goods.ForEach(reward => Bag.Buy(reward.type, reward.id, reward.count));
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), new RewardViewData { list = goods });
    }

    /// <param name="index">The score level that gives the reward.</param>
    public sealed record RewardInfo(RewardViewInfo rewardViewInfo, int index);
}

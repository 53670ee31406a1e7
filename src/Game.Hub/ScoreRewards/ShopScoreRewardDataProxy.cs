namespace Davo3VScene;

/// <summary>Holds the ladder as long as its dialog is open, and sends it to the dialog after each change.</summary>
public sealed class ShopScoreRewardDataProxy : ViewDataProxy<ShopScoreRewardData>
{
    public new const string NAME = nameof(ShopScoreRewardDataProxy);

    public ShopScoreRewardData ShopScoreReward_Data => data;

    public void UpdateShopScoreRewardData(ShopScoreRewardData ladder) => Show(ladder, Define.Notify.ShopScoreRewardShow);

    /// <summary>The first reward of a level on one side.</summary>
    public ShopScoreRewardInfo? GetRewardInfo(int level, bool isVip) => SideOf(isVip).Find(reward => reward.index == level);

    /// <summary>Marks a level's side as taken, with all that it gave.</summary>
    public void GetReward(int level, bool isVip) => Take(SideOf(isVip).Where(reward => reward.index == level));

    /// <summary>Unlocks or locks the side of the treasure card.</summary>
    public void UpdateVipState(bool isVip)
    {
        data.isVip = isVip;
        data.vipRewardList.ForEach(reward => reward.isVip = isVip);
        Refresh();
    }

    /// <param name="isVip">Whether the player holds the treasure card.</param>
    public void GetAllReward(bool isVip) =>
        Take([.. data.normalRewardList, .. data.vipRewardList.Where(reward => isVip || reward.isVip)]);

    private List<ShopScoreRewardInfo> SideOf(bool isVip) => isVip ? data.vipRewardList : data.normalRewardList;

    private void Take(IEnumerable<ShopScoreRewardInfo> rewards)
    {
        foreach (var reward in rewards.Where(reward => reward.IsWaiting))
        {
            reward.hadGot = true;
            reward.isEnableGet = false;
        }

        Refresh();
    }

    private void Refresh()
    {
        data.isShowAllGetButton = ProxyCollection.playerProxy.HadRewardNotget();
        UpdateShopScoreRewardData(data);
    }
}

using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>One reward on the ladder of the shop's score.</summary>
/// <param name="index">Its score level.</param>
/// <param name="isEnableGet">The level is reached and the reward is still there.</param>
/// <param name="isVip">For those of the treasure card: the player has a right to it.</param>
public sealed record ShopScoreRewardInfo(int index, List<BigRewardOutput> goods, bool isEnableGet, bool hadGot, bool isVip);

/// <param name="index">The place in the list, 0 for the first level.</param>
/// <param name="isVip">The side of the treasure card.</param>
public sealed record RewardSelectItem(int index, bool isVip);

public sealed class ShopScoreRewardData
{
    public int shopScoreLevel;
    public long currentScore;
    public int maxScore; // where the next level begins
    public bool isVip;
    public List<ShopScoreRewardInfo> normalRewardList = [];
    public List<ShopScoreRewardInfo> vipRewardList = [];
    public bool isShowAllGetButton;

    public int totalLevel => normalRewardList.Count;

    /// <summary>The last reward of the treasure card, which is several things at once.</summary>
    public RewardSelectItem Top => new(totalLevel - 1, isVip: true);

    public ShopScoreRewardInfo this[RewardSelectItem item] => (item.isVip ? vipRewardList : normalRewardList)[item.index];

    /// <summary>The ladder as the player's archive has it now.</summary>
    public static ShopScoreRewardData Read()
    {
        long score = KVX.Rule.Calculate.GetShopScore();
        var archive = ProxyCollection.playerProxy.Player_DataArchive!;
        var rows = Facade.GetInstance().InstanceProxy<ShopScoreRewardSourceDataProxy>().data!.datas;
        var ladder = new ShopScoreRewardData
        {
            shopScoreLevel = archive.shopScoreLevel,
            currentScore = score,
            maxScore = rows.Find(row => Cell.Number(row.id) == archive.shopScoreLevel)?.score2 ?? rows[0].score1,
            isVip = ProxyCollection.userProxy.isTreasureVip,
            isShowAllGetButton = ProxyCollection.playerProxy.HadRewardNotget(),
        };
        foreach (var row in rows)
        {
            int level = Cell.Number(row.id);
            var state = archive.vipRewardStateArchive.Find(known => known.level == level) ?? new VipRewardStateArchive();
            ladder.normalRewardList.Add(Step(row.rewards1, state.normalHadGot, false));
            ladder.vipRewardList.Add(Step(row.rewards2, state.vipHadGot, ladder.isVip || state.isWhileVip));

            ShopScoreRewardInfo Step(string rewards, bool hadGot, bool isVip) =>
                new(level, [.. rewards.Split('#').Select(BigRewardOutput.Parse)], level <= ladder.shopScoreLevel && !hadGot, hadGot, isVip);
        }
        return ladder;
    }

    public bool CanTake(RewardSelectItem item) => this[item].isEnableGet && (!item.isVip || this[item].isVip);
}

/// <summary>Lives as long as the dialog of the ladder.</summary>
public sealed class ShopScoreRewardDataProxy : ViewDataProxy<ShopScoreRewardData>
{
    public void UpdateShopScoreRewardData(ShopScoreRewardData ladder) => Show(ladder, Define.Notify.ShopScoreRewardShow);
}

using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>One reward of a level or box. Without an id it is an empty cell of a grid.</summary>
public class RewardInfo
{
    public const int Sure = 100;

    public int index;
    public GoodsBigType bigGoodType;
    public string goodId = "";
    public string name = "";
    public int count;
    public int probability; // percent
    public Picture? goodIcon;
    public Picture? qualityIcon;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Puts rewards into the bag.</summary>
    public static void Grant(List<RewardInfo> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.bigGoodType == GoodsBigType.Money)
                Bag.UpdateMoney(reward.goodId, reward.count);
            else if (reward.bigGoodType != GoodsBigType.None)
                Bag.AddCount(reward.bigGoodType, reward.goodId, reward.count);
        }
    }

    public static RewardViewData ViewOf(List<RewardInfo> rewards) => new()
    {
        list = rewards.ConvertAll(reward => new RewardViewInfo
        {
            type = reward.bigGoodType,
            id = reward.goodId,
            imgSprite = reward.goodIcon,
            name = reward.name,
            count = reward.count,
        }),
    };
}

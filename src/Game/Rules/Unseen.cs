using Dialog3D;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// What the player has got but not looked at yet, as while the lucky wheel still turns. It is in the bag already. If the game is closed
/// before it was shown, the next start shows it.
/// </summary>
public static class Unseen
{
    public static List<BigRewardOutput> Goods => ProxyCollection.playerProxy.Player_DataArchive?.unseen ?? [];

    public static void Add(IEnumerable<BigRewardOutput> goods) => Keep([.. Goods, .. goods]);

    /// <summary>
    /// The player has closed the box or the list that showed these. A box may add up prizes of the same kind, but never shows a part of
    /// one: a box with less gold than a prize has shown other gold.
    /// </summary>
    public static void Forget(IEnumerable<RewardViewInfo> shown)
    {
        var seen = shown.GroupBy(reward => (reward.type, reward.id))
            .ToDictionary(same => same.Key, same => same.Sum(reward => reward.count));
        var left = new List<BigRewardOutput>();
        foreach (var goods in Goods)
        {
            var kind = (goods.type, goods.id);
            if (seen.TryGetValue(kind, out long count) && count >= goods.num)
                seen[kind] = count - goods.num;
            else
                left.Add(goods);
        }

        Keep(left);
    }

    /// <summary>The player has closed the card of a newcomer.</summary>
    public static void Forget(GoodsBigType type, string id) => Keep(Goods.FindAll(goods => goods.type != type || goods.id != id));

    private static void Keep(List<BigRewardOutput> goods)
    {
        if (goods.Count != Goods.Count)
            ProxyCollection.playerProxy.UpdateUnseen(goods);
    }
}

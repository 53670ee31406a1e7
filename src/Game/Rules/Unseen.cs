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

    /// <summary>The player has closed the box or the list that shows everything.</summary>
    public static void Forget() => Keep([]);

    /// <summary>The player has closed the card of a newcomer.</summary>
    public static void Forget(GoodsBigType type, string id) => Keep(Goods.FindAll(goods => goods.type != type || goods.id != id));

    private static void Keep(List<BigRewardOutput> goods)
    {
        if (goods.Count != Goods.Count)
            ProxyCollection.playerProxy.UpdateUnseen(goods);
    }
}

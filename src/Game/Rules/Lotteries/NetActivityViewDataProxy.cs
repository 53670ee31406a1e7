using System.Globalization;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The clover ranking as the server sends it.</summary>
public class NetActivityViewDataProxy : BaseProxy
{
    private int reported = -1;

    /// <summary>Asks for the ranking. When it counts other clovers than the player has, they are reported once more.</summary>
    public void GetRank() => ResqusetTool.Instance.NetActivityRankingList((isSuccess, players, _) =>
    {
        int clovers = ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Clover);
        if (!isSuccess || players is not [.., var me] || me.counts == clovers.ToString(CultureInfo.InvariantCulture))
        {
            reported = -1;
        }
        else if (reported != clovers)
        {
            // A server that keeps to its own count is not asked for ever.
            reported = clovers;
            FruitMachineRule.NetSyncCount(clovers);
        }
    });
}

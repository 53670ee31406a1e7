/*
 * Counts the rows of the score table; each grade is one level.
 */
namespace Gloabal;

public partial class ShopScoreRewardSourceDataProxy
{
    [PublicAPI]
    public int GetTotalLevel() => data.datas.Count;
}

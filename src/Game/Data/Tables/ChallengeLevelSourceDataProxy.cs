/*
 * Looks up challenge levels in the rows of Record: a single one by shop level and number through
 * an index, or a whole shop level by a scan.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the challenge levels.</summary>
[PublicAPI]
public class ChallengeLevelSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<ChallengeLevelSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "ChallengeLevelSourceDataProxy";
    public const string PATH = @"ChallengeScene\Config\EliteLevel";

    private readonly RowIndex<(int, int), ChallengeLevelSourceInfo> byLevel = new(row => (row.ShopLevel, row.smallLevel));

    public ChallengeLevelSourceDataProxy() : this(null, null)
    {
    }

    public ChallengeLevelSourceData? ChallengeLevelSource_Data => Record;

    public ChallengeLevelSourceInfo? GetSmallLevelSource(int shopLv, int smallLv) =>
        byLevel.Find(ChallengeLevelSource_Data?.datas, (shopLv, smallLv));

    /// <summary>
    /// Sorted by smallLevel, so the order of the table's rows doesn't matter; without a table the
    /// list is empty.
    /// </summary>
    public List<ChallengeLevelSourceInfo> GeChallengeLevelSourceListByShopLevel(int shopLv) =>
        [.. (ChallengeLevelSource_Data?.datas ?? []).Where(row => row.ShopLevel == shopLv).OrderBy(row => row.smallLevel)];

    /// <summary>
    /// Counts rows, so small levels 1, 2 and 4 give 3, not 4.
    /// </summary>
    public int GetTotalSmallLevel(int shopLv) => ChallengeLevelSource_Data?.datas.Count(row => row.ShopLevel == shopLv) ?? 0;
}

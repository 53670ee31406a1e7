using QVFW;

namespace Gloabal;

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

    public List<ChallengeLevelSourceInfo> GeChallengeLevelSourceListByShopLevel(int shopLv) =>
        [.. (ChallengeLevelSource_Data?.datas ?? []).Where(row => row.ShopLevel == shopLv).OrderBy(row => row.smallLevel)];

    public int GetTotalSmallLevel(int shopLv) => ChallengeLevelSource_Data?.datas.Count(row => row.ShopLevel == shopLv) ?? 0;
}

public class CompetitionLevelScoreSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<CompetitionLevelScoreSourceData>(proxyName, data, @"CompetitionScene\Config\arenascore")
{
    public new const string NAME = "CompetitionLevelScoreSourceDataProxy";

    public CompetitionLevelScoreSourceData? CompetitionLevelScoreSource_Data => Record;

    /// <summary>The first grade that a score doesn't exceed. All competitions from the second on share their grades.</summary>
    public CompetitionLevelScoreSourceInfo? GetScoreLevelInfo(int score, int competition) =>
        CompetitionLevelScoreSource_Data?.datas.Find(row => Cell.Number(row.arenaType) == Math.Min(competition, 2) && row.score >= score);
}

public class StallMatchSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<StallMatchSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "StallMatchSourceDataProxy";
    public const string PATH = @"StallMatchScene\Config\StallMatchSource";

    private readonly RowIndex<int, StallMatchSourceInfo> byLevel = new(row => Cell.Number(row.id));

    public StallMatchSourceData? StallMatchSource_Data => Record;

    public StallMatchSourceInfo? GetStallMatchSourceInfo(int level) => byLevel.Find(StallMatchSource_Data?.datas, level);

    public static int GetRequireLabel(string label) => Cell.Number(label[(label.IndexOf('#') + 1)..]);
}

public class StallMatchRewardSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<StallMatchRewardSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "StallMatchRewardSourceDataProxy";
    public const string PATH = @"StallMatchScene\Config\StallMatchReward";

    private readonly RowIndex<int, StallMatchRewardSourceInfo> byLevel = new(row => Cell.Number(row.id));

    public StallMatchRewardSourceData? StallMatchRewardSource_Data => Record;

    public StallMatchRewardSourceInfo? GetStallMatchRewardSourceInfo(int level)
    {
        int index = byLevel.IndexOf(StallMatchRewardSource_Data?.datas, level);
        if (index < 0)
        {
            return null;
        }
        var row = StallMatchRewardSource_Data!.datas[index];
        row.index = index;
        return row;
    }
}

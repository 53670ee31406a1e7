using QVFW;

namespace Gloabal;

/// <summary>The tables of the competitions and the stall tower, each with the questions that are asked of it.</summary>
[PublicAPI]
public class CompetitionLevelScoreSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<CompetitionLevelScoreSourceData>(proxyName, data, @"CompetitionScene\Config\arenascore")
{
    public new const string NAME = "CompetitionLevelScoreSourceDataProxy";

    public CompetitionLevelScoreSourceData? CompetitionLevelScoreSource_Data => Record;

    /// <summary>The first grade that a score doesn't exceed. All competitions from the second on share their grades.</summary>
    public CompetitionLevelScoreSourceInfo? GetScoreLevelInfo(int score, int competition) =>
        CompetitionLevelScoreSource_Data?.datas.Find(row => Cell.Number(row.arenaType) == Math.Min(competition, 2) && row.score >= score);
}

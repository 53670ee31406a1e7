namespace ShopCompetitionScene;

/// <summary>Typed access to the proxies of the season's scene.</summary>
internal static class SeasonProxies
{
    public static ShopCompetitionDataProxy Season => Need<ShopCompetitionDataProxy>(ShopCompetitionDataProxy.NAME);

    public static ShopChallengeDataProxy LineUp => Need<ShopChallengeDataProxy>(ShopChallengeDataProxy.NAME);

    public static ShopAwardSourceDataProxy ResultAwards => Need<ShopAwardSourceDataProxy>(ShopAwardSourceDataProxy.NAME);

    public static ShopRankSourceDataProxy RankAwards => Need<ShopRankSourceDataProxy>(ShopRankSourceDataProxy.NAME);

    public static ShopCompetitionArchiveProxy Archive => Need<ShopCompetitionArchiveProxy>(ShopCompetitionArchiveProxy.NAME);

    public static ShopCompetitionArchive Saved => Archive.ShopCompetition_Archive!;

    private static T Need<T>(string name) where T : class, IProxy =>
        Facade.GetInstance().RetrieveProxy(name) as T ?? throw new InvalidOperationException(name + " is not registered");
}

using Gloabal;
using LevelScene;

namespace Economy.Sources;

/// <summary>What the best dishes and cats of a player bring for the traits that guests wish for, by the level of the shop.</summary>
internal static class OwnedItems
{
    /// <summary>
    /// Nobody raises all dishes and cats at once: the player of the journey has between a third and all of what a shop has that
    /// keeps all of them well, and less before the shop is at level 10.
    /// </summary>
    private const double ShareAtFirst = .45, Share = .6;
    private const int FirstDays = 8, Settled = 10;

    /// <summary>Training begins later than cooking, and with one or two cats.</summary>
    private const int FirstTraining = 20, WellTrained = 28;

    /// <summary>Players go on raising the dishes of the first shop, which earn more. Those of the second stay young.</summary>
    private const double ColdShare = .14;

    private static readonly Dictionary<int, List<OwnedInfo>> kept = [];

    /// <summary>
    /// For each trait of a wish such as "Zodizi#1,2", what a piece is worth with the best item that has them all. While there is none, that
    /// of the first level that brings one.
    /// </summary>
    public static long[] WorthOf(string wish, int shopLevel)
    {
        var kind = LevelSourceDataProxy.GetRequireType(wish);
        var tags = LevelSourceDataProxy.GetRequireLabels(wish);
        double share = kind switch
        {
            RequireType.Cold => ColdShare,
            RequireType.Cat => Rise(shopLevel, FirstTraining, WellTrained),
            _ => Rise(shopLevel, FirstDays, Settled),
        };

        // What the shop's last level has brought is still to be cooked or trained.
        var best = At(shopLevel - 1).Where(item => item.requireType == kind).MaxBy(item => tags.Min(tag => Brings(item, tag)));
        if (shopLevel < Curves.Top && !tags.TrueForAll(tag => Brings(best!, tag) > 0))
            return WorthOf(wish, shopLevel + 1);

        return [.. tags.Select(tag => Math.Max(1, (long)(share * Brings(best!, tag))))];
    }

    private static double Rise(int shopLevel, int from, int to) =>
        double.Lerp(ShareAtFirst, Share, Math.Clamp((shopLevel - from) / (double)(to - from), 0, 1));

    private static long Brings(OwnedInfo item, int tag) => item.ownedRequireInfoList.Find(trait => trait.label == tag)?.experience ?? 0;

    private static List<OwnedInfo> At(int shopLevel)
    {
        if (kept.TryGetValue(shopLevel, out var known))
            return known;

        using var shop = new KeptShop(shopLevel);
        return kept[shopLevel] = [.. ((RequireType[])[RequireType.Zodizi, RequireType.Food, RequireType.Cold, RequireType.Cat])
            .SelectMany(kind => LevelScene.Rule.GetRequireList(1, kind, [], null))];
    }
}

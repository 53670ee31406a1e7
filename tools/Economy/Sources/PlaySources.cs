using Gloabal;
using LevelScene;
using Rule = LevelScene.Rule;

namespace Economy.Sources;

/// <summary>The match-3 map. A chapter is played while the next one is closed.</summary>
internal static class PlaySources
{
    private static readonly RewardStarType[] starChests = [RewardStarType.Star10, RewardStarType.Star20, RewardStarType.Star30];

    public static IEnumerable<Source> Of(KeptShop shop)
    {
        new StartGame().RegisterProxy();
        var chapters = LevelProxies.Chapters.MapBigLevelSource_Data!.datas.OrderBy(row => row.unlockLevel).ToList();
        if (chapters.FindLast(row => row.unlockLevel <= shop.Level) is not { } chapter)
            yield break;

        int next = chapters.Find(row => row.unlockLevel > shop.Level)?.unlockLevel ?? shop.Level + 1;
        double days = Enumerable.Range(chapter.unlockLevel, next - chapter.unlockLevel).Sum(Habits.DaysOfLevel);
        yield return new Source("map and its chests", Purse.GainFrom(() => Win(chapter), days), NeedsSkill: true);
    }

    private static void Win(MapBigLevelSourceInfo chapter)
    {
        var (map, number) = (chapter.map, chapter.bigLevel);
        foreach (var level in LevelProxies.Levels.GetSmallLevelSourceList(map, number).datas)
        {
            RewardInfo.Grant(Rule.ChangeRewardList(level.rewards));
            RewardInfo.Grant(Rule.GetBoxReward(level.Star3Rewards));
        }

        RewardInfo.Grant(Rule.GetBoxSourceData(map, number));
        foreach (var chest in starChests)
            RewardInfo.Grant(Rule.GetStarRewardSourceData(map, number, chest));
    }
}

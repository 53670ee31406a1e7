using Gloabal;

namespace LevelScene;

/// <summary>
/// Levels that were won with three stars and can be played again. They pay as they did the first time, and count for tasks. The chapter
/// lists don't open them, so they are offered once a city has nothing else to play.
/// </summary>
public static class Replays
{
    /// <summary>Whether all levels of a city that the player can reach have three stars.</summary>
    public static bool IsAllThatIsLeft(int map) => OpenLevels(map) is var levels && levels.Any() && levels.All(HasAllStars);

    /// <summary>The same for all open cities.</summary>
    public static bool IsAllThatIsLeft() =>
        LevelProxies.Maps.MapSource_Data!.datas.Where(row => MapSelectDataProxy.IsOpen(row.map)).All(row => IsAllThatIsLeft(row.map));

    /// <summary>The levels of a city that can be played again, each day in another order.</summary>
    public static List<LevelSourceInfo> ListFor(int map, int day)
    {
        var draw = new Random(day);
        return [.. OpenLevels(map).Where(HasAllStars).Select(level => level.Row).OrderBy(_ => draw.Next())];
    }

    private static bool HasAllStars((LevelSourceInfo Row, int Stars) level) => level.Stars >= StarComponent.Most;

    /// <summary>From the last chapter on, which is the one that most often lacks stars.</summary>
    private static IEnumerable<(LevelSourceInfo Row, int Stars)> OpenLevels(int map)
    {
        long score = KVX.Rule.Calculate.GetShopScore();
        int shopLevel = LevelProxies.Player.shopLevel;
        foreach (var chapter in LevelProxies.Chapters.GetBigLevelSourceList(map).AsEnumerable().Reverse())
        {
            if (chapter.unlockIndex > score || chapter.unlockLevel > shopLevel)
                continue;

            var results = LevelDataArchiveProxy.LoadArchive(map, chapter.bigLevel)?.levelList ?? [];
            foreach (var level in LevelProxies.Levels.GetSmallLevelSourceList(map, chapter.bigLevel).datas)
                yield return (level, results.Find(result => result.smallLevel == level.smallLevel)?.maxStar ?? 0);
        }
    }
}

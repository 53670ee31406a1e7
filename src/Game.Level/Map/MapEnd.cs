using Davo3VScene;
using Gloabal;

namespace LevelScene;

/// <summary>The end of a map: whether the player has come there, who waits, and what lies behind them.</summary>
public static class MapEnd
{
    /// <summary>Whether the last level of a map is won. Also true for those who won it before there was a picture to take.</summary>
    public static bool IsReached(int map) =>
        LevelProxies.MapArchive.GetBigLevelInfo(map, LastChapter(map))?.state == BigLevelState.Unlock;

    /// <summary>Whether everybody still waits for the picture.</summary>
    public static bool IsPictureDue(int map) => IsReached(map) && LevelProxies.MapArchive.GetPictureTimestamp(map).Length == 0;

    public static int LastChapter(int map) => LevelProxies.Chapters.GetTotalBigLevel(map);

    /// <summary>The pictures of those whom the last chapter served.</summary>
    public static IEnumerable<Engine.Picture?> Guests(int map) =>
        LevelProxies.Levels.GetSmallLevelSourceList(map, LastChapter(map)).datas.Select(level => level.gameVisitor).Distinct()
            .Select(guest => Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, guest));

    /// <summary>The ids of the player's cats, the best trained first.</summary>
    public static IEnumerable<string> Cats() =>
        ProxyCollection.bagProxy.data.ownedCat.datas.OrderByDescending(cat => cat.level).Select(cat => cat.id);

    /// <summary>What the player has done on all maps.</summary>
    public static (int Levels, int Stars, int Guests) CountAll()
    {
        var won = from chapter in LevelProxies.Maps.MapSource_Data!.datas.SelectMany(row => LevelProxies.Chapters.GetBigLevelSourceList(row.map))
                  from level in LevelDataArchiveProxy.LoadArchive(chapter.map, chapter.bigLevel)?.levelList ?? []
                  where level.finishState == FinishLevelState.Win
                  select (level.maxStar, LevelProxies.Levels.GetSmallLevelSource(chapter.map, chapter.bigLevel, level.smallLevel).gameVisitor);
        var all = won.ToList();
        return (all.Count, all.Sum(level => level.maxStar), all.Select(level => level.gameVisitor).Distinct().Count());
    }
}

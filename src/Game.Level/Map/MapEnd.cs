using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>The end of a map: whether the player has come there, who waits, and what lies behind them.</summary>
public static class MapEnd
{
    /// <summary>Whether the last level of a map is won. Also true for those who won it before there was a picture to take.</summary>
    public static bool IsReached(int map) =>
        LevelProxies.MapArchive.GetBigLevelInfo(map, LastChapter(map))?.state == BigLevelState.Unlock;

    /// <summary>Whether the ends of all maps are reached.</summary>
    public static bool IsEverythingWon => LevelProxies.Maps.MapSource_Data!.datas.TrueForAll(city => IsReached(city.map));

    /// <summary>Whether everybody still waits for the picture.</summary>
    public static bool IsPictureDue(int map) => IsReached(map) && LevelProxies.MapArchive.GetPictureTimestamp(map).Length == 0;

    public static int LastChapter(int map) => LevelProxies.Chapters.GetTotalBigLevel(map);

    /// <summary>Lets the player's cats cheer, the best trained first.</summary>
    /// <returns>The places that were filled.</returns>
    public static List<SceneObject> ShowCats(IReadOnlyList<SceneObject> places) => Fill(
        places,
        ProxyCollection.bagProxy.data.ownedCat.datas.OrderByDescending(cat => cat.level)
            .Select(cat => World.Current.Pictures.Find($"Cat/Cheering/{cat.id}")));

    /// <summary>Lets those stand there whom the last chapter served.</summary>
    public static List<SceneObject> ShowGuests(IReadOnlyList<SceneObject> places, int map) => Fill(
        places,
        LevelProxies.Levels.GetSmallLevelSourceList(map, LastChapter(map)).datas.Select(level => level.gameVisitor).Distinct()
            .Select(guest => Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, guest)));

    /// <summary>What the player has done on all maps.</summary>
    public static (int Levels, int Stars, int Guests) CountAll()
    {
        int levels = 0;
        int stars = 0;
        var guests = new HashSet<string>();
        var cities = LevelProxies.Maps.MapSource_Data!.datas;
        foreach (var chapter in cities.SelectMany(city => LevelProxies.Chapters.GetBigLevelSourceList(city.map)))
        {
            var results = LevelDataArchiveProxy.LoadArchive(chapter.map, chapter.bigLevel)?.levelList ?? [];
            foreach (var won in results.Where(result => result.finishState == FinishLevelState.Win))
            {
                levels++;
                stars += won.maxStar;
                guests.Add(LevelProxies.Levels.GetSmallLevelSource(chapter.map, chapter.bigLevel, won.smallLevel).gameVisitor);
            }
        }

        return (levels, stars, guests.Count);
    }

    /// <summary>Paints as many places as there are pictures, and hides the others.</summary>
    private static List<SceneObject> Fill(IReadOnlyList<SceneObject> places, IEnumerable<Picture?> pictures)
    {
        foreach (var place in places)
            place.ActiveSelf = false;

        var filled = places.Zip(pictures).ToList();
        foreach (var (place, picture) in filled)
        {
            place.ActiveSelf = true;
            place.Get<Image>()!.Picture = picture;
        }

        return [.. filled.Select(pair => pair.First)];
    }
}

/*
 * Finds the chapters of a map and turns a chapter's number on its map into one counted through all
 * maps. The static count fetches this proxy and the map proxy from the Facade, so both must be
 * registered there for a full result.
 */
using QVFW;

namespace Gloabal;

/// <summary>The table of the maps' chapters.</summary>
public partial class MapBigLevelSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<MapBigLevelSourceData>(proxyName, data, @"LevelScene\Config\MapBigLevel")
{
    public new const string NAME = "MapBigLevelSourceDataProxy";

    /// <summary>
    /// Chapter numbers start again on each map, so the key needs both.
    /// </summary>
    private readonly RowIndex<(int, int), MapBigLevelSourceInfo> byLevel = new(row => (row.map, row.bigLevel));

    public MapBigLevelSourceData? MapBigLevelSource_Data => Record;

    /// <summary>
    /// The highest chapter number, not the count of rows. The appended 0 keeps Max from throwing
    /// for a map without chapters.
    /// </summary>
    public int GetTotalBigLevel(int map) => GetBigLevelSourceList(map).Select(row => row.bigLevel).Append(0).Max();

    public List<MapBigLevelSourceInfo> GetBigLevelSourceList(int map) =>
        [.. MapBigLevelSource_Data?.datas.Where(row => row.map == map) ?? []];

    public MapBigLevelSourceInfo? GetBigLevelInfo(int map, int bigLevel) => byLevel.Find(MapBigLevelSource_Data?.datas, (map, bigLevel));

    /// <summary>A chapter's number, counted on through all maps.</summary>
    public static int GetEditBigLevel(int mapLv, int bigLv)
    {
        var maps = Facade.GetInstance().RetrieveProxy(MapSourceDataProxy.NAME) as MapSourceDataProxy;
        var chapters = Facade.GetInstance().RetrieveProxy(NAME) as MapBigLevelSourceDataProxy;
        int total = maps?.GetTotalMap() ?? 0;
        // With 5 and 6 chapters on the first two maps, chapter 2 of map 3 is 5 + 6 + 2 = 13. The
        // clamp keeps Range from getting a negative count for map 0 or below.
        int inMapsBefore = Enumerable.Range(1, Math.Clamp(mapLv - 1, 0, total)).Sum(map => chapters?.GetTotalBigLevel(map) ?? 0);
        return mapLv >= 1 && mapLv <= total ? inMapsBefore + bigLv : inMapsBefore;
    }
}

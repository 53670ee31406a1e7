using QVFW;

namespace Gloabal;

/// <summary>The level tables read so far, by map. Null for a map without one.</summary>
[Serializable]
public class LevelSourceDataWrapper : BaseData
{
    public Dictionary<int, LevelSourceData?> dataDict = [];
}

/// <summary>The small levels. Each map has a file of its own, read when the map is first asked for.</summary>
public class LevelSourceDataProxy : BaseDataProxy
{
    public new const string NAME = "LevelSourceDataProxy";
    public const string PATH = @"LevelScene\Config\";

    public LevelSourceDataProxy(string? proxyName, object? data) : base(proxyName, data) => Data = new LevelSourceDataWrapper();

    public LevelSourceDataWrapper? LevelSource_Data => Data as LevelSourceDataWrapper;

    public LevelSourceData? LoadMapSource(int map)
    {
        var maps = LevelSource_Data!.dataDict;
        if (!maps.TryGetValue(map, out var levels))
            maps[map] = levels = LoadLevelSource(map);

        return levels;
    }

    public static LevelSourceData? LoadLevelSource(int map) => TableReader.Read<LevelSourceData>($"{PATH}Map{map}LevelSource");

    public int GetTotalSmallLevel(int map, int bigLevel) => LevelsOf(map, bigLevel).Select(row => row.smallLevel).Append(0).Max();

    public int GetTotalSmallLevel(int map) => LoadMapSource(map)?.datas.Count ?? 0;

    public LevelSourceData GetSmallLevelSourceList(int map, int bigLevel) => new() { datas = [.. LevelsOf(map, bigLevel)] };

    /// <summary>An empty row for a level that doesn't exist.</summary>
    public LevelSourceInfo GetSmallLevelSource(int map, int bigLevel, int smallLevel) =>
        LevelsOf(map, bigLevel).FirstOrDefault(row => row.smallLevel == smallLevel) ?? new LevelSourceInfo();

    /// <summary>The numbers of a requirement such as "Zodizi#12,9", in the order of their texts.</summary>
    public static List<int> GetRequireLabels(string label)
    {
        string[] pieces = StringTool.Splite(label, '#');
        return pieces.Length < 2 ? [] : [.. pieces[1].Split(',').Order(StringComparer.Ordinal).Select(Cell.Number)];
    }

    public static RequireType GetRequireType(string label) =>
        EnumHelper.StringParseEnum<RequireType>(StringTool.Splite(label, '#')[0], caseSensitive: false);

    /// <summary>A level's number, counted on through all maps. Boards are named by it.</summary>
    public static int GetEditGameLevel(int mapLv, int bigLv, int smallLv)
    {
        var maps = Facade.GetInstance().RetrieveProxy(MapSourceDataProxy.NAME) as MapSourceDataProxy;
        if (Facade.GetInstance().RetrieveProxy(NAME) is not LevelSourceDataProxy levels)
            return 0;

        int total = maps?.GetTotalMap() ?? 0;
        int inMapsBefore = Enumerable.Range(1, Math.Clamp(mapLv - 1, 0, total)).Sum(levels.GetTotalSmallLevel);
        if (mapLv < 1 || mapLv > total)
            return inMapsBefore;

        int inChaptersBefore = Enumerable.Range(1, Math.Max(0, bigLv - 1)).Sum(chapter => levels.GetTotalSmallLevel(mapLv, chapter));
        return inMapsBefore + inChaptersBefore + smallLv;
    }

    private IEnumerable<LevelSourceInfo> LevelsOf(int map, int bigLevel) =>
        LoadMapSource(map)?.datas.Where(row => row.bigLevel == bigLevel) ?? [];
}

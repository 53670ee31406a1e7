/*
 * Answers questions about the map table and gives out the star reward and box tables of the level
 * scene. Each proxy hands its path to SceneTableProxy and shows the Record it gets from there
 * under a name of its own.
 */
using QVFW;

namespace Gloabal;

/// <summary>The tables of the level map, each with the questions that are asked of it.</summary>
public class MapSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<MapSourceData>(proxyName, data, @"LevelScene\Config\MapSource")
{
    public new const string NAME = "MapSourceDataProxy";

    private readonly RowIndex<int, MapSourceInfo> byMap = new(row => row.map);

    public MapSourceData? MapSource_Data => Record;

    /// <summary>
    /// The count also serves as the highest map number when levels and chapters are numbered
    /// through all maps, so the maps must run from 1 without gaps.
    /// </summary>
    public int GetTotalMap() => MapSource_Data?.datas.Count ?? 0;

    public string GetMapName(int map) => GetMapInfo(map)?.mapName ?? "";

    public MapSourceInfo? GetMapInfo(int map) => byMap.Find(MapSource_Data?.datas, map);
}

public class StarRewardSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<StarRewardSourceData>(proxyName, data, @"LevelScene\Config\StarRewardSource")
{
    public new const string NAME = "StarRewardSourceDataProxy";

    public StarRewardSourceData? StarRewardSource_Data => Record;
}

public class BoxSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<BoxSourceData>(proxyName, data, @"LevelScene\Config\BoxSource")
{
    public new const string NAME = "BoxSourceDataProxy";

    public BoxSourceData? BoxSource_Data => Record;

    /// <summary>
    /// Case doesn't matter in the name.
    /// </summary>
    public static GoodsBigType GetRewardGoodType(string name) => EnumHelper.StringParseEnum<GoodsBigType>(name, caseSensitive: false);
}

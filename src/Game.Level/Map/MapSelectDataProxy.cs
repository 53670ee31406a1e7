/*
 * Keeps the cities on offer and the number of the selected one. ShowMaps rebuilds the list from
 * the table and the progress, then announces it through UpdateSelectMapData, whereas
 * UpdateSelectMap changes just the number and starts the clouds.
 */
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class MapSelectData
{
    public int selectMap = 1;
    public List<MapSelectInfo> mapList = [];
}

/// <summary>The cities on offer, and the selected one.</summary>
public sealed class MapSelectDataProxy() : BaseDataProxy(NAME, new MapSelectData())
{
    public new const string NAME = nameof(MapSelectDataProxy);

    public MapSelectData MapSelect_Data => (MapSelectData)Data!;

    /// <summary>
    /// Needs a row in the table as well as a fulfilled condition, so an unknown number is closed.
    /// </summary>
    public static bool IsOpen(int map) => LevelProxies.Maps.GetMapInfo(map) is { } row && Rule.IsMapOpen(row.map, row.condition);

    /// <summary>Lists all maps of the table. A closed one can't be the selected one, or nothing would be drawn.</summary>
    public void ShowMaps(int selected) => UpdateSelectMapData(new MapSelectData
    {
        selectMap = IsOpen(selected) ? selected : 1,
        mapList =
        [
            .. LevelProxies.Maps.MapSource_Data!.datas.Select(row => new MapSelectInfo
            {
                map = row.map,
                mapName = row.mapName,
                isOpen = IsOpen(row.map),
                isShowRetDot = MapLevelDataArchiveProxy.GetNewBoxWait(row.map).Count > 0,
            }),
        ],
    });

    /// <summary>
    /// Goes through ShowMaps, so a selected map that is no longer open gives way to map 1.
    /// </summary>
    public void Refresh() => ShowMaps(MapSelect_Data.selectMap);

    public void UpdateSelectMapData(MapSelectData data)
    {
        Data = data;
        SendNotification(COMMAND_UpdateSelectMap, data, COMMAND_ShowSelectMap);
    }

    public void UpdateSelectMap(int map)
    {
        // Written into the present data, so a later Refresh starts from this number.
        MapSelect_Data.selectMap = map;
        SendNotification(COMMAND_ShowSelectMapAnimate);
    }
}

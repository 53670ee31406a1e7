/*
 * Keeps the list of cities with the selected one, and carries out a switch between them. ShowMaps
 * builds the list and announces it to the form, whose toggle then sends the number back as a
 * command. SelectMapCommand checks that number, stores it in the archive, the proxy and the
 * selection, and finally asks for the chapters. The proxy must be registered before the command
 * runs.
 */
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class MapSelectInfo
{
    public int map;
    public string mapName = "";
    public bool isOpen;
    public bool isShowRetDot; // a star box waits
}

public class MapSelectData
{
    /// <summary>
    /// Map 1 is also what ShowMaps falls back to when the wanted map is closed.
    /// </summary>
    public int selectMap = 1;
    public List<MapSelectInfo> mapList = [];
}

/// <summary>The cities on offer, and the selected one.</summary>
public sealed class MapSelectDataProxy() : BaseDataProxy(NAME, new MapSelectData())
{
    public new const string NAME = nameof(MapSelectDataProxy);

    public MapSelectData MapSelect_Data => (MapSelectData)Data!;

    /// <summary>
    /// A number that isn't in the table counts as closed.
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
    /// Builds the entries anew, so that open maps and red dots follow the player's progress while
    /// the selection stays.
    /// </summary>
    public void Refresh() => ShowMaps(MapSelect_Data.selectMap);

    public void UpdateSelectMapData(MapSelectData data)
    {
        Data = data;
        SendNotification(COMMAND_UpdateSelectMap, data, COMMAND_ShowSelectMap);
    }

    /// <summary>
    /// Changes only the number and starts the clouds; the list isn't sent again here.
    /// </summary>
    public void UpdateSelectMap(int map)
    {
        MapSelect_Data.selectMap = map;
        SendNotification(COMMAND_ShowSelectMapAnimate);
    }
}

/// <summary>Switches to the map in the body, or stays on the present one when that is closed.</summary>
public sealed class SelectMapCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        int map = (int)notification.Body!;
        LogInfo($"SelectMapCommand map {map}");
        var maps = LevelProxies.Need<MapSelectDataProxy>();
        if (MapSelectDataProxy.IsOpen(map))
        {
            // Opened before UpdateSelectMap is called below, because the mediator of this form is
            // what hears the notification that starts the clouds.
            Forms.ShowUIForms(ProConst.UIForm.SelectMapAnimate_FROMS);
        }
        else
        {
            ShowTip("您在该城市的分店尚未开业", LineEnum.SingleLine, 2);
            // The steps below run all the same, with the present map. If map 3 is closed while map
            // 1 is selected, map 1 is stored and drawn again.
            map = maps.MapSelect_Data.selectMap;
        }
        LevelProxies.MapArchive.UpdateLastPlayMap(map);
        maps.UpdateSelectMap(map);
        LevelProxies.Selection.UpdateSelectMapLv(map);
        SendCommand(COMMAND_ShowLevelMain, map);
    }
}

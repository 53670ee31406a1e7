/*
 * Checks the wanted map, then brings tune, archive, proxy and selection to the same number before
 * it asks for the chapters.
 */
using Gloabal;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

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
            // Must precede UpdateSelectMap, whose notification is heard by this form's mediator.
            Forms.ShowUIForms(ProConst.UIForm.SelectMapAnimate_FROMS);
        }
        else
        {
            ShowTip("您在该城市的分店尚未开业", seconds: 2);
            // From here on the present map is treated as the wanted one, so it is stored and drawn
            // again.
            map = maps.MapSelect_Data.selectMap;
        }

        CityTune.Choose(map);
        LevelProxies.MapArchive.UpdateLastPlayMap(map);
        maps.UpdateSelectMap(map);
        LevelProxies.Selection.UpdateSelectMapLv(map);
        SendCommand(COMMAND_ShowLevelMain, map);
    }
}

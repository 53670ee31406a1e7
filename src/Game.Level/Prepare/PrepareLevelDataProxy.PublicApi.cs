/*
 * Stores the play count in the level's finish info and announces it. At exactly the maximum, a
 * second notification names the selected level in the order big, small, map.
 */
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public sealed partial class PrepareLevelDataProxy
{
    [PublicAPI]
    public void UpdatePlayTimes(int times)
    {
        Level.finishLevelInfo.playTimes = times;
        SendNotification(COMMAND_PrepareLevel, Data, COMMAND_UpdatePlayTimes);

        if (times == Level.maxPlayTimes)
        {
            var selected = LevelProxies.Selected;
            SendNotification("UpgradeMaterial_RefreshLevel", $"{selected.bigLv}-{selected.smallLv}-{selected.mapLv}");
        }
    }
}

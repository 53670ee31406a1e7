using Dialog3D;
using KVX.Rule;
using LevelScene;
using QVFW;
using static StallMatchScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Takes the rewards of all floors that wait, and shows them together.</summary>
public sealed class TakeStallRewardsCommand : LevelCommand
{
    private static StallMatchRewardDataProxy Proxy => LevelProxies.Need<StallMatchRewardDataProxy>();

    protected override void Run(INotification notification)
    {
        var floors = Proxy.StallMatchReward_Data!;
        var waiting = floors.Waiting;
        if (waiting.Count == 0)
            return;

        List<BigRewardOutput> taken = [];
        foreach (var reward in waiting)
        {
            var goods = new BigRewardOutput { type = reward.bigGoodType, id = reward.goodId, num = reward.count };

            // Gift boxes are opened as they come, so the player is shown what was in them.
            taken.AddRange(Gift.Unpack(goods));
            StallMatchDataArchiveProxy.Instance.GetReward(reward.level);
            BigRewardCommand.GetReward(goods);
            reward.hadGot = true;
        }

        SendDisposableCommand<GetRewardDialogCommand>(RewardViews.Sum(taken));
        Proxy.UpdateStallMatchRewardData(floors);
        SendCommand(COMMAND_ShowStallMatchMain, null, COMMAND_UpdateMainReward);
    }
}

/*
 * Holds the reward list on show and announces it as COMMAND_StallReward, which makes the mediator
 * redraw the form.
 */
using QVFW;
using static StallMatchScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>The rewards for the floors that the player has reached in the tower.</summary>
public sealed class StallMatchRewardDataProxy() : BaseDataProxy(NAME, new StallMatchRewardData())
{
    public new const string NAME = nameof(StallMatchRewardDataProxy);

    public StallMatchRewardData? StallMatchReward_Data => Data as StallMatchRewardData;

    public void UpdateStallMatchRewardData(StallMatchRewardData data)
    {
        Data = data;
        SendNotification(COMMAND_StallReward, data, COMMAND_ShowStallReward);
    }

    /// <summary>
    /// Searches by floor, not by row, and gives null if no reward belongs to that floor.
    /// </summary>
    public StallMatchRewardDataInfo? GetStallMatchRewardDataInfo(int level) =>
        StallMatchReward_Data!.stallMatchRewardDataInfos.Find(reward => reward.level == level);

    /// <summary>
    /// Changes the entry in place and sends the same list again. A floor without a reward marks
    /// nothing, but the list is still announced.
    /// </summary>
    public void GetReward(int level)
    {
        GetStallMatchRewardDataInfo(level)?.hadGot = true;
        UpdateStallMatchRewardData(StallMatchReward_Data!);
    }
}

/*
 * Stands between the reward form and the command that pays. COMMAND_StallReward serves both
 * directions: with a list it redraws the form, and with a row number it asks for that row's
 * reward.
 */
using LevelScene;
using QVFW;
using static StallMatchScene.ProConst.Notify;
using static StallMatchScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Passes the tap on a floor's reward on to the command that pays it.</summary>
public sealed class StallMatchRewardUIFormMediator(StallMatchRewardUIForm form) : LevelMediator<StallMatchRewardUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchRewardUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_StallReward] = note =>
        {
            // Requests to take a reward use the same name with an int as body, so type and body
            // are both tested and such a request draws nothing.
            if (note is { Type: COMMAND_ShowStallReward, Body: StallMatchRewardData data })
                Form.ShowView(data);
        },
    };

    public override void OnRegister() => Form.GetRewardAction = row =>
    {
        QVFW.Log.ShowDebugLog($"get reward {row}", DebugLevel.Info, GetType());
        SendCommand(COMMAND_StallReward, row, COMMAND_GetStallReward);
    };

    public override void OnRemove() => Form.GetRewardAction = null;
}

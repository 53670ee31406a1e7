/*
 * Passes notifications on to the form. For COMMAND_PrepareLevel, the note's type chooses between a
 * full redraw, the best result and the buttons. A VipUpdate sends COMMAND_BuyPlayCard first and
 * then refills the rewards. While registered, it also provides the action behind the form's power
 * button.
 */
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The page before a level: its goals, its rewards and its price in power.</summary>
public sealed partial class PrepareLevelUIFormMediator(PrepareLevelUIForm form) : LevelMediator<PrepareLevelUIForm>(NAME, form)
{
    public new const string NAME = nameof(PrepareLevelUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_PrepareLevel] = note => Show((PrepareLevelData)note.Body!, note.Type),
        [COMMAND_UpdatePower] = Form.FollowPower,
        ["VipUpdate"] = _ =>
        {
            SendCommand(COMMAND_BuyPlayCard);
            Form.RefreshRewards();
        },
    };

    public override void OnRegister() => Form.BuyPowerAction = BuyPowerCommand.Open;

    public override void OnRemove() => Form.BuyPowerAction = null;

    /// <summary>
    /// Types other than these three change nothing on the page.
    /// </summary>
    private void Show(PrepareLevelData data, string? change)
    {
        if (change == COMMAND_InitPrepareLevel)
            Form.ShowView(data);
        if (change == COMMAND_UpdateScore)
            Form.ShowBest(data.finishLevelInfo);
        if (change == COMMAND_UpdatePrepareButtons)
            Form.ShowButtons(data);
    }
}

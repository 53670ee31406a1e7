using LevelScene;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>Ends a duel. A player who has won moves into the rival's stall.</summary>
public sealed class StallMatchFinishUIFormMediator(StallMatchFinishUIForm form) : LevelMediator<StallMatchFinishUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchFinishUIFormMediator);

    /// <summary>Kept here, because the button closes the form, and its proxy with it, before it acts.</summary>
    private StallMatchFinishData shown = new();

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_FinishLevel] = note => Form.ShowView(shown = (StallMatchFinishData)note.Body!) };

    public override void OnRegister() => Form.FinishOKButtonAction = FinishOKButtonActionHandle;

    public override void OnRemove() => Form.FinishOKButtonAction = null;

    public void FinishOKButtonActionHandle()
    {
        if (shown.finishLevelState != FinishLevelState.Win)
            return;

        // The rival moves out with what the player has left them.
        shown.playerInfo.income -= shown.gold;
        SendCommand(ProConst.Notify.COMMAND_ShowStallMatchMain, shown.playerInfo, ProConst.NotifyType.COMMAND_UpdateMain);
    }
}

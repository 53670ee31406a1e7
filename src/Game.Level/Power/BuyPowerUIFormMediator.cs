using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Passes the player's choice on to the command that buys power.</summary>
public sealed class BuyPowerUIFormMediator(BuyPowerUIForm form) : LevelMediator<BuyPowerUIForm>(NAME, form)
{
    public new const string NAME = nameof(BuyPowerUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.COMMAND_BuyPower] = note => Form.ShowView((BuyPowerData)note.Body!),
        [ProConst.Notify.COMMAND_UpdatePower] = ShowPower,
    };

    public override void OnRegister()
    {
        Form.AdButtonAction = () => SendCommand(ProConst.Notify.COMMAND_BuyPower, null, COMMAND_ADBuyPower);
        Form.BuyButtonAction = () => SendCommand(ProConst.Notify.COMMAND_BuyPower, null, COMMAND_StarBuyPower);
    }

    public override void OnRemove()
    {
        Form.AdButtonAction = Form.BuyButtonAction = null;
    }

    /// <summary>A purchase is left to the counting text.</summary>
    private void ShowPower(INotification note)
    {
        if (note.Type == COMMAND_UpdatePowerCount)
            Form.UpdatePowerCount((int)note.Body!);
        if (note.Type == COMMAND_UpdatePowerTime)
            Form.UpdatePowerTime((int)note.Body!);
    }
}

namespace PurchaseScene;

public sealed partial class Purchase4GuideCommand
{
    [PublicAPI]
    public void SwitchDavo3V4Guide() => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
}

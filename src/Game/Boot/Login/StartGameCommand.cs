using QVFW;

namespace LoginScene;

public sealed class StartGameCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        UIManager.GetInstance().InitUIManager("LoginScene");
        SendCommand(ProConst.Notify.COMMAND_ShowLogin);
    }
}

using Dialog3D;
using QVFW;

namespace Gloabal;

public sealed class GlobalLittleGameOpenCommand : LoggedCommand
{
    public const string Show_GlbLittleGameMessage = "Show_GlbLittleGameMessage";

    protected override string LogLine => "GlobalLittleGameCommand";

    protected override void Run(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(GlobalLittleGameUIForm.FormName, notification.Body);
}

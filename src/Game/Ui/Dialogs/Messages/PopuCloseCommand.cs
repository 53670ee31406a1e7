using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>Ends the message that is shown. One that waits for it comes next.</summary>
public sealed class PopuCloseCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var form = UIManager.GetInstance().GetForm(nameof(PopuMessageUIForm));
        if (form is PopuMessageUIForm { Waiting.Count: > 0, mediator: PopuMessageUIFormMediator shown })
            shown.Close();
        else
            SendInstanceCommand<CloseDialogCommand>(nameof(PopuMessageUIForm));
    }
}

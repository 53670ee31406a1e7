using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Opens the dialog that the message's type names; the body goes to its mediator.</summary>
public sealed class ShowDialogCommand : BaseCommand
{
    private static readonly string[] onE_LAYER_DIALOG = [Define.UIName.Waiting, "GetRewardUIForm"];

    public override void Execute(INotification notification)
    {
        string name = notification.Type ?? "";
        QVFW.Log.ShowDebugLog("ShowDialogCommand:" + name, DebugLevel.Info, GetType());
        var forms = UIManager.GetInstance();
        if (onE_LAYER_DIALOG.Contains(name) && forms.GetForm(name) is { } open)
        {
            WaitFor(open, notification.Body as RewardViewData);
            return;
        }

        var shown = forms.ShowUI(name);
        if (shown is not UIContext form)
        {
            QVFW.Log.ShowDebugLog($"Dialog prefab [{name}] does not exist.", DebugLevel.Error, GetType());
            if (shown == null)
                NotOpenYet.Tell();

            return;
        }

        if (form.uiDefineName != null && form is BaseDialog0 dialog)
        {
            // It stands before the others now.
            if (dialog.mediator is { } window)
                WinTool.Raise(window);

            dialog.OnReopened(notification.Body);
        }
        else
        {
            form.initData = notification.Body;
            form.uiDefineName = name;
        }
    }

    /// <summary>
    /// Rewards that come while others are shown aren't shown themselves. Whoever waits for their end is called at the end of the others.
    /// </summary>
    private static void WaitFor(BaseUIForm open, RewardViewData? dropped)
    {
        if (open is UIContext { initData: RewardViewData shown } && shown != dropped)
            shown.CloseCallBack += dropped?.CloseCallBack;
    }
}

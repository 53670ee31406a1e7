using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Closes the dialog that the message's type names. A number in the body is a delay in seconds.</summary>
public sealed class CloseDialogCommand : BaseCommand
{
    private static UIManager Forms => UIManager.GetInstance();

    public override void Execute(INotification notification)
    {
        string name = notification.Type ?? "";
        QVFW.Log.ShowDebugLog("CloseDialogCommand:" + name, DebugLevel.Info, GetType());

        if (notification.Body is float delay)
            VantorFunction.WaitThread(delay, () => Close(name));
        else
            Close(name);
    }

    /// <summary>Closes all dialogs, to lead the player to something that they would cover.</summary>
    public static void CloseAll()
    {
        var forms = Forms;
        var open = forms.GetAllForms();
        forms.DestroyAllDialog();

        foreach (string name in open.Where(name => !forms.HasUI(name)))
            Broadcast.Send(DialogBroadcast.DialogClosed, name);
    }

    private static void Close(string name)
    {
        Forms.CloseUI(name, isDestroy: true);
        Broadcast.Send(DialogBroadcast.DialogClosed, name);
    }
}

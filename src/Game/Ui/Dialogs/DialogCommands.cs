using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Broadcasts about dialogs.</summary>
public static class DialogBroadcast
{
    /// <summary>With true or false.</summary>
    public const int ShowSceneCamera = 6;

    /// <summary>With a <see cref="RedirectInfo"/>: leads the player to another feature.</summary>
    public const int Redirect = 7;

    /// <summary>With the name that the dialog was opened by.</summary>
    public const int DialogClosed = 10;

    /// <summary>With the <see cref="BuyGoodsInput"/> of what a shop has just sold.</summary>
    public const int GoodsBought = 11;

    /// <summary>An hour has begun on the player's clock, and perhaps a day. It is sent again with the server's news.</summary>
    public const int HourBegan = 14;

    /// <summary>
    /// Whether a broadcast tells that the player may own more than before: another dialog has closed, or a payment has brought its goods.
    /// What a dialog below shows of money and goods follows then.
    /// </summary>
    public static bool MayBringGoods(int what) => what is DialogClosed or KVX.Rule.Pay.Delivered;
}

/// <summary>Opens the dialog that the message's type names; the body goes to its mediator.</summary>
public sealed class ShowDialogCommand : BaseCommand
{
    private static readonly string[] ONE_LAYER_DIALOG = [Define.UIName.Waiting, "GetRewardUIForm"];

    public override void Execute(INotification notification)
    {
        string name = notification.Type ?? "";
        QVFW.Log.ShowDebugLog("ShowDialogCommand:" + name, DebugLevel.Info, GetType());
        var forms = UIManager.GetInstance();
        if (ONE_LAYER_DIALOG.Contains(name) && forms.GetForm(name) is { } open)
        {
            WaitFor(open, notification.Body as RewardViewData);
            return;
        }
        var shown = forms.ShowUI(name);
        if (shown is not UIContext form)
        {
            QVFW.Log.ShowDebugLog($"Dialog prefab [{name}] does not exist.", DebugLevel.Error, GetType());
            if (shown == null) NotOpenYet.Tell();
            return;
        }
        if (form.uiDefineName != null && form is BaseDialog0 dialog)
        {
            // It stands before the others now.
            if (dialog.mediator is { } window) WinTool.Raise(window);
            dialog.OnReopened(notification.Body);
        }
        else
        {
            form.initData = notification.Body;
            form.uiDefineName = name;
        }
    }

    /// <summary>Whoever waits for the end of rewards that aren't shown hears the end of those that are.</summary>
    private static void WaitFor(BaseUIForm open, RewardViewData? dropped)
    {
        if (open is UIContext { initData: RewardViewData shown } && shown != dropped)
        {
            shown.CloseCallBack += dropped?.CloseCallBack;
        }
    }
}

/// <summary>Closes the dialog that the message's type names. A number in the body is a delay in seconds.</summary>
public sealed class CloseDialogCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        string name = notification.Type ?? "";
        QVFW.Log.ShowDebugLog("CloseDialogCommand:" + name, DebugLevel.Info, GetType());
        if (notification.Body is float delay)
        {
            VantorFunction.WaitThread(delay, () => Close(name));
        }
        else
        {
            Close(name);
        }
    }

    /// <summary>Closes all dialogs, to lead the player to something that they would cover.</summary>
    public static void CloseAll()
    {
        var forms = UIManager.GetInstance();
        var open = forms.GetAllForms();
        forms.DestroyAllDialog();
        foreach (string name in open.Where(name => !forms.HasUI(name)))
        {
            Broadcast.Send(DialogBroadcast.DialogClosed, name);
        }
    }

    private static void Close(string name)
    {
        UIManager.GetInstance().CloseUI(name, isDestroy: true);
        Broadcast.Send(DialogBroadcast.DialogClosed, name);
    }
}

/// <summary>Up to three values in one message.</summary>
public sealed class CommandValue(object? obj1, object? obj2 = null, object? obj3 = null)
{
    public object? obj1 = obj1;
    public object? obj2 = obj2;
    public object? obj3 = obj3;
}

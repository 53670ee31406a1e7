using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Lets the player choose which of the two owners to be.</summary>
public sealed class SelectMasterUI : BaseDialog<SelectMasterUIMediator>
{
    public Button leftBtn { get; set; } = null!;

    public Button rightBtn { get; set; } = null!;

    public SceneObject leftBg { get; set; } = null!;

    public SceneObject rightBg { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;
}

public sealed class SelectMasterUIMediator : BaseDialogMediator<SelectMasterUI>
{
    private const int Female = 0;
    private const int Male = 1;

    public int sex { get; private set; } = -1;

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.leftBtn, () => Mark(Male));
        view.AddClickEvent(view.rightBtn, () => Mark(Female));
        view.AddClickEvent(view.btn_ok, Confirm);
    }

    private void Mark(int chosen)
    {
        sex = chosen;
        (view.leftBg.ActiveSelf, view.rightBg.ActiveSelf, view.btn_ok.Interactive) = (sex == Male, sex == Female, true);
    }

    private void Confirm()
    {
        if (sex < 0) return;
        if (!SysConfig.NetOn)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
            return;
        }
        ResqusetTool.Instance.RequestUserInfo((isSuccess, error) =>
        {
            if (isSuccess)
            {
                SendInstanceCommand<SelectMasterCommand>($"{sex}");
                Dismiss();
            }
            else if (error == NetErrorCode.Unsteady)
            {
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
            }
        }, showWaitDlg: true);
    }
}

/// <summary>Stores the sex that is the message's type, and the head that goes with it.</summary>
public sealed class SelectMasterCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(SelectMasterCommand), DebugLevel.Info, GetType());
        var user = ProxyCollection.userProxy;
        user.data!.sex = Cell.Number(notification.Type);
        user.data.headUrl = $"0,{user.data.sex}";
        user.Save();
    }
}

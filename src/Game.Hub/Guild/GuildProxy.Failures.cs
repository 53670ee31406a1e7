using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>The guild's tips and message boxes, and what is shown after a failed request.</summary>
public partial class GuildProxy
{
    /// <summary>
    /// Sends a request of <see cref="HttpManager"/>, and always calls either <paramref name="success"/> or
    /// <paramref name="failure"/>. The latter also when the network is off, and when the answer holds no record.
    /// </summary>
    public static void Ask<T>(
        Action<object?, HttpManager.CallSuccess<T>?, HttpManager.CallNetDetailError?> request, object record,
        Action<T> success, Action<NetErrorCode> failure) where T : class
    {
        if (!ResqusetTool.CanAsk)
        {
            failure(NetErrorCode.Unsteady);
            return;
        }

        request(record, reply =>
        {
            if (reply != null)
                success(reply);
            else
                failure(NetErrorCode.ServerInernal);
        }, error => failure(error));
    }

    /// <param name="msg">The text, which may contain players' names. Tags in it are shown as plain text.</param>
    public static void ShowToast(string msg) => ShowTipCommand.Show(ServerTexts.WithoutTags(msg));

    public static void ShowMessage(string msg) => PopuInitDataCommand.Show(msg);

    /// <summary>Asks the player to confirm something that can't be undone.</summary>
    public static void Ask(string question, Action yes) => PopuInitDataCommand.Show(new PopuMessageViewData
    {
        msg = question,
        showMode = PopupMsgMode.LeftRightButton,
        leftTxt = "确定",
        rightTxt = "取消",
        enableLeftClose = true,
        enableRightClose = true,
        leftNotify = yes,
        Loss = LossButton.Left,
    });

    public static void ShowNetErrTip(NetErrorCode err)
    {
        if (err == NetErrorCode.Unsteady)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
        else
            LogFailure(err);
    }

    /// <param name="uiname">The form that the message's button closes; the guild's chat when it is empty.</param>
    public static void ShowNetErrDialog(NetErrorCode err, string uiname)
    {
        if (err != NetErrorCode.Unsteady)
        {
            TellFailure(err);
            return;
        }

        ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Failure, () =>
        {
            if (uiname.Length > 0)
                CloseForm(uiname);
            else
                Facade.GetInstance().SendNotification(Define.Notify.Guild_ChatRoomClose);
        });
    }

    /// <summary>Tells the player that a request which they have started has failed.</summary>
    private static void TellFailure(NetErrorCode err) => ResqusetTool.TellFailure(err, "公会那边没有回应，请稍后再试");

    private static void LogFailure(NetErrorCode err) => Engine.Log.Error("服务器内部错误" + err);

    private static void CloseForm(string name)
    {
        if (Forms.HasUI(name))
            Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(name);
    }

    private void TellLoadFailure(NetErrorCode err)
    {
        // While the network is switched off, the screens say so themselves.
        if (!SysConfig.NetOn)
            return;

        SendNotification(LoadFailed);
        ShowNetErrTip(err);
    }
}

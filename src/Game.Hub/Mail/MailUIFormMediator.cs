using Dialog3D;
using Engine;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The mailbox.</summary>
public sealed class MailUIFormMediator : BaseDialogMediator<MailUIForm>
{
    private readonly MailScrollAdapter rows = new();
    private MailViewData viewData = new();

    private MailUIForm.ViewHoder Parts => view.viewHolder;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Mail_InitData] = typeof(MailInitCommand),
        [Define.Notify.Mail_Total_Delete] = typeof(MailTotalDeleteCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Mail_InitData] = told => Show((MailViewData)told.Body!),
        [Define.Notify.Mail_GetReward] = MarkRead,
        [Define.Notify.Mail_Read] = MarkRead,
        [Define.Notify.Mail_Delete] = _ => SendCommand(Define.Notify.Mail_InitData),
        [Define.Notify.Mail_Total_Delete] = _ => SendCommand(Define.Notify.Mail_InitData),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddListAdapter(Parts.ScrollView, rows);
        view.AddClickEvent(Parts.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(Parts.deleteAllButton,
            () => SendCommand(Define.Notify.Mail_Total_Delete, viewData), SoundAudio3DEnum.Mail_Delete);
        ShowHint(ServerTexts.Waiting);
        ResqusetTool.Instance.ApplyEmails(Fetched, showWaitDlg: true);
    }

    /// <summary>
    /// Shows mails that arrive meanwhile: the hub looks for some each minute. While a row is being pressed it must not become another mail.
    /// </summary>
    public override void OnBroadcast(int what, object? obj)
    {
        bool mayHaveCome = what == RedDot.Refresh && obj is RedDot.DesktopPlace.Email;
        if (mayHaveCome && !view.World.Input.IsDown)
            SendCommand(Define.Notify.Mail_InitData);
    }

    public override void Dismiss()
    {
        base.Dismiss();
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Email);
    }

    private void Fetched(bool isSuccess, NetErrorCode error)
    {
        if (view.Alive() == null)
            return;

        if (isSuccess)
        {
            SendCommand(Define.Notify.Mail_InitData);
            return;
        }

        ShowHint(ServerTexts.Failed);
        if (error == NetErrorCode.Unsteady)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Failure, Dismiss);
    }

    private void Show(MailViewData mails)
    {
        viewData = mails;
        var list = Parts.ScrollView.Get<ListView>()!;
        bool isPushedDown = list.Scrolled != default && list.Count != mails.list.Count;
        var below = list.Range - list.Scrolled;
        rows.dataList = mails.list;
        rows.NotifyDataChanged();

        // New mails come in above the ones that the player reads.
        if (isPushedDown)
            list.Scrolled = list.Range - below;

        ShowHint("信箱空空的，邮差还在路上");
        Parts.EmptyTip.ActiveSelf = mails.list.Count == 0;
        Parts.deleteAllButton.Interactive = true;
    }

    private void ShowHint(string hint) => Parts.EmptyTip.Need<Text>("Text").Text = hint;

    private void MarkRead(INotification told)
    {
        if (rows.SetIsRead(((MailDetailViewData)told.Body!).id) is >= 0 and var position)
            rows.NotifyDataChanged(position);
    }
}

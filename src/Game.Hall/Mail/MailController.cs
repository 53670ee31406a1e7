using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>The hall's mailbox. Letters can be read and thrown away; some contain a gift.</summary>
public sealed class MailController : Zodizi.BaseDialog
{
    private List<EmailMessage> mails = [];

    private static ResourceManager Records => ResourceManager.Instance;

    public ListView mailContent { get; set; } = null!;

    internal static SystemMessage Record => Records.SystemMessage!;

    protected override void OnDialogAwake() => AddClick_Close("btn_close");

    protected override void OnDialogStart()
    {
        ClientDefineFunction.DeleteExpireEmails(Record, autosave: false);
        DeliverDueEmails();
        Record.emailReddot.Clear();
        ClientDefineFunction.Save(Record);
        AddMailList();

        // Letters from the server are put into the hub's mailbox.
        ResqusetTool.Instance.ApplyEmails(null, showWaitDlg: false);
    }

    /// <summary>Delivers the letters that are due by the player's day, each once, and shows the mailbox's red dot.</summary>
    public static void DeliverDueEmails()
    {
        var records = Records;

        // A letter whose time is over was removed from the record. Delivered again, it would pay again.
        var due = records.LoadCommonEditorData<EmailMessage>(FileConstant.EmailEditor).datas.FindAll(mail =>
            mail.beginDay <= records.PlayerData!.day_progress && !ClientDefineFunction.IsEmailOver(mail)
                && Util.GetListDataById(mail.id, Record.emails) == null);
        if (due.Count == 0)
            return;

        foreach (var mail in due)
        {
            mail.timestamp = KVX.Rule.Time.currentStamp;
            Record.emails.Add(mail);
            Record.emailReddot.Add(mail.id);
        }

        ClientDefineFunction.Save(Record);
    }

    private void AddMailList()
    {
        mailContent.Show(0, row => AddMailItem(row.Get<MailItemController>()!, mails[row.Index].id));
        Refresh();
    }

    private void AddMailItem(MailItemController row, string pMailId)
    {
        row.InitData(pMailId);
        row.SetCallRefresh(() => this.Alive()?.Refresh());
    }

    private void Refresh()
    {
        mails = Record.emails.FindAll(mail => mail.IsNewEmail());
        mailContent.Refresh(mails.Count);
        ShowFullImage();
    }

    /// <summary>Shows a picture when there are no letters.</summary>
    private void ShowFullImage() => Object.Need("Image").ActiveSelf = mails.Count == 0;
}

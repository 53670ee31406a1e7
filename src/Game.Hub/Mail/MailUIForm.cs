using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The player's mails, the newest first.</summary>
public sealed class MailUIForm : BaseDialog<MailUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHoder
    {
        public Button closeButton { get; set; } = null!;

        public Button deleteAllButton { get; set; } = null!;

        public SceneObject ScrollView { get; set; } = null!;

        public SceneObject EmptyTip { get; set; } = null!;
    }
}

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
        if (mayHaveCome && !view.World.Input.IsDown) SendCommand(Define.Notify.Mail_InitData);
    }

    public override void Dismiss()
    {
        base.Dismiss();
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Email);
    }

    private void Fetched(bool isSuccess, NetErrorCode error)
    {
        if (view.Alive() == null) return;
        if (isSuccess)
        {
            SendCommand(Define.Notify.Mail_InitData);
            return;
        }
        ShowHint(ServerTexts.Failed);
        if (error == NetErrorCode.Unsteady) ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Failure, Dismiss);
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
        if (isPushedDown) list.Scrolled = list.Range - below;
        ShowHint("信箱空空的，邮差还在路上");
        Parts.EmptyTip.ActiveSelf = mails.list.Count == 0;
        Parts.deleteAllButton.Interactive = true;
    }

    private void ShowHint(string hint) => Parts.EmptyTip.Need<Text>("Text").Text = hint;

    private void MarkRead(INotification told)
    {
        if (rows.SetIsRead(((MailDetailViewData)told.Body!).id) is >= 0 and var position) rows.NotifyDataChanged(position);
    }
}

public sealed class MailScrollAdapter : Adapter<MailDetailViewData>
{
    public static string AgeText(long seconds) => TimeSpan.FromSeconds(Math.Clamp(seconds, 0, int.MaxValue)) switch
    {
        { Days: > 0 } age => $"{age.Days}天前",
        { Hours: > 0 } age => $"{age.Hours}小时前",
        var age => $"{age.Minutes}分钟前",
    };

    /// <summary>The row of a mail; -1 for one that isn't listed.</summary>
    public int GetIndex(string id) => dataList?.FindIndex(mail => mail.id == id) ?? -1;

    /// <inheritdoc cref="GetIndex"/>
    public int SetIsRead(string id)
    {
        int position = GetIndex(id);
        if (position >= 0) dataList![position].isRead = true;
        return position;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var mail = dataList![position];
        var row = itemView.Holder<ViewHolder>();
        row.unread.ActiveSelf = !mail.isRead;
        row.read.ActiveSelf = mail.isRead;
        row.title.Text = ServerTexts.OneLine(mail.title, 14);
        row.line.Text = ServerTexts.OneLine(mail.description, 20);
        row.time.Text = mail.time.Length > 0 ? AgeText(Time.current - Cell.Long(mail.time)) : "";
        row.box.ActiveSelf = mail.type == EmailType.Reward;
        row.box.Need("taken").ActiveSelf = mail.isRead;
        SelfFunction.AddClickListener(row.touchArea, () => Open(mail), SoundAudio3DEnum.Mail_Open);
        return itemView;
    }

    /// <summary>A mail whose time is over may be gone, though the list still shows it.</summary>
    private void Open(MailDetailViewData mail)
    {
        if (ProxyCollection.emailProxy.data!.emails.Exists(stored => stored.id == mail.id))
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UI.MailDetailDialog, mail);
            return;
        }
        SendCommand(Define.Notify.Mail_InitData);
        SendDisposableCommand<ShowTipCommand>(new TipData("这封信已经过期了", BgColorEnum.Light, LineEnum.SingleLine));
    }

    public sealed class ViewHolder : Component
    {
        public SceneObject unread { get; set; } = null!;

        public SceneObject read { get; set; } = null!;

        public Text title { get; set; } = null!;

        public Text line { get; set; } = null!;

        public Text time { get; set; } = null!;

        public SceneObject box { get; set; } = null!;

        public Button touchArea { get; set; } = null!;
    }
}

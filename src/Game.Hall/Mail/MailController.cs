using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;

public sealed partial class DialogManager
{
    public Review.MailController ShowMailDialog() => _NewDialog<Review.MailController>("Prefabs/ZodiziHouse/Mail/mailDialog");
}

namespace Review
{
    /// <summary>The hall's mailbox. Letters can be read and thrown away; some contain a gift.</summary>
    public sealed class MailController : Zodizi.BaseDialog
    {
        private List<EmailMessage> mails = [];

        public ListView mailContent { get; set; } = null!;

        internal static SystemMessage Record => ResourceManager.Instance.SystemMessage!;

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
            var records = ResourceManager.Instance;
            // A letter whose time is over was removed from the record. Delivered again, it would pay again.
            var due = records.LoadCommonEditorData<EmailMessage>(FileConstant.EmailEditor).datas.FindAll(mail =>
                mail.beginDay <= records.PlayerData!.day_progress && !ClientDefineFunction.IsEmailOver(mail)
                    && Util.GetListDataById(mail.id, Record.emails) == null);
            if (due.Count == 0) return;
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

    public sealed class MailItemController : Component
    {
        private EmailMessage mail = new();
        private CallRefresh? mCallRefresh;

        public delegate void CallRefresh();

        private Image Icon => Object.Need<Image>("typePanel/type");

        private IEnumerable<string> Rewards => mail.rewardIds.Zip(mail.rewardNums, (id, count) => $"{id}_{count}");

        private Reward? OnlyReward => Rewards.ToArray() is [var only] ? Reward.OfMail(only) : null;

        public static string GetPassTime(string timestamp) => Stamp.Since(timestamp);

        public void InitData(string pMailId)
        {
            mail = Util.GetListDataById(pMailId, MailController.Record.emails) ?? new() { id = pMailId };
            SetPicture();
        }

        /// <summary>Sets what runs when the letter was taken or thrown away.</summary>
        public void SetCallRefresh(CallRefresh callback) => mCallRefresh = callback;

        public void SetPicture()
        {
            Object.Name = mail.id;
            bool isNotice = mail.type == EmailType.Notice;
            Icon.Picture = OnlyReward is { Ware: not null } reward && !isNotice
                ? reward.Picture
                : Function.Vantor.LoadSprite(isNotice ? "Sprites/Common/laba" : "Sprites/Yard/Box1");
            Object.Write("typePanel/Text", isNotice ? "" : $"x{OnlyReward?.Count ?? 1}");
            Object.Write("name", mail.title);
            Object.Write("message", mail.description);
            Object.Write("time", mail.timestamp.Length == 0 ? "" : GetPassTime(mail.timestamp));
            Object.Need("buttonPanel/detailBtn").ActiveSelf = isNotice;
            Object.Need("buttonPanel/getBtn").ActiveSelf = !isNotice;
        }

        protected override void Created()
        {
            Object.Need<Button>("buttonPanel/detailBtn").Clicked.Add(OnClickDetail);
            Object.Need<Button>("buttonPanel/getBtn").Clicked.Add(OnClickGet);
        }

        private void OnClickDetail()
        {
            var detail = DialogManager.Instance.ShowMailDetailDialog();
            detail.InitData(mail.id);
            detail.SetCallRefresh(() => mCallRefresh?.Invoke());
        }

        private void OnClickGet()
        {
            if (!ClientDefineFunction.UseEmail(MailController.Record, mail.id, autosave: true)) return;
            if (OnlyReward is { } reward)
            {
                DialogManager.Instance.ShowMailResultDialog().SetData(reward.Name, reward.Count, Icon.Picture);
            }
            else
            {
                DialogManager.Instance.ShowPickUpDialog2().InitData(new() { mailReward = string.Join(',', Rewards) }, 0);
            }
            mCallRefresh?.Invoke();
        }
    }
}

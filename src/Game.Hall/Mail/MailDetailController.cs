using Engine;
using KVX;

namespace Review
{
    /// <summary>Shows the whole text of a letter. The letter stays in the mailbox unless the player throws it away here.</summary>
    public sealed class MailDetailController : Zodizi.BaseDialog
    {
        private string mailId = "";
        private CallRefresh? mCallRefresh;

        public delegate void CallRefresh();

        public Text title { get; set; } = null!;

        public Text text { get; set; } = null!;

        public Button btnDelete { get; set; } = null!;

        public void InitData(string pMailId)
        {
            mailId = pMailId;
            SetPicture();
        }

        public void SetPicture()
        {
            if (Util.GetListDataById(mailId, MailController.Record.emails) is { } mail)
            {
                title.Text = mail.title;
                text.Text = mail.noticeContent;
            }
        }

        /// <summary>Sets what runs when the letter was thrown away.</summary>
        public void SetCallRefresh(CallRefresh callback) => mCallRefresh = callback;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            btnDelete.AddClickMethod(ClickDelete, system: false, SoundAudioEnum.Yard_ShopGoodsSound);
        }

        private void ClickDelete()
        {
            Dismiss();
            if (ClientDefineFunction.UseEmail(MailController.Record, mailId, autosave: true))
                mCallRefresh?.Invoke();
        }
    }

    /// <summary>Shows the gift that was in a letter.</summary>
    public sealed class MailResultDialog : Zodizi.BaseDialog
    {
        public void SetData(string pName, int pCount, Picture? pSprite)
        {
            Object.Write("Middle/title", $"{pName}  x{pCount}");
            Object.Write("Middle/content", "获得了");
            Object.Draw("Top/img", pSprite);
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_ok");
    }
}

public static class MailDetailControllerEntries
{
    extension(DialogManager dialogs)
    {
        public Review.MailDetailController ShowMailDetailDialog() =>
            dialogs._NewDialog<Review.MailDetailController>("Prefabs/ZodiziHouse/Mail/mailDetailDialog");

        public Review.MailResultDialog ShowMailResultDialog() =>
            dialogs._NewDialog<Review.MailResultDialog>("Prefabs/ZodiziHouse/Mail/mailResultUI");
    }
}

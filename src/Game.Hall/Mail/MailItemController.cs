using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review
{
    /// <summary>A letter in the hall's list of mail.</summary>
    public sealed class MailItemController : Component
    {
        private EmailMessage mail = new();
        private CallRefresh? mCallRefresh;

        private static DialogManager Popups => DialogManager.Instance;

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
            var detail = Popups.ShowMailDetailDialog();
            detail.InitData(mail.id);
            detail.SetCallRefresh(() => mCallRefresh?.Invoke());
        }

        private void OnClickGet()
        {
            if (!ClientDefineFunction.UseEmail(MailController.Record, mail.id, autosave: true))
                return;

            if (OnlyReward is { } reward)
                Popups.ShowMailResultDialog().SetData(reward.Name, reward.Count, Icon.Picture);
            else
                Popups.ShowPickUpDialog2().InitData(new() { mailReward = string.Join(',', Rewards) }, 0);

            mCallRefresh?.Invoke();
        }
    }
}

public static class MailItemControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.MailController ShowMailDialog() => dialogs._NewDialog<Review.MailController>("Prefabs/ZodiziHouse/Mail/mailDialog");
    }
}

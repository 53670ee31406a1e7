using Engine;
using KVX;
using Time = KVX.Rule.Time;

namespace Review
{
    /// <summary>Asks for the player's name and identity card number, which the server checks.</summary>
    public sealed class CertificationDialog : Zodizi.BaseDialog
    {
        private const int FreeAttempts = 3;

        private InputField name = null!;
        private InputFieldExtend card = null!;
        private SceneObject hint = null!;

        private static ResourceManager Records => ResourceManager.Instance;

        /// <summary>Runs when the server has accepted the identity card.</summary>
        [NotASetting]
        public Action? onVerifySuccess { get; set; }

        protected override void OnDialogAwake()
        {
            var content = Object.Need("Content");
            AddClick_Close(content.Need<Button>("btn_close"));
            name = content.Need<InputField>("Name/InputField");
            card = content.Need<InputFieldExtend>("ID/InputField");
            hint = Object.Need("Tip");
            hint.ActiveSelf = false;
            card.inputRequirementType = InputFieldExtend.InputRequirementType.IdCard;

            string rules = AppInfo.GetUrl_CertificationServices();
            var detail = content.Need<Button>("Label/detail");
            detail.Object.ActiveSelf = rules.Length > 0;
            detail.AddClickMethod(() => World.Platform.WebPages.Open(rules));
            content.Need<Button>("btn_ok").AddClickMethod(CheckInput);
        }

        private static MessagePopupDialog ShowToastDialog(string text) =>
            DialogManager.Instance.PopupMessageDialog(text, DialogManager.PopupMessageType.Ok);

        private void CheckInput()
        {
            if (!Papers.AreWellFormed(name.Text, card.Text))
                ShowTip();
            else if (IsTooOften())
                ShowToastDialog("操作频繁，请稍后再试");
            else
                Papers.Verify(name.Text, card.Text, OnVerifySuccess, ShowTip);
        }

        /// <summary>Whether to refuse an attempt: the first few are free, after them one a minute is allowed.</summary>
        private static bool IsTooOften()
        {
            if (Records.UserData is not { certificationWaitCount: > FreeAttempts } user)
                return false;
            if (!Time.IsOverMinutes(user.certificationWaitTimestamp, 1))
                return true;

            user.certificationWaitTimestamp = Time.currentStamp;
            Records.SaveUserData();
            return false;
        }

        private void OnVerifySuccess()
        {
            Dismiss();
            ShowToastDialog("验证成功").Smile(true);
            onVerifySuccess?.Invoke();
        }

        private void ShowTip() => Papers.PopHint(this, hint);
    }
}

public static class CertificationDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CertificationDialog ShowCertificationDialog() =>
            dialogs._NewDialog<Review.CertificationDialog>("Prefabs/Certification/CertificationUI");
    }
}

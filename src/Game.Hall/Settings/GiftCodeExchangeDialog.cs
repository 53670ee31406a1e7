using System.Collections;
using System.Numerics;
using Engine;

namespace Review
{
    /// <summary>Sends a gift code to the server. The dialog closes when the gift has arrived; otherwise it tells the reason.</summary>
    public sealed class GiftCodeExchangeDialog : BasePopupDialog
    {
        private const string Failed = "验证失败";
        private const float Growing = 0.4f, Fading = 0.3f, Standing = 2;

        private bool isWarning;

        private static DialogManager Popups => DialogManager.Instance;

        public InputField mInput { get; set; } = null!;

        private SceneObject warningPanel => Object.Need("warningPanel");

        public string GetInputContent() => mInput.Text;

        public void CheckCode(string code)
        {
            // Without a connection no answer would come, and the waiting dialog would never close.
            if (!ResqusetTool.CanAsk)
            {
                SetWarningText(Failed);
                return;
            }

            var waiting = Popups.ShowWaitingDialog();
            KVX.Rule.GiftCodes.Redeem(code, (answer, goods) =>
            {
                waiting.Dismiss();
                if (goods.Count > 0)
                    Receive(goods);
                else
                    this.Alive()?.SetWarningText(WarningFor(answer));
            });
        }

        /// <summary>A warning that is on the screen already only changes its text.</summary>
        public void SetWarningText(string text)
        {
            warningPanel.Write("Text", text);
            if (!isWarning)
                Run(Warn());
        }

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            AddClick_Close("btn_close");
            mInput.Submitted.Add(_ => OnConfirmButtonClick());
            warningPanel.LocalScale = Vector3.Zero;
            warningPanel.GetOrAdd<Group>().Alpha = 0;
        }

        private static string WarningFor(string answer) => answer switch
        {
            "error#error" => "输入错误：礼品不存在，请输入正确的礼包码",
            "error#chongfu" or "error#use" => "重复领取：你已经领取过，不可重复领取",
            "error#times" => "过期领取：已经超过领取时间，礼包已经下线。",
            "error#weiyi" => "类型重复领取：此类别礼包仅可领取一次，不可多次领取",
            _ => Failed,
        };

        private void Receive(List<Dialog3D.BigRewardOutput> rewards)
        {
            if (IsDestroyed)
                return;

            Dismiss();
            Popups.ShowPickUpDialog2().InitPresent(rewards);
        }

        private IEnumerator Warn()
        {
            isWarning = true;
            Bring(1, Ease.OutBack);
            yield return Wait.Seconds(Standing);
            Bring(0, Ease.OutExpo);
            isWarning = false;
        }

        private void Bring(float to, Ease ease)
        {
            warningPanel.ScaleTo(to, Growing).Ease(ease);
            warningPanel.FadeTo(to, Fading).Ease(ease);
        }
    }
}

public static class GiftCodeExchangeDialogEntry
{
    extension(DialogManager dialogs)
    {
        /// <summary>
        /// Opens the dialog for gift codes. When its button is pressed, the caller has to pass the input to
        /// <see cref="Review.GiftCodeExchangeDialog.CheckCode"/>.
        /// </summary>
        public Review.GiftCodeExchangeDialog GiftCodeExchangeDialog()
        {
            var dialog = dialogs._NewDialog<Review.GiftCodeExchangeDialog>(
                "Prefabs/PlayGameScene/GiftCodeExchangeDialog", overlay: PopupOverlay.Clear);
            dialog.SetButton("确定", Review.MessageButtons.Yellow);
            return dialog;
        }
    }
}

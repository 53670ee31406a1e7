using Engine;

namespace Review
{
    /// <summary>Offers an advert. A button without a callback closes the popup; a callback has to do that itself.</summary>
    public sealed class AdMessagePopupDialog : Zodizi.BaseDialog
    {
        private const string Left = "left", Right = "right", Center = "center";

        private CallLeftButtonClick? left;
        private CallRightButtonClick? right;
        private CallConfirmButtonClick? confirm;
        private CallCloseButtonClick? close;

        public delegate void CallLeftButtonClick();

        public delegate void CallRightButtonClick();

        public delegate void CallConfirmButtonClick();

        public delegate void CallCloseButtonClick();

        public Image dlgFrame { get; set; } = null!;

        public Purse topFrame { get; set; } = null!;

        public Text description { get; set; } = null!;

        public Button leftButton { get; set; } = null!;

        public Button rightButton { get; set; } = null!;

        public Button confirmButton { get; set; } = null!;

        public bool showCoinUI { get; set; }

        public bool showStarUI { get; set; }

        public bool showTicketUI { get; set; }

        /// <summary>The button that wears the badge: "left" or "right". To be set before the buttons.</summary>
        public string isVip { get; set; } = "";

        /// <summary>The button that is locked: "left", "right" or "center". To be set before the buttons.</summary>
        public string isLock { get; set; } = "";

        public void SetMessageWithContentFilter(string text)
        {
            description.Text = text;
            description.MakeRoomOn(dlgFrame.Object.Rect!);
        }

        /// <summary>Sets the text below a button.</summary>
        public void SetText(string type, string text) =>
            (type switch
            {
                Left => leftButton,
                Right => rightButton,
                Center => confirmButton,
                _ => null
            })?.Object.Need<Text>("txt").Text = text;

        public void SetButton(string text) => Show(confirmButton, Center, text, "", OnConfirmButtonClick);

        /// <param name="rightImage">The button's caption. "外卖券" and "使用金币" show the price instead.</param>
        /// <param name="money">The price. Only shown beside "使用金币".</param>
        public void SetButton(string leftImage, string rightImage, string money, string leftSound, string rightSound)
        {
            Show(leftButton, Left, leftImage, leftSound, OnLeftButtonClick);
            Show(rightButton, Right, rightImage, rightSound, OnRightButtonClick);
            if (rightImage is not ("外卖券" or "使用金币"))
                return;

            rightButton.Object.Need("name").ActiveSelf = false;
            rightButton.Object.Need(rightImage == "外卖券" ? "tiket" : "money").ActiveSelf = true;
            rightButton.Object.Write("money/Text", money);
        }

        /// <summary>Sets the buttons of the usual offer: one to watch the advert, one to skip it.</summary>
        /// <param name="skipped">Gives the reward. Before that the skip is used and the popup closes.</param>
        public void Offer(Action watch, Action skipped)
        {
            OnLeftButtonClick(watch.Invoke);
            if (!GameRule.AD.isVip)
            {
                SetButton("观看", "VIP跳过广告", "", "", "");
                OnRightButtonClick(() => CloseFor(() => DialogManager.Instance.ShowVipInstructionsDialog()));
            }
            else if (AdSkips.Left > 0)
            {
                SetButton("跳过");
                SetText(Center, $"(今日还可跳过次数{AdSkips.Left})");
                OnConfirmButtonClick(() => CloseFor(AdSkips.Spend + skipped));
            }
            else
            {
                isVip = isLock = Right;
                SetButton("观看", "跳过", "", "", "");
                SetText(Right, "(今日跳过广告次数已用尽)");
            }
        }

        /// <summary>
        /// The usual offer, with the same reward for watching and for skipping. When the advert is broken off, the popup stays open.
        /// </summary>
        public void Offer(ClientDefine.AdPlace place, Action reward) =>
            Offer(() => ADManager.Instance.Watch(place, () => CloseFor(reward)), reward);

        public void OnLeftButtonClick(CallLeftButtonClick callback) => left = callback;

        public void OnRightButtonClick(CallRightButtonClick callback) => right = callback;

        public void OnConfirmButtonClick(CallConfirmButtonClick callback) => confirm = callback;

        public void OnCallCloseButtonClick(CallCloseButtonClick callback) => close = callback;

        public void OnLeftButtonClick() => (left ?? Dismiss)();

        public void OnRightButtonClick() => (right ?? Dismiss)();

        public void OnConfirmButtonClick() => (confirm ?? Dismiss)();

        public void OnCloseButtonClick() => (close ?? Dismiss)();

        public void CostAdSkipLeftTimes() => AdSkips.Spend();

        protected override void OnDialogAwake()
        {
            AdSkips.Refill();
            DisableEsc();
            Object.Need<Button>("Frame/btn_close").AddClickMethod(OnCloseButtonClick);
        }

        protected override void OnDialogStart() => topFrame.Show(showCoinUI, showStarUI, showTicketUI);

        protected override void OnHourBegan() => AdSkips.Refill();

        private void CloseFor(Action next)
        {
            Dismiss();
            next();
        }

        private void Show(Button button, string place, string caption, string sound, Action click)
        {
            button.Object.ActiveSelf = true;
            button.Object.Write("name", caption);
            button.Object.Need("vip").ActiveSelf = isVip == place;
            button.Object.Need("lock").ActiveSelf = isLock == place;
            button.Interactive = isLock != place;
            button.Clicked.Clear();
            button.AddClickMethod(click, system: sound.Length == 0, sound);
        }
    }
}

public static class AdMessagePopupDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.AdMessagePopupDialog PopupAdMessageDialog(string text)
        {
            var dialog = dialogs._NewDialog_TopMode<Review.AdMessagePopupDialog>("Prefabs/Yard/AD/AdMessagePopupDialogUI");
            dialog.SetMessageWithContentFilter(text);
            return dialog;
        }
    }
}

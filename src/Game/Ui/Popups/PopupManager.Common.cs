/*
 * Builds the message, retry, payment failure, waiting, shield, prompt and tip popups from
 * _NewDialog, _NewDialog_TopMode and _NewPage, which open a popup before they return it. Texts,
 * buttons and the cat's face are therefore set on a popup that is already open. Messages with a
 * PopupMessageType go through _CreateMessageDialog, which picks template, size and overlay and
 * lets SetButtons label the buttons. What a click does is left to the caller, except in
 * AskToRetry, which attaches its own handlers.
 */
using Engine;
using Review;
using SkiaSharp;
using Layer = KVX.DialogVantor.Layer;

/// <summary>The popups that all features use.</summary>
public partial class PopupManager
{
    /// <summary>
    /// Also the stem for other versions: _CreateMessageDialog appends the number, so version 2
    /// loads "Prefabs/Review/MessagePopupDialogUI2".
    /// </summary>
    internal const string MessageTemplate = "Prefabs/Review/MessagePopupDialogUI";
    internal const string NoConnection = "无法连接服务器\n请检查网络连接";
    private const string WaitingTemplate = "Prefabs/Review/LoadingProgress/WaitingUI";

    /// <summary>The buttons of a message: the left one first.</summary>
    public enum PopupMessageType
    {
        Giveup_Continue = 0,
        /// <summary>
        /// In the three Retry_ types the label named second stands first: this one gives 退出, then
        /// 重试. AskToRetry counts on that order, as its right button tries again.
        /// </summary>
        Retry_QuitGame = 1,
        Retry_Return = 2,
        Retry_Ok = 3,
        Ok = 4,
        Upgrade = 5,
        Cancel_Ok = 6,
        Ok_Cancel = 7,
    }

    public MessagePopupDialog PopupMessageDialog(string text, PopupMessageType type, bool showBackground = true)
    {
        var dialog = _CreateMessageDialog(type, showBackground);
        dialog.SetMessage(text);

        // What can only be confirmed, tried again or given up tells of something that didn't work. The few with good news smile again.
        if (type is not (PopupMessageType.Upgrade or PopupMessageType.Cancel_Ok or PopupMessageType.Ok_Cancel))
            dialog.Smile(false);

        return dialog;
    }

    /// <summary>Shows that the server can't be reached. The right button tries again, the left one gives up.</summary>
    internal void AskToRetry(PopupMessageType buttons, Action retry, Action? giveUp = null, bool showBackground = true)
    {
        // The type must have a right button that means trying again, so Ok with its single button
        // doesn't fit here.
        var popup = PopupMessageDialog(NoConnection, buttons, showBackground);
        popup.OnLeftButtonClick(() =>
        {
            popup.Dismiss();
            giveUp?.Invoke();
        });
        popup.OnRightButtonClick(() =>
        {
            // Closes before retrying, so a retry that fails at once can open a new popup without
            // this one still standing there.
            popup.Dismiss();
            retry();
        });
    }

    /// <summary>
    /// Leaves the cat's face as the template has it, for each type, while the overload without an
    /// alignment makes it worried for Ok, Giveup_Continue and the Retry_ types.
    /// </summary>
    public MessagePopupDialog PopupMessageDialog(string text, TextAlign align, PopupMessageType type)
    {
        var dialog = _CreateMessageDialog(type, showBackground: true);
        dialog.SetMessage(text, align);
        return dialog;
    }

    /// <summary>A message for longer explanations, on a wider card with smaller letters.</summary>
    public MessagePopupDialog PopupMessageDialog2(string text, PopupMessageType type, bool showBackground = true, bool usePopMode = true)
    {
        // With usePopMode false the popup keeps the size of its template instead of being
        // stretched over the screen.
        var dialog = _CreateMessageDialog(type, showBackground, usePopMode, version: 2);
        dialog.SetMessageWithContentFilter(text);
        return dialog;
    }

    public MessagePopupDialog PopupPaymentFailureDialog(string text)
    {
        // If an active canvas already holds L_2, "higher" moves this popup to the next layer
        // above, or leaves it on L_2 if there is none.
        var dialog = _NewDialog<MessagePopupDialog>(MessageTemplate, Layer.L_2, higher: true, PopupOverlay.Clear);
        dialog.SetButton("确定", MessageButtons.Yellow);
        dialog.SetMessage(text);
        dialog.Smile(false);
        return dialog;
    }

    public Review.WaitingDialog ShowWaitingDialog() => _NewDialog<Review.WaitingDialog>(WaitingTemplate, overlay: PopupOverlay.Clear);

    /// <summary>The same over another popup.</summary>
    public Review.WaitingDialog ShowWaitingDialog2() =>
        _NewDialog<Review.WaitingDialog>(WaitingTemplate, higher: true, overlay: PopupOverlay.Clear);

    /// <summary>
    /// Passes no overlay, so the screen below darkens, unlike under the other two waiting popups.
    /// </summary>
    public Review.WaitingDialog ShowMakeTeamWaitingDialog() =>
        _NewDialog<Review.WaitingDialog>("Prefabs/ZodiziHouse/Match/MakeTeamWaitingUI");

    public ShieldDialog ShowShieldDialog() =>
        _NewPage<ShieldDialog>("Prefabs/Review/LoadingProgress/ShieldUI", overlay: PopupOverlay.Clear);

    public PromptDialog ShowPromptDialog(string message) => Prompt(_NewDialog<PromptDialog>("Prefabs/Yard/PromptUI"), message);

    public PromptDialog ShowAdOverSkipPromptDialog() => ShowPromptDialog("节目播放未完成，无法获得奖励").Sulk();

    /// <summary>A notice that can lead to another page. The caller says where to.</summary>
    public PromptDialog2 ShowPromptDialog2(string message) => Prompt(_NewDialog<PromptDialog2>("Prefabs/Yard/PromptUI2"), message);

    /// <summary>The caller sets the text by InitData.</summary>
    public TipToastDialog ShowTipToastDialog() =>
        _NewPage<TipToastDialog>("Prefabs/ZodiziHouse/Achieve/TipToastDialog", Layer.L_3).LettingTapsThrough();

    /// <summary>The caller sets text and buttons.</summary>
    public MessagePopupDialog ShowCertificationTipDialog() =>
        _NewDialog<MessagePopupDialog>("Prefabs/Certification/IdCardMessagePopupDialogUI");

    public MessagePopupDialog _CreateMessageDialog(PopupMessageType type, bool showBackground, bool usePopMode = true, int version = 1)
    {
        string path = version == 1 ? MessageTemplate : MessageTemplate + version;
        // Null lets Open choose the colour: COLOR_DIALOG_BG, or the fainter second veil while
        // UIMaskMgr.Lift is above zero. Clear darkens nothing but still keeps touches away.
        SKColor? overlay = showBackground ? null : PopupOverlay.Clear;
        var dialog = usePopMode
            ? _NewDialog_TopMode<MessagePopupDialog>(path, overlay: overlay)
            : _NewDialog<MessagePopupDialog>(path, overlay: overlay);
        SetButtons(dialog, type);
        return dialog;
    }

    /// <summary>
    /// Generic so that ShowPromptDialog2 gets its PromptDialog2 back, with SetCallGoPage, and not
    /// just a PromptDialog.
    /// </summary>
    private static T Prompt<T>(T dialog, string message) where T : PromptDialog
    {
        dialog.InitData(message);
        return dialog;
    }

    /// <summary>
    /// Passes the labels first, then the colours and sounds in the same order. There is no default
    /// case: a new type keeps the template's buttons until it gets a case here, and
    /// PopupMessageDialog makes the cat worried for it unless it joins the exceptions there.
    /// </summary>
    private static void SetButtons(MessagePopupDialog dialog, PopupMessageType type)
    {
        const string grey = MessageButtons.Grey, yellow = MessageButtons.Yellow;
        const string ok = SoundAudioEnum.Dialog_OkSound, cancel = SoundAudioEnum.Dialog_CancelSound;
        switch (type)
        {
            case PopupMessageType.Giveup_Continue:
                dialog.SetButton("放弃", "继续", grey, yellow, "", "");
                break;
            case PopupMessageType.Retry_QuitGame:
                dialog.SetButton("退出", "重试", grey, yellow, "", "");
                break;
            case PopupMessageType.Retry_Return:
                dialog.SetButton("返回", "重试", grey, yellow, "", "");
                break;
            case PopupMessageType.Retry_Ok:
                dialog.SetButton("确定", "重试", yellow, yellow, ok, cancel);
                break;
            case PopupMessageType.Ok:
                dialog.SetButton("确定", yellow);
                break;
            case PopupMessageType.Upgrade:
                dialog.SetButton("升级", "放弃", yellow, grey, "", "");
                break;
            case PopupMessageType.Cancel_Ok:
                dialog.SetButton("取消", "确定", grey, yellow, "", "");
                break;
            case PopupMessageType.Ok_Cancel:
                dialog.SetButton("确定", "取消", yellow, grey, ok, cancel);
                break;
        }
    }
}

using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>The popups that the rules show.</summary>
public partial class Base
{
    private const string MessageForm = "MessageDialog";

    /// <summary>Shows a message with one button; with <paramref name="autopopup"/> off it is only made, and the caller shows it.</summary>
    public static MessageData PopupMessage(string msg, Action? callback, string sound, bool autopopup) =>
        PopupMessage(msg, "知道了", callback, sound, autopopup);

    /// <inheritdoc cref="PopupMessage(string, Action?, string, bool)"/>
    public static MessageData PopupMessage(string msg, string centerText, Action? callback, string sound, bool autopopup)
    {
        var data = new MessageData { msg = msg, centerTxt = centerText, sound = sound, centerNotify = callback };
        if (autopopup)
        {
            var facade = ProxyCollection.GetFacade();
            if (UIManager.GetInstance().GetForm(MessageForm) is { } open)
            {
                // The new message takes the place of the open one. Its button also calls back whoever waits for that one, as when two
                // requests fail at once.
                if (open is UIContext { initData: MessageData unread })
                    data.centerNotify = unread.centerNotify + callback;

                facade.SendInstanceCommand<CloseDialogCommand>(MessageForm);
            }

            facade.SendInstanceCommand<ShowDialogCommand>(MessageForm, data);
        }

        return data;
    }

    /// <summary>Shows a question with two buttons.</summary>
    public static void PopupMessage(string msg, string leftText, string rightText, Action? leftCallback, Action? rightCallback,
        LossButton loss = LossButton.None, bool isBadNews = false) =>
        PopupMessage(msg, leftText, rightText, "提示", leftCallback, rightCallback, loss, isBadNews);

    /// <inheritdoc cref="PopupMessage(string, string, string, Action?, Action?)"/>
    public static void PopupMessage(
        string msg, string leftText, string rightText, string titleText, Action? leftCallback, Action? rightCallback,
        LossButton loss = LossButton.None, bool isBadNews = false) =>
        ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(nameof(PopuMessageUIForm), new PopuMessageViewData
        {
            title = titleText,
            msg = msg,
            leftTxt = leftText,
            rightTxt = rightText,
            leftNotify = leftCallback,
            rightNotify = rightCallback,
            showMode = PopupMsgMode.LeftRightButton,
            enableLeftClose = true,
            enableRightClose = true,
            Loss = loss,
            IsBadNews = isBadNews,
        });
}

/// <summary>The same popups under another name, and one that shows nothing.</summary>
public sealed partial class Dialog : Base;

using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>The popups that the rules show.</summary>
public partial class Base
{
    private const string MessageForm = "MessageDialog";

    /// <summary>A message with one button. With <paramref name="autopopup"/> off the caller shows it later.</summary>
    public static MessageData PopupMessage(string msg, Action? callback, string sound, bool autopopup) =>
        PopupMessage(msg, "知道了", callback, sound, autopopup);

    /// <inheritdoc cref="PopupMessage(string, Action?, string, bool)"/>
    public static MessageData PopupMessage(string msg, string centerText, Action? callback, string sound, bool autopopup)
    {
        var data = new MessageData { msg = msg, centerTxt = centerText, sound = sound, centerNotify = callback };
        if (autopopup)
        {
            var facade = ProxyCollection.GetFacade();
            if (UIManager.GetInstance().HasUI(MessageForm))
            {
                facade.SendInstanceCommand<CloseDialogCommand>(MessageForm);
            }
            facade.SendInstanceCommand<ShowDialogCommand>(MessageForm, data);
        }
        return data;
    }

    /// <summary>A question with two answers.</summary>
    public static void PopupMessage(string msg, string leftText, string rightText, Action? leftCallback, Action? rightCallback) =>
        PopupMessage(msg, leftText, rightText, "提示", leftCallback, rightCallback);

    /// <inheritdoc cref="PopupMessage(string, string, string, Action?, Action?)"/>
    public static void PopupMessage(
        string msg, string leftText, string rightText, string titleText, Action? leftCallback, Action? rightCallback) =>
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
        });
}

/// <summary>The popups for those who show nothing else.</summary>
public sealed class Dialog : Base
{
    /// <summary>Gifts are told by the forms that give them, so this shows nothing.</summary>
    public static void ShowGiftTip(string formName, object? initData, QVFW.UIFormType formType) { }
}

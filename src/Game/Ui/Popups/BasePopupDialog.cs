/*
 * Fills a message popup with its text and buttons, and passes the clicks on. SetButton ties a
 * button to a protected handler, which looks up the callback only when the click comes and falls
 * back to Dismiss. Callbacks may therefore be set before or after the buttons. A button property
 * that is null is skipped.
 */
using Engine;
using SkiaSharp;

namespace Review;

/// <summary>A message with one button or two. A button without a callback closes the popup; a callback has to do that itself.</summary>
public abstract partial class BasePopupDialog : Zodizi.BaseDialog
{
    private static readonly SKColor wordsOnPlain = new(0xff8a5a36);

    private CallLeftButtonClick? left;
    private CallRightButtonClick? right;
    private CallConfirmButtonClick? confirm;

    public delegate void CallLeftButtonClick();

    public delegate void CallRightButtonClick();

    public delegate void CallConfirmButtonClick();

    public delegate void CallInputConfirmClick();

    public Text description { get; set; } = null!;

    public Button? leftButton { get; set; }

    public Button? rightButton { get; set; }

    public Button? confirmButton { get; set; }

    /// <summary>Shows a text; a long one begins at the upper left.</summary>
    public void SetMessage(string text)
    {
        SetMessage(text, TextAlign.Center);
        // Has to come second, since the call above sets the alignment to the centre.
        description.AlignByLength();
    }

    public virtual void SetMessage(string text, TextAlign align)
    {
        description.Text = text.Trim();
        description.Align = align;
    }

    public void SetButton(string text, string background = "") => Set(confirmButton, text, background, "", OnConfirmButtonClick);

    public void SetButton(string leftText, string rightText, string leftBackground,
        string rightBackground, string leftSound, string rightSound)
    {
        Set(leftButton, leftText, leftBackground, leftSound, OnLeftButtonClick);
        Set(rightButton, rightText, rightBackground, rightSound, OnRightButtonClick);
    }

    public void OnLeftButtonClick(CallLeftButtonClick callback) => left = callback;

    public void OnRightButtonClick(CallRightButtonClick callback) => right = callback;

    public void OnConfirmButtonClick(CallConfirmButtonClick callback) => confirm = callback;

    /// <summary>Lets the buttons change their colours, so that the bright one isn't the one that costs the player something.</summary>
    public void SwapColours()
    {
        // Both buttons need an image, or neither changes. Texts and callbacks stay where they are.
        // Call this after SetButton, which would otherwise put its own backgrounds over the
        // swapped ones.
        if (leftButton?.Get<Image>() is not { } left || rightButton?.Get<Image>() is not { } right)
            return;

        Text leftLabel = left.Object.GetBelow<Text>()!, rightLabel = right.Object.GetBelow<Text>()!;
        (left.Source, right.Source) = (right.Source, left.Source);
        (leftLabel.Tint, rightLabel.Tint) = (rightLabel.Tint, leftLabel.Tint);
        (leftLabel.OutlineWidth, rightLabel.OutlineWidth) = (rightLabel.OutlineWidth, leftLabel.OutlineWidth);
    }

    protected void OnLeftButtonClick() => (left ?? Dismiss)();

    protected void OnRightButtonClick() => (right ?? Dismiss)();

    protected void OnConfirmButtonClick() => (confirm ?? Dismiss)();

    /// <summary>
    /// An override has to call this one too, or the back key can close the popup.
    /// </summary>
    protected override void OnDialogAwake() => DisableEsc();

    private static void Set(Button? button, string text, string background, string sound, Action click)
    {
        if (button == null)
            return;

        // Switches the button on, so a template may keep it hidden until it is given a text.
        button.Object.ActiveSelf = true;
        var label = button.Object.GetBelow<Text>()!;
        label.Text = text;
        // An empty background keeps the picture that the button already has.
        if (background.Length > 0)
            button.Get<Image>()!.Source = background;

        // The grey background alone also changes the label, which gets its own tint and loses its
        // outline.
        if (background == MessageButtons.Grey)
        {
            label.Tint = wordsOnPlain;
            label.OutlineWidth = 0;
        }

        // Without a sound of its own the button is registered with system set to true.
        button.AddClickMethod(click, system: sound.Length == 0, sound);
    }
}

internal static class MessageButtons
{
    public const string Yellow = "Sprites/MessagePopup/yellowBg";
    public const string Grey = "Sprites/MessagePopup/greyBg";
}

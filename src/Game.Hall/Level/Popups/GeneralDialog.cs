using Engine;
using Review;
using SkiaSharp;

/// <summary>A popup for any text: a title, a text, perhaps an icon, and the buttons that the caller adds.</summary>
public sealed class GeneralDialog : GameSceneBaseDialog
{
    private Button? lastButton;

    public enum IconType { None, Information, Warning, Question }

    public Text title { get; set; } = null!;

    public Text text { get; set; } = null!;

    public Image icon { get; set; } = null!;

    /// <summary>The row of buttons, hidden until it has one.</summary>
    public SceneObject buttons { get; set; } = null!;

    public void InitDialog(string heading, string message, IconType iconType)
    {
        title.Text = heading;
        text.Text = message;
        icon.Object.ActiveSelf = iconType != IconType.None;
        if (iconType != IconType.None) icon.Source = $"Hex/Sign/{iconType}";
        Layout.Now(Object);
        text.AlignByLength();
    }

    /// <summary>Adds a button to the left of the others, so the first one added stands on the right.</summary>
    /// <param name="isPrimary">Whether the button is highlighted.</param>
    public void AddButton(string label, Action action, bool isPrimary, string sound)
    {
        buttons.ActiveSelf = true;
        var made = World.Templates.Make(isPrimary ? "Prefabs/Dialog/PrimaryButton" : "Prefabs/Dialog/PlainButton", buttons);
        made.Index = 0;
        made.GetBelow<Text>()!.Text = label;
        Bind(lastButton = made.Get<Button>(), action, sound);
    }

    public override void Close() => Frame.Close();

    /// <summary>The back key does what the last button does.</summary>
    public override void OnReturn()
    {
        if (lastButton != null) lastButton.Click();
        else Close();
    }
}

public sealed partial class DialogManager
{
    private const string GeneralTemplate = "Prefabs/Dialog/GeneralDialog";
    private const float SimpleDialogWidth = 768;

    /// <summary>The sound of a simple dialog's button.</summary>
    public string OnButtonClickSound { get; set; } = SoundAudioEnum.System_ClickSound;

    /// <summary>The sound that a simple dialog makes when it opens.</summary>
    public string OnShowSound { get; set; } = SoundAudioEnum.DialogGoSound;

    /// <summary>Asks a question. The popup closes before the answer's action runs, so that action can ask another one.</summary>
    public void ShowConfirmDialog(string title, string text, Action? cancelAction,
        string cancelText, Action? confirmAction, string confirmText)
    {
        var dialog = _NewLevelDialog<GeneralDialog>(Object, GeneralTemplate, "ConfirmDialog", FrameMotion.Grow);
        dialog.InitDialog(title, text, GeneralDialog.IconType.None);
        dialog.AddButton(confirmText, dialog.Close + confirmAction, isPrimary: true, SoundAudioEnum.Dialog_OkSound);
        dialog.AddButton(cancelText, dialog.Close + cancelAction, isPrimary: false, SoundAudioEnum.Dialog_CancelSound);
    }

    /// <summary>
    /// Shows a small window over all popups, without darkening the screen. It can be moved by its title, and a tap beside it closes it.
    /// </summary>
    /// <param name="closeAction">Runs when the player closes the window. It has to close the window itself.</param>
    public GeneralDialog ShowSimpleDialog(string title, string text, bool closeButton,
        Action? closeAction, string closeText, GeneralDialog.IconType iconType)
    {
        var canvas = new SceneObject("SimpleDialogCanvas").Add<Canvas>().Object;
        var dialog = _NewLevelDialog<GeneralDialog>(canvas, GeneralTemplate, "SimpleDialog", FrameMotion.Grow, SKColors.Transparent);
        dialog.Object.Rect!.SetWidth(SimpleDialogWidth);
        dialog.InitDialog(title, text, iconType);
        if (closeButton) dialog.AddButton(closeText, closeAction ?? dialog.Close, isPrimary: true, OnButtonClickSound);
        dialog.Frame.ClosesOnOverlay = true;
        dialog.Frame.DragBy(dialog.title.Object.Parent!);
        dialog.Frame.Closed.Add(canvas.Destroy);
        QVFW.AudioComponent.PlayClipAtPoint(OnShowSound);
        return dialog;
    }
}

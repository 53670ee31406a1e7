using Engine;
using Review;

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
        if (iconType != IconType.None)
            icon.Source = $"Hex/Sign/{iconType}";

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
        if (lastButton != null)
            lastButton.Click();
        else
            Close();
    }
}

/*
 * Fills and sizes the widgets that the message boxes share. A form builds a MessageFrame over its
 * scene object, and a mediator calls Show with the message, which sets title, buttons, colours,
 * cat, lock, picture and words in turn. MessageButton wraps one button, with its picture and
 * label. The frame remembers the words' first place and the last colouring, because one box can
 * show several messages.
 */
using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;

namespace Gloabal;

/// <summary>
/// Show displays either the centre button or the left and right pair, never both.
/// </summary>
public enum PopupMsgMode
{
    CenterButton = 0,
    LeftRightButton = 1,
}

/// <summary>Which answer to a question costs the player something.</summary>
public enum LossButton
{
    None,
    Left,
    Right,
}

/// <summary>The widgets that all message boxes have. The frame grows with the text.</summary>
public sealed class MessageFrame(SceneObject form)
{
    public const string DefaultTitle = "提示";

    private const int LinesThatFit = 2;
    private const float MaxHeight = 1500;
    private const float LabelOutline = 5;

    /// <summary>How far the words give way to a picture above them.</summary>
    private const float PictureRoom = 74;

    /// <summary>
    /// Read once at construction, before any Show moves the words.
    /// </summary>
    private readonly Vector2 placeOfWords = form.Need("Frame/txt_description").Rect!.Offset;
    /// <summary>
    /// Starts as None, so a first message without a loss leaves the buttons as the form made them.
    /// </summary>
    private LossButton shownLoss;

    public readonly SceneObject FramePanel = form.Need("Frame");
    public readonly Text? title = form.Find("Frame/title_bg/text")?.Get<Text>();
    public readonly Button? btn_rightTopClose = form.Find("Frame/btn_rightTopClose")?.Get<Button>();
    public readonly Text txt_description = form.Need<Text>("Frame/txt_description");
    public readonly MessageButton btn_left = new(form.Need("Frame/Bottom/btn_left"));
    public readonly MessageButton btn_right = new(form.Need("Frame/Bottom/btn_right"));
    public readonly MessageButton btn_center = new(form.Need("Frame/Bottom/btn_center"));

    /// <summary>
    /// Title, close button, cats and lock are looked up with Find and skipped where a form lacks
    /// them.
    /// </summary>
    public void Show(PopuMessageViewData data)
    {
        title?.Text = data.title.Length > 0 ? data.title : DefaultTitle;
        btn_rightTopClose?.Object.ActiveSelf = data.enableRightTopClose;
        btn_left.Show(data.showMode == PopupMsgMode.LeftRightButton, data.leftSprite, data.leftTxt);
        // A picture given for the right button wins over that of the money spent; with neither,
        // the button shows none.
        btn_right.Show(data.showMode == PopupMsgMode.LeftRightButton, data.rightSprite ?? PictureOf(data.Spends), data.rightTxt);
        btn_center.Show(data.showMode == PopupMsgMode.CenterButton, data.centerSprite, data.centerTxt);
        ColourButtons(data.Loss);
        FramePanel.Find("peek/cat")?.Get<Image>()?.Source = CatFor(data);
        FramePanel.Find("cat")?.Get<Image>()?.Source = IsTrouble(data) ? "House/worried" : "Cat/1";
        FramePanel.Find("lock")?.ActiveSelf = data.IsLocked;
        ShowSubject(data.Subject);
        Say(data.msg);
    }

    private void ShowSubject(Picture? subject)
    {
        var picture = FramePanel.Need<Image>("picture");
        picture.Picture = subject;
        picture.Object.ActiveSelf = subject != null;
        // Counts from the stored place, not the current one, so showing pictures repeatedly
        // doesn't push the words ever lower.
        txt_description.Object.Rect!.Offset = placeOfWords - new Vector2(0, subject != null ? PictureRoom : 0);
    }

    private static Picture? PictureOf(MoneyType money) =>
        money == MoneyType.None ? null : World.Current.Pictures.Find($"Gloabal/Textures/Goods/Money/{(int)money}");

    /// <summary>
    /// A message with one button counts as trouble unless marked as good news; one with two buttons
    /// needs a loss, a lock or bad news.
    /// </summary>
    private static bool IsTrouble(PopuMessageViewData data) =>
        data.Loss != LossButton.None || data.IsLocked || data.IsBadNews
        || data is { showMode: PopupMsgMode.CenterButton, IsGoodNews: false };

    /// <summary>Only good news and harmless questions get a smile.</summary>
    private static string CatFor(PopuMessageViewData data)
    {
        if (IsTrouble(data))
            return "Scene/worriedEars";

        // Reached only without trouble, so a question that both spends money and carries a loss
        // gets the worried cat.
        return data.Spends == MoneyType.None ? "Scene/ears" : "Scene/wonderingEars";
    }

    /// <summary>The box may have shown another message before.</summary>
    private void ColourButtons(LossButton loss)
    {
        if (loss == shownLoss)
            return;

        shownLoss = loss;
        if (loss != LossButton.None)
        {
            // The costly answer turns red and the other green: for Left, the left button is red
            // and the right one green.
            var (losing, keeping) = loss == LossButton.Left ? (btn_left, btn_right) : (btn_right, btn_left);
            losing.Wear("Ui/Red", "ffffff", "a13c35", LabelOutline);
            keeping.Wear("Ui/Green", "ffffff", "4f8a3a", LabelOutline);
        }
        else
        {
            btn_left.Wear("Ui/Plain", "8a5a36", "8a5a36", 0);
            btn_right.Wear("Ui/Primary", "ffffff", "a9601f", LabelOutline);
        }
    }

    /// <summary>
    /// Sets the text, then lets the frame grow with it up to MaxHeight.
    /// </summary>
    private void Say(string message)
    {
        // A null layout ends the method here too, as do one or two lines.
        if (VantorFunction.Widget.SetSizeFitterText(txt_description.Object, message) is not { LineCount: > LinesThatFit } layout)
            return;

        // Four lines of height 40.6 with spacing 5 give (40 + 5) * 3 = 135, as the cast drops the
        // fraction and the first line is not counted.
        float growth = ((int)layout.Line(0).Height + txt_description.LineSpacing) * (layout.LineCount - 1);
        float height = FramePanel.Rect!.Height + growth;
        LogSizes(layout, growth, height);
        // A frame of 1400 that needs 135 more stops at 1500, and the words may then shrink
        // instead.
        FramePanel.Rect.SetHeight(MathF.Min(height, MaxHeight));

        if (height > MaxHeight)
            txt_description.Shrink = 0.5f;
    }

    /// <summary>
    /// Gets the height before it is cut to MaxHeight, so the log shows what the text asked for.
    /// </summary>
    private void LogSizes(TextLayout layout, float growth, float height)
    {
        Log.Debug($"textGen.lineCount:{layout.LineCount}");
        Log.Debug($"characterCount:{txt_description.Text.Length}");
        Log.Debug($"characterCountVisible:{layout.Length}");
        Log.Debug($"rectExtents.height:{layout.Height}");
        Log.Debug($"lineSpacing:{txt_description.LineSpacing}");
        for (int i = 0; i < layout.LineCount; i++)
            Log.Debug($"lines[{i}].height:{layout.Line(i).Height}");

        Log.Debug($"lines height:{(int)layout.Line(0).Height * (layout.LineCount - 1)}");
        Log.Debug($"heightDiff:{growth}");
        Log.Debug($"calculate height:{height}");
    }
}

public sealed class MessageButton(SceneObject button)
{
    public readonly Button Button = button.Need<Button>("");

    private readonly Image image = button.Need<Image>("Image");
    private readonly Text text = button.Need<Text>("Text");

    /// <summary>Changes the colours of the button.</summary>
    internal void Wear(string face, string label, string outline, float outlineWidth)
    {
        Button.Get<Image>()!.Source = face;
        text.Tint = SKColor.Parse(label);
        text.Outline = SKColor.Parse(outline);
        text.OutlineWidth = outlineWidth;
    }

    /// <summary>
    /// A missing picture or an empty label hides its own widget, so a button can show either alone.
    /// </summary>
    internal void Show(bool show, Picture? sprite, string? label)
    {
        Button.Object.ActiveSelf = show;
        image.Object.ActiveSelf = sprite != null;
        image.Picture = sprite;
        text.Object.ActiveSelf = !string.IsNullOrEmpty(label);
        text.Text = label ?? "";
    }
}

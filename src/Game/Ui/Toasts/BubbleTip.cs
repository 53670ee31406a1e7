using Engine;
using SkiaSharp;

/// <summary>
/// The bubble of a toast. It is as wide as its text, up to the width of the screen, where the text goes on in further lines.
/// </summary>
public sealed class BubbleTip : PoppingTip
{
    private const float WidestText = 860;

    private static readonly SKColor brown = new(159, 110, 78);

    /// <summary>Added to the width of the text.</summary>
    public float offsetX { get; set; } = 90;

    /// <inheritdoc cref="offsetX"/>
    public float offsetWidth { get; set; }

    public float MinHeight { get; set; } = 110;

    [NotASetting]
    public bool UseDarkBackground { private get; set; }

    /// <param name="destroyTime">The seconds until it pops away; below 0 it stays until somebody destroys it.</param>
    public void SetText(string textString, float destroyTime = -1)
    {
        var body = Object.Find("Text")!;
        body.Find("bg_light")!.ActiveSelf = !UseDarkBackground;
        body.Find("bg_dark")!.ActiveSelf = UseDarkBackground;
        var text = body.Find("TextChild")!.Get<Text>()!;
        text.Text = textString;
        text.Tint = UseDarkBackground ? SKColors.White : brown;

        var size = text.Measure(EvenWidth(text));
        text.Object.Rect!.SetSize(size);
        body.Rect!.SetSize(new System.Numerics.Vector2(size.X + offsetX + offsetWidth, MathF.Max(MinHeight, size.Y + offsetX / 2)));
        KeepOnScreen(body.Rect.Width);
        Live(destroyTime);
    }

    /// <summary>Breaks a long text into lines of similar length, so that no line holds a single word.</summary>
    private static float EvenWidth(Text text)
    {
        float lines = MathF.Ceiling(text.PreferredWidth / WidestText);
        return lines > 1 ? MathF.Min(WidestText, text.PreferredWidth / lines + text.FontSize) : WidestText;
    }

    protected override void Created() => Object.Tag = ToastAnimTool2.TIP_TAOST_NAME;
}

/*
 * Lays out a guide's text in a frame of fixed size, slides the bubble in from the left and then
 * has the base class type the text. SetText does all of this in order, and ShowAll cuts the typing
 * short.
 */
using System.Numerics;

/// <summary>The speech bubble of the lessons' guide. It always has the same size.</summary>
public sealed class BubbleTextVertical : SpeechBubble
{
    /// <summary>
    /// The base class types at this same pace, so GetShowTime stays right: 20 letters take 1.5
    /// seconds, growth included.
    /// </summary>
    public const float PerCharShowTime = LetterTime;

    public float MaxWidth { get; set; } = 770;

    public float MinHeight { get; set; } = 210;

    public float offsetXLeft { get; set; } = 50;

    public float offsetYTop { get; set; } = -40;

    public float offsetWidth { get; set; } = 50;

    /// <inheritdoc cref="BubbleText.GetShowTime"/>
    public static float GetShowTime(string text) => (text.Length * PerCharShowTime) + BubbleAniamteTime;

    public void SetText(string? textString, bool textAnimate, bool showNext)
    {
        // Leaves the bubble as it is, without an animation.
        if (string.IsNullOrEmpty(textString))
            return;

        Begin(textString, showNext);
        var measure = Measure;
        measure.Text = Common.StringRemoveTag(textString)!;
        measure.Object.Rect!.SetSize(new Vector2(MaxWidth - offsetXLeft, MinHeight));
        measure.Object.Rect.Offset = new Vector2(offsetXLeft, offsetYTop);
        textShow.Object.Rect!.SetWidth(MaxWidth - offsetXLeft);
        // A fixed width also turns wrapping on in Fit. Both texts are 720 wide, so their lines can
        // break alike.
        Fit(measure.Object, width: false, height: true);
        Fit(textShow.Object, width: false, height: true);
        Frame.SetSize(new Vector2(MaxWidth + offsetWidth, MinHeight));
        // The animation starts first, and its length is the wait before the first letter.
        ShowText(textString, textAnimate, ShowBubbleAnimate());
    }

    /// <inheritdoc cref="BubbleText.ShowBubbleAnimate"/>
    public float ShowBubbleAnimate()
    {
        GrowIn(new Vector2(-Way, 0), Vector2.Zero);
        return BubbleAniamteTime;
    }

    /// <summary>Shows the rest of a text that is being typed.</summary>
    public void ShowAll()
    {
        if (showString.Length > 0)
        {
            // Otherwise the routine would go on counting letters and complete the text a second
            // time.
            StopTyping();
            Finish(showString);
        }

        isAllShow = true;
    }
}

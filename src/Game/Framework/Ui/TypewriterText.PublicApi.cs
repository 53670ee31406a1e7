namespace QVFW;

public abstract partial class TypewriterText<T>
{
    /// <summary>How long it takes to type a text.</summary>
    [PublicAPI]
    public static float GetTextAniamteTime(string? text) => (text?.Length ?? 0) * LetterTime;

    /// <summary>Shows all at once. True when the text is there already, so that a tap can go on to the next one.</summary>
    [PublicAPI]
    public bool ShowText(string text, bool showArrow)
    {
        if (guideText.Text == text && guideText.VisibleCharacters == int.MaxValue)
            return true;

        StopRoutines();
        guideText.Text = text;
        guideText.VisibleCharacters = int.MaxValue;
        ShowArrow(showArrow);
        return false;
    }
}

using Engine;

/// <summary>Also makes the bubble around the text as large as the text needs.</summary>
[PublicAPI]
public sealed class TypewriterEffect2 : TypewriterEffect
{
    private const int HeightOfOneLine = 60;

    /// <summary>The height of a bubble with one line.</summary>
    [NotASetting]
    public int BaseSize { private get; set; }

    [NotASetting]
    public string Words { private get; set; } = "";

    public void AdaptSize()
    {
        string before = Label.Text;
        AdaptParentSize(Object.Parent!, BaseSize + SetViewDialogueText(Words, HeightOfOneLine));
        SetText(before);
    }

    /// <summary>Shows a sentence; returns how much higher than one line it is. The bubble is narrowed around a single line.</summary>
    /// <param name="extraParam">The height of one line.</param>
    public int SetViewDialogueText(string sentence, int extraParam = 0)
    {
        if (SetCellRepliesText(sentence) > 1)
            return (int)Label.PreferredHeight - extraParam;

        SetFitableWidth();
        return 0;
    }

    /// <summary>Shows a sentence; returns its number of lines.</summary>
    public int SetCellRepliesText(string sentence)
    {
        SetText("");
        float oneLine = Label.PreferredHeight;
        SetText(sentence.Trim());

        // The lines that are drawn may be fewer: until the bubble is high enough, the text shrinks to fit into it.
        return (int)MathF.Round(Label.PreferredHeight / oneLine);
    }

    /// <summary>Takes from the bubble's width what the text leaves free. A text that follows its content becomes as narrow.</summary>
    public void SetFitableWidth()
    {
        var bubble = Object.Parent!.Rect!;
        bubble.SetWidth(bubble.Width - Object.Rect!.Width + Label.PreferredWidth);
        Get<FitContent>()?.Width = true;
    }

    public static void AdaptParentSize(SceneObject bubble, int height) => bubble.Rect!.SetHeight(height);

    protected override void Started()
    {
        AdaptSize();
        Begin(Words);
    }
}

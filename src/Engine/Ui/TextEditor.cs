namespace Engine;

/// <summary>A text with a caret and a selection, as keys and input methods change it. Places are counted in UTF-16 units.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    /// <summary>Replaces the text. A caret at its end stays at the end, as what is typed next belongs behind the new one.</summary>
    public void Set(string text)
    {
        Caret = Caret == Text.Length ? text.Length : Math.Min(Caret, text.Length);
        Anchor = Anchor == Text.Length ? text.Length : Math.Min(Anchor, text.Length);
        Text = text;
    }

    public void Insert(string input)
    {
        int start = Start;
        Text = string.Concat(Text.AsSpan(0, start), input, Text.AsSpan(End));
        Caret = Anchor = start + input.Length;
    }

    /// <summary>Removes the selection, or the character before or behind the caret.</summary>
    public void Delete(bool before)
    {
        if (Start == End)
            MoveTo(before ? Before(Caret) : Behind(Caret), select: true);

        Insert("");
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!select)
            Anchor = Caret;
    }

    public void Step(bool forward, bool select)
    {
        if (!select && Start != End)
            MoveTo(forward ? End : Start, select: false);
        else
            MoveTo(forward ? Behind(Caret) : Before(Caret), select);
    }

    /// <summary>How many characters stand before a place, as the drawn text counts them.</summary>
    public static int CharactersBefore(string text, int place)
    {
        int count = 0;
        for (int i = 0; i < place; i++)
            if (!char.IsLowSurrogate(text[i]))
                count++;

        return count;
    }

    public static int PlaceOf(string text, int character)
    {
        int place = 0;
        while (character-- > 0 && place < text.Length)
            place += char.IsHighSurrogate(text[place]) ? 2 : 1;

        return Math.Min(place, text.Length);
    }

    /// <summary>The first characters of a text, never half a one.</summary>
    public static string First(string text, int characters) => text[..PlaceOf(text, characters)];

    private int Before(int place) => place - (place > 1 && char.IsLowSurrogate(Text[place - 1]) ? 2 : 1);

    private int Behind(int place) => place + (place < Text.Length && char.IsHighSurrogate(Text[place]) ? 2 : 1);
}

using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>How a text is set.</summary>
public readonly record struct TextStyle(float Size, float LineSpacing = 1, float LetterSpacing = 0, bool Rich = true, bool Thin = false);

/// <summary>A text broken into lines, with the box of each character. Coordinates run right and down from the upper left corner.</summary>
public sealed class TextLayout
{
    private const string NotAtStart = "，。！？、；：）》」』】”’…—,.!?;:)]}%·~";
    private const string NotAtEnd = "（《「『【“‘([{";
    private const string Pauses = "，。！？、；：…,.!?;:";
    private const string SentenceEnds = "。！？…";

    /// <summary>A line that ends early, after a pause, still fills this share of the width. Shorter ones would look torn.</summary>
    private const float FullEnough = 0.55f;

    /// <summary>The same for a line that ends with its sentence: there a reader expects a rest.</summary>
    private const float FullEnoughForSentence = 0.4f;

    /// <summary>So many characters in a colour of their own or in quotes are a name, which stays on one line.</summary>
    private const int LongestName = 6;

    /// <summary>So many characters of a line at most go down with a word that would be torn.</summary>
    private const int MostCarried = 4;

    /// <summary>How many characters on each side of a place tell whether a word is torn there.</summary>
    private const int Surroundings = 5;

    private readonly List<StyledChar> characters = [];
    private readonly List<Placed> placed = [];
    private readonly List<(int Start, int End, float Width, float Top, float Height)> lines = [];
    private bool mayGrow;

    private readonly record struct Placed(SKTypeface Face, ushort Glyph, float X, float Advance, float Size);

    public float Width { get; private set; }

    public float Height { get; private set; }

    public int LineCount => lines.Count;

    /// <summary>Whether a line ends inside a word, or right after the first character of a sentence.</summary>
    public bool TearsWords => lines.Exists(line => line.End < characters.Count && (IsTorn(line.End) || IsFirstWordTorn(line.End)));

    /// <summary>The characters that show; tags are not among them.</summary>
    public int Length => characters.Count;

    public static TextLayout Of(string text, TextStyle style, float maxWidth = float.PositiveInfinity)
    {
        var layout = new TextLayout();
        layout.Set(text, style, maxWidth);
        return layout;
    }

    /// <param name="mayGrow">Whether the text may take more lines than it needs, so that each ends where a reader would pause.</param>
    public void Set(string text, TextStyle style, float maxWidth, bool mayGrow = false)
    {
        this.mayGrow = mayGrow;
        RichText.Parse(text, style.Rich, characters);
        placed.Clear();
        lines.Clear();

        foreach (var c in characters)
        {
            float size = c.Size ?? style.Size;
            var face = Fonts.For(c.Code, style.Thin);
            ushort glyph = c.Code < ' ' ? (ushort)0 : Fonts.Get(face, size).GetGlyph(c.Code);
            float advance = c.Code < ' ' ? 0 : Advance(face, glyph, size) + style.LetterSpacing;
            placed.Add(new Placed(face, glyph, 0, advance, size));
        }

        Break(style, maxWidth);
        Width = lines.Max(l => l.Width);
        Height = lines[^1].Top + lines[^1].Height;
    }

    public (float Width, float Top, float Height) Line(int index) => (lines[index].Width, lines[index].Top, lines[index].Height);

    public int LineOf(int character)
    {
        for (int i = 0; i < lines.Count; i++)
            if (character < lines[i].End)
                return i;

        return lines.Count - 1;
    }

    /// <summary>The box of a character, or of the place behind the last one, in a line that starts at 0.</summary>
    public SKRect BoxOf(int character)
    {
        var line = lines[LineOf(character)];
        if (character < placed.Count)
            return SKRect.Create(placed[character].X, line.Top, placed[character].Advance, line.Height);

        return SKRect.Create(line.Width, line.Top, 0, line.Height);
    }

    /// <summary>
    /// Runs of one typeface, size and colour, ready to be drawn; each line is shifted by what <paramref name="lineStart"/> returns.
    /// </summary>
    internal List<(SKTextBlob Blob, SKColor? Color)> Blobs(Func<float, float> lineStart, int visible)
    {
        var result = new List<(SKTextBlob, SKColor?)>();
        var glyphs = new List<ushort>();
        var points = new List<SKPoint>();
        foreach (var line in lines)
        {
            float left = lineStart(line.Width);
            for (int i = line.Start; i < Math.Min(line.End, visible); i++)
            {
                var at = placed[i];
                if (characters[i].Code > ' ')
                {
                    glyphs.Add(at.Glyph);
                    points.Add(new SKPoint(left + at.X, line.Top + Baseline(line.Height, at.Size)));
                }

                bool last = i + 1 == Math.Min(line.End, visible);
                if (glyphs.Count == 0 || !last && Same(i, i + 1))
                    continue;

                using var builder = new SKTextBlobBuilder();
                builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs), Fonts.Get(at.Face, at.Size), CollectionsMarshal.AsSpan(points));
                if (builder.Build() is { } blob)
                    result.Add((blob, characters[i].Color));

                glyphs.Clear();
                points.Clear();
            }
        }

        return result;
    }

    // Characters of a line stand on one baseline, a little above its lower edge.
    private static float Baseline(float lineHeight, float size) => lineHeight * 0.5f + size * 0.37f;

    private static float Advance(SKTypeface face, ushort glyph, float size)
    {
        var font = Fonts.Get(face, size);
        Span<float> widths = stackalloc float[1];
        font.GetGlyphWidths([glyph], widths, []);
        return widths[0];
    }

    private bool Same(int a, int b) =>
        placed[a].Face == placed[b].Face && placed[a].Size == placed[b].Size && characters[a].Color == characters[b].Color;

    private void Break(TextStyle style, float maxWidth)
    {
        int start = 0;
        float top = 0f;
        while (true)
        {
            int end = start;
            float width = 0f;
            while (end < placed.Count && characters[end].Code != '\n' && width + placed[end].Advance <= maxWidth + 0.01f)
                width += placed[end++].Advance;

            int next = end;
            if (end < placed.Count && characters[end].Code == '\n')
                next = end + 1;
            else if (end < placed.Count)
                next = KeepCompany(start, BreakAtPause(start, LineEnd(start, end), maxWidth), maxWidth);

            var line = Place(start, next, style);
            lines.Add((start, next, line.Width, top, line.Height));
            top += line.Height;

            // A text that ends in a line break has one more line, still empty.
            if (next >= placed.Count && (next == start || characters[next - 1].Code != '\n'))
                return;

            start = next;
        }
    }

    private (float Width, float Height) Place(int start, int end, TextStyle style)
    {
        float x = 0f;
        float size = start < end ? 0 : style.Size;
        float width = 0f;
        for (int i = start; i < end; i++)
        {
            placed[i] = placed[i] with { X = x };
            x += placed[i].Advance;
            size = MathF.Max(size, placed[i].Size);
            if (characters[i].Code > ' ')
                width = x;
        }

        return (end < placed.Count ? width : x, size * 1.25f * style.LineSpacing);
    }

    private int LineEnd(int start, int overflow) => Math.Max(BreakBefore(start, overflow), start + 1);

    /// <summary>
    /// Chinese puts no spaces between words, so a full line often ends in the middle of one. It ends after the last pause instead if that
    /// is near, and if the paragraph needs no more lines for it. The end of a sentence goes before any other pause, so that the next one
    /// isn't torn after its first words.
    /// </summary>
    private int BreakAtPause(int start, int end, float maxWidth)
    {
        // Even the last character may be wider than its line.
        if (end == characters.Count || !IsChineseLetter(end - 1) || !IsChineseLetter(end))
            return end;

        float width = 0f;
        for (int i = start; i < end; i++)
            width += placed[i].Advance;

        int pause = end;
        for (int i = end - 1; i > start; i--)
        {
            width -= placed[i].Advance;
            if (width < maxWidth * FullEnoughForSentence)
                break;
            if (!IsOneOf(Pauses, i - 1) || !MayBreakAt(i))
                continue;

            bool endsSentence = IsOneOf(SentenceEnds, i - 1);
            if (!endsSentence && (pause != end || width < maxWidth * FullEnough))
                continue;
            if (NeedsMoreLines(i, end, maxWidth))
                break;

            pause = i;
            if (endsSentence)
                break;
        }

        return pause == end ? KeepWord(start, end, maxWidth) : pause;
    }

    /// <summary>
    /// Where a line without a near pause ends: before a word that would be torn, if the paragraph needs no more lines for it.
    /// </summary>
    private int KeepWord(int start, int end, float maxWidth)
    {
        if (!IsTorn(end) && !IsHalfBeforePause(end))
            return end;

        for (int i = end - 1; i > start + 1 && i >= end - MostCarried; i--)
        {
            if (MayBreakAt(i) && !IsTorn(i))
                return NeedsMoreLines(i, end, maxWidth) ? end : i;
        }

        return end;
    }

    /// <summary>A lone character before a pause is nearly always the end of a word that began on the line above.</summary>
    private bool IsHalfBeforePause(int index) =>
        index + 1 < characters.Count && IsOneOf(Pauses, index + 1) && index > 1 && IsChineseLetter(index - 2);

    private bool IsFirstWordTorn(int index) =>
        index > 1 && IsOneOf(Pauses, index - 2) && IsChineseLetter(index - 1) && IsChineseLetter(index);

    private bool IsTorn(int index)
    {
        if (!IsChineseLetter(index - 1) || !IsChineseLetter(index))
            return false;
        if (IsInQuotedName(index))
            return true;

        int first = Math.Max(0, index - Surroundings);
        Span<char> around = stackalloc char[Math.Min(characters.Count, index + Surroundings) - first];
        for (int i = 0; i < around.Length; i++)
            around[i] = characters[first + i].Code < 0x10000 ? (char)characters[first + i].Code : ' ';

        return WordBreaks.IsTorn(around, index - first);
    }

    /// <summary>What stands in quotes is a name too, if it is as short as one.</summary>
    private bool IsInQuotedName(int index)
    {
        int start = index - 1, end = index;
        while (start > 0 && IsChineseLetter(start))
            start--;
        while (end < characters.Count - 1 && IsChineseLetter(end))
            end++;

        return characters[start].Code == '“' && characters[end].Code == '”' && end - start - 1 <= LongestName;
    }

    /// <summary>Whether the rest of a paragraph takes more lines from one place than from a later one.</summary>
    private bool NeedsMoreLines(int early, int late, float maxWidth)
    {
        if (mayGrow)
            return false;

        // Once both ways break at the same place, they go on alike.
        while (early != late)
        {
            if (late < 0)
                return true;
            if (early < 0)
                return false;

            (early, late) = (NextLine(early, maxWidth), NextLine(late, maxWidth));
        }

        return false;
    }

    /// <summary>Where the line after this one begins, or -1 if this is the paragraph's last.</summary>
    private int NextLine(int start, float maxWidth)
    {
        int end = start;
        for (float width = 0f; end < placed.Count && characters[end].Code != '\n'; end++)
        {
            width += placed[end].Advance;
            if (width > maxWidth + 0.01f)
                return LineEnd(start, end);
        }

        return -1;
    }

    private bool IsChineseLetter(int index) =>
        characters[index].Code > 0x2e80 && !IsOneOf(NotAtStart, index) && !IsOneOf(NotAtEnd, index);

    private bool IsOneOf(string marks, int index) => characters[index].Code < 0x10000 && marks.Contains((char)characters[index].Code);

    /// <summary>The latest place at or before an overflow where a line may end.</summary>
    private int BreakBefore(int start, int overflow)
    {
        for (int i = overflow; i > start; i--)
            if (MayBreakAt(i))
                return i;

        return overflow;
    }

    /// <summary>
    /// Where to break so that a paragraph doesn't end in a line with a single character: one more goes down with it, or the whole word.
    /// </summary>
    private int KeepCompany(int start, int end, float maxWidth)
    {
        if (LettersFrom(end) != 1)
            return end;

        int nearest = end;
        for (int i = end - 1; i > start + 1 && (nearest == end || i >= end - MostCarried); i--)
        {
            if (LettersFrom(i) < 2 || !MayBreakAt(i))
                continue;
            if (NextLine(i, maxWidth) >= 0)
                break;
            if (!IsTorn(i))
                return i;
            if (nearest == end)
                nearest = i;
        }

        return nearest;
    }

    /// <summary>How many characters other than punctuation the paragraph still has; more than two count as two.</summary>
    private int LettersFrom(int start)
    {
        int letters = 0;
        for (int i = start; i < characters.Count && characters[i].Code != '\n' && letters < 2; i++)
            if (characters[i].Code > ' ' && (characters[i].Code > 0xffff || !NotAtStart.Contains((char)characters[i].Code)))
                letters++;

        return letters;
    }

    private bool MayBreakAt(int index) => MayBreak(characters[index - 1].Code, characters[index].Code) && !IsInName(index);

    private bool IsInName(int index)
    {
        if (characters[index].Color is not { } color || characters[index - 1].Color != color)
            return false;

        int start = index - 1, end = index + 1;
        while (start > 0 && characters[start - 1].Color == color)
            start--;
        while (end < characters.Count && characters[end].Color == color)
            end++;

        return end - start <= LongestName;
    }

    private static bool MayBreak(int before, int after)
    {
        if (after <= ' ')
            return false;
        if (after < 0x10000 && NotAtStart.Contains((char)after))
            return false;
        if (before < 0x10000 && NotAtEnd.Contains((char)before))
            return false;

        return before <= ' ' || before > 0x2e80 || after > 0x2e80;
    }
}

/*
 * Turns a marked-up string into one entry per character, each with the colour and size in force
 * there. Parse walks the text and hands each "<" to Tag, which changes two stacks that live for
 * one call; their tops style the characters that follow. A null colour or size leaves the choice
 * to the caller.
 */
using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>One character with the style that the tags around it give.</summary>
internal readonly record struct StyledChar(int Code, SKColor? Color, float? Size);

/// <summary>Reads colour and size tags: <c>&lt;color=#ff0000&gt;</c>, <c>&lt;size=30&gt;</c>. What is no tag stays text.</summary>
internal static class RichText
{
    private static readonly Dictionary<string, SKColor> named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = new(0xffe5484f), ["green"] = new(0xff5c9e43), ["blue"] = new(0xff4a90c2), ["yellow"] = new(0xfff2b632),
        ["orange"] = new(0xffee7d4c), ["white"] = SKColors.White,
        ["black"] = SKColors.Black, ["brown"] = new(0xff6e4226), ["grey"] = new(0xff9a8a7c),
    };

    public static void Parse(string text, bool rich, List<StyledChar> into)
    {
        into.Clear();
        var colors = new Stack<SKColor?>();
        var sizes = new Stack<float?>();
        for (int i = 0; i < text.Length; i++)
        {
            // Tag has already changed the stacks when it returns a length; 0 means the "<" goes on
            // as an ordinary character.
            if (rich && text[i] == '<' && Tag(text, i, colors, sizes) is var length and > 0)
            {
                // The loop adds the last one: "<size=30>" has 9 characters, so i moves by 8 here.
                i += length - 1;
                continue;
            }

            // Leaves "\r\n" as a single line break.
            if (text[i] == '\r')
                continue;

            // A surrogate pair becomes one entry, so indexes into the list differ from those into
            // the string.
            int code = char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1])
                ? char.ConvertToUtf32(text[i], text[++i])
                : text[i];
            into.Add(new StyledChar(code, colors.TryPeek(out var color) ? color : null, sizes.TryPeek(out float? size) ? size : null));
        }
    }

    /// <summary>The text as it is shown, without its tags.</summary>
    public static string Plain(string text)
    {
        var characters = new List<StyledChar>();
        Parse(text, rich: true, characters);
        return string.Concat(characters.Select(c => char.ConvertFromUtf32(c.Code)));
    }

    /// <summary>
    /// Returns the tag's length with both brackets, or 0 with the stacks untouched. Colours and
    /// sizes nest independently, and a closing tag with nothing open is still swallowed, as are b
    /// and i, which set no style.
    /// </summary>
    private static int Tag(string text, int start, Stack<SKColor?> colors, Stack<float?> sizes)
    {
        int end = text.IndexOf('>', start);
        // Allows at most 23 characters between the brackets, so a stray "<" doesn't pair with a
        // distant ">".
        if (end < 0 || end - start > 24)
            return 0;

        var tag = text.AsSpan(start + 1, end - start - 1);
        if (tag is "/color")
            colors.TryPop(out _);
        else if (tag is "/size")
            sizes.TryPop(out _);
        else if (tag.StartsWith("color=") && Color(tag[6..].Trim('"')) is { } color)
            colors.Push(color);
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out float size))
            sizes.Push(size);
        else if (tag is not ("b" or "/b" or "i" or "/i"))
            return 0;

        return end - start + 1;
    }

    /// <summary>
    /// Names go first, in any case; null makes Tag leave the whole tag as text.
    /// </summary>
    private static SKColor? Color(ReadOnlySpan<char> text)
    {
        if (named.TryGetValue(text.ToString(), out var known))
            return known;

        return Conversion.TryColor(text, out var color) ? color : null;
    }
}

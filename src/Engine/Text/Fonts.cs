using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>The game's typeface, with the system's fonts behind it for characters that it lacks.</summary>
public static class Fonts
{
    private const string Family = "LXGW WenKai";

    private static readonly Lazy<SKTypeface> main = new(() => Find(SKFontStyle.Bold));
    private static readonly Lazy<SKTypeface> light = new(() => Find(SKFontStyle.Normal));
    private static readonly ConcurrentDictionary<int, SKTypeface> others = [];
    private static readonly ConcurrentDictionary<(SKTypeface, float), SKFont> fonts = [];

    /// <summary>For those who draw without a world.</summary>
    public static SKTypeface Main => main.Value;

    /// <summary>The first character of a text that no font of the system can draw, or null. A box stands in for it.</summary>
    public static string? Missing(string text)
    {
        foreach (var character in text.EnumerateRunes())
            if (character.Value > '~' && Get(For(character.Value, thin: false), 16).GetGlyph(character.Value) == 0)
                return character.ToString();

        return null;
    }

    internal static SKFont Get(SKTypeface face, float size) => fonts.GetOrAdd((face, size), static key => new SKFont(key.Item1, key.Item2)
    {
        Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias,
    });

    /// <summary>The typeface that can draw a character; the main one wherever possible.</summary>
    internal static SKTypeface For(int character, bool thin)
    {
        var face = (thin ? light : main).Value;
        if (character < ' ' || Get(face, 16).GetGlyph(character) != 0)
            return face;

        return others.GetOrAdd(character, static (c, fallback) =>
        {
            var found = SKFontManager.Default.MatchCharacter(c);
            if (found == null)
                Log.Warn($"No font can draw \"{char.ConvertFromUtf32(c)}\"");

            return found ?? fallback;
        }, face);
    }

    /// <summary>A published game brings its typeface along. Else the system's is taken, or any with Chinese characters.</summary>
    private static SKTypeface Find(SKFontStyle style)
    {
        string weight = style == SKFontStyle.Bold ? "Bold" : "Regular";
        string own = Path.Combine(AppContext.BaseDirectory, "fonts", $"LXGWWenKai-{weight}.ttf");
        return File.Exists(own) && SKTypeface.FromFile(own) is { } found ? found : FindOnSystem(style);
    }

    private static SKTypeface FindOnSystem(SKFontStyle style) =>
        SKFontManager.Default.MatchFamily(Family, style) is { } found && found.FamilyName.StartsWith(Family, StringComparison.Ordinal)
            ? found
            : SKFontManager.Default.MatchCharacter(null, style, ["zh-Hans"], '猫') ?? SKTypeface.Default;
}

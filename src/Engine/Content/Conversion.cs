/*
 * Turns the text of content files into typed values. Parse unwraps nullables, reads enums itself
 * and passes other types to a delegate from one shared table, which Add can extend while the
 * program runs. The vector and colour readers serve that table and can also be called directly.
 * Numbers are read with the invariant culture, so a file means the same on every machine. Text
 * that doesn't fit ends in an exception for the caller to catch; only TryColor answers with false.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Turns the texts of content files into values.</summary>
public static class Conversion
{
    /// <summary>
    /// The world is passed along because sounds, templates and materials are bound to it; the plain
    /// values ignore it.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, World, object?>> parsers = new()
    {
        [typeof(string)] = (t, _) => t,
        [typeof(int)] = (t, _) => int.Parse(t, CultureInfo.InvariantCulture),
        [typeof(uint)] = (t, _) => uint.Parse(t, CultureInfo.InvariantCulture),
        [typeof(long)] = (t, _) => long.Parse(t, CultureInfo.InvariantCulture),
        [typeof(float)] = (t, _) => Number(t),
        [typeof(double)] = (t, _) => double.Parse(t, CultureInfo.InvariantCulture),
        [typeof(bool)] = (t, _) => bool.Parse(t),
        [typeof(Vector2)] = (t, _) => Vector2(t),
        [typeof(Vector3)] = (t, _) => Vector3(t),
        [typeof(Vector4)] = (t, _) => Vector4(t),
        [typeof(SKColor)] = (t, _) => Color(t),
        [typeof(SoundClip)] = (t, world) => world.Sounds.Find(t) ?? throw new FormatException($"There is no sound {t}"),
        [typeof(Template)] = (t, world) => new Template(world, t),
        [typeof(PhysicsMaterial)] = (t, world) => world.Physics.Material(t),
    };

    /// <summary>Teaches content files a further type of value.</summary>
    public static void Add<T>(Func<string, World, T> parser)
    {
        // Guards against Parser reading the table on another thread meanwhile. Adding a type twice
        // replaces its earlier parser, built-in ones included.
        lock (parsers)
            parsers[typeof(T)] = (t, w) => parser(t, w);
    }

    public static bool Knows(Type type) =>
        type.IsEnum || Nullable.GetUnderlyingType(type) is { } inner && Knows(inner) || Parser(type) != null;

    public static object? Parse(Type type, string text, World world)
    {
        // Comes before the enum test because a nullable enum is not itself an enum type. Empty
        // text is null here, while the same text for a plain int fails.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text.Length == 0 ? null : Parse(inner, text, world);
        // An unknown name raises ArgumentException, not FormatException, so callers must expect
        // both.
        if (type.IsEnum)
            return Enum.Parse(type, text, ignoreCase: true);

        var parser = Parser(type) ?? throw new FormatException($"A {type.Name} can't be written as text");
        return parser(text, world);
    }

    /// <summary>
    /// This style allows a sign, a point and an exponent but no thousands separator, so "1,5" fails
    /// instead of becoming 15.
    /// </summary>
    public static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>
    /// Commas and blanks separate alike and empty pieces are dropped: "1, 2" and "1 2" both give
    /// two numbers, and empty text gives an empty array.
    /// </summary>
    public static float[] Numbers(string text) =>
        [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <summary>Two numbers, or one for both.</summary>
    public static Vector2 Vector2(string text) => Numbers(text) switch
    {
        [var both] => new Vector2(both),
        [var x, var y] => new Vector2(x, y),
        _ => throw new FormatException($"Two numbers are wanted, not \"{text}\""),
    };

    /// <summary>Three numbers; two leave z at 0, one stands for all.</summary>
    public static Vector3 Vector3(string text) => Numbers(text) switch
    {
        [var all] => new Vector3(all),
        [var x, var y] => new Vector3(x, y, 0),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => throw new FormatException($"Three numbers are wanted, not \"{text}\""),
    };

    /// <summary>Four numbers, or one for all.</summary>
    public static Vector4 Vector4(string text) => Numbers(text) switch
    {
        [var all] => new Vector4(all),
        [var x, var y, var z, var w] => new Vector4(x, y, z, w),
        _ => throw new FormatException($"Four numbers are wanted, not \"{text}\""),
    };

    /// <summary>rrggbb or rrggbbaa, with or without a leading #.</summary>
    public static SKColor Color(string text) =>
        TryColor(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour; write rrggbb or rrggbbaa");

    /// <summary>
    /// The colour is assigned even on failure, so use it only when the result is true.
    /// </summary>
    public static bool TryColor(ReadOnlySpan<char> text, out SKColor color)
    {
        var hex = text.Trim().TrimStart('#');
        bool isNumber = uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint x);
        // SKColor wants alpha in the top byte. Six digits get ff there; with eight, the last two
        // move to the front, so 11223380 becomes 80112233.
        color = hex.Length == 6 ? new SKColor(x | 0xff000000) : new SKColor((x >> 8) | (x << 24));
        // The length is tested as well, because "fff" is a valid hex number but no colour.
        return isNumber && hex.Length is (6 or 8);
    }

    private static Func<string, World, object?>? Parser(Type type)
    {
        lock (parsers)
            return parsers.GetValueOrDefault(type);
    }
}

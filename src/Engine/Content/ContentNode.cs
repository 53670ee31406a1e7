/*
 * Turns the attributes of one XML element into typed values: text, numbers, vectors, points and
 * colours. The typed getters go through Has or Text, which note the name as known, so a reader
 * first asks for all that it understands and calls DemandNoOther last; any earlier, it would
 * reject attributes still to be read. Text puts in parameter values before anything is parsed.
 * What can't be read is thrown as a ContentException with the file and the element's line.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// An element of a model, clip, animator or timeline file. Its attributes may name parameters, such as <c>color="$fur"</c>; one
/// that nothing has read is a mistake, which <see cref="DemandNoOther"/> reports.
/// </summary>
internal sealed partial class ContentNode(string file, XElement element, IReadOnlyDictionary<string, string>? parameters = null)
{
    /// <summary>
    /// Applies reads "when" without Has or Text, so it must be known from the start, or
    /// DemandNoOther would refuse it.
    /// </summary>
    private readonly HashSet<string> known = ["when"];

    public string Kind => element.Name.LocalName;

    public IEnumerable<XElement> Children => element.Elements();

    public IEnumerable<string> OtherAttributes => element.Attributes().Select(a => a.Name.LocalName).Where(name => !known.Contains(name));

    /// <summary>The name of a left joint's counterpart: the word L becomes R.</summary>
    public static string OtherSide(string joint) => string.Join(' ', joint.Split(' ').Select(word => word == "L" ? "R" : word));

    public ContentException Fault(string problem) => ContentException.At(file, element, problem);

    public bool Has(string name)
    {
        // Asking is enough to make a name known, whether or not the attribute is there.
        known.Add(name);
        return element.Attribute(name) != null;
    }

    public string Text(string name, string? otherwise = null)
    {
        known.Add(name);
        string text = element.Attribute(name)?.Value ?? otherwise ?? throw Fault($"<{Kind}> needs {name}=\"...\"");
        // With fur set to #f4a259, "$fur*0.9" becomes "#f4a259*0.9". This holds for the fallback
        // text too, and values put in are not searched for further parameters.
        return text.Contains('$')
            ? Parameter().Replace(text, m => parameters?.GetValueOrDefault(m.Groups[1].Value) ?? throw Fault($"no parameter {m.Value}"))
            : text;
    }

    /// <summary>
    /// The fallback is for a missing attribute only; an empty one reaches Parse and is a fault.
    /// </summary>
    public float Number(string name, float otherwise) => Has(name) ? Parse(name, Text(name)) : otherwise;

    /// <summary>
    /// The cast cuts towards zero: 2.9 gives 2.
    /// </summary>
    public int Whole(string name, int otherwise) => (int)Number(name, otherwise);

    /// <summary>
    /// Empty text gives an empty array, so callers that need a certain count check the length.
    /// </summary>
    public float[] Numbers(string name, string? otherwise = null) =>
        [.. Text(name, otherwise).Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => Parse(name, part))];

    /// <summary>Three numbers, or one for all three.</summary>
    public Vector3 Vector(string name, Vector3 otherwise)
    {
        if (!Has(name))
            return otherwise;

        float[] numbers = Numbers(name);
        return numbers.Length switch
        {
            1 => new Vector3(numbers[0]),
            3 => new Vector3(numbers[0], numbers[1], numbers[2]),
            _ => throw Fault($"{name} takes one or three numbers"),
        };
    }

    public Vector2[] Points2(string name)
    {
        float[] numbers = Numbers(name);
        // Two points are the least, so "1 2" is a fault although it is a pair.
        if (numbers.Length < 4 || numbers.Length % 2 != 0)
            throw Fault($"{name} takes pairs of numbers");

        return [.. numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];
    }

    public Vector3[] Points3(string name)
    {
        float[] numbers = Numbers(name);
        if (numbers.Length < 6 || numbers.Length % 3 != 0)
            throw Fault($"{name} takes at least two points of three numbers");

        return [.. numbers.Chunk(3).Select(three => new Vector3(three[0], three[1], three[2]))];
    }

    /// <summary>A colour as #rrggbb or #rrggbbaa, with an optional brightness: <c>#f4a259*0.9</c>.</summary>
    public Vector4 Color(string name, string? otherwise = null)
    {
        string[] parts = Text(name, otherwise).Split('*');
        string digits = parts[0].Trim().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgba))
            throw Fault($"{name} is no colour: {parts[0]}");

        // Makes room for a full alpha: f4a259 becomes f4a259ff.
        if (digits.Length == 6)
            rgba = rgba << 8 | 255;

        float bright = parts.Skip(1).Aggregate(1f, (all, part) => all * Parse(name, part));
        // Brightness leaves alpha alone, and nothing is clamped: #80ff00*0.5 gives about 0.25,
        // 0.5, 0 and 1.
        return new Vector4((rgba >> 24) * bright, (rgba >> 16 & 255) * bright, (rgba >> 8 & 255) * bright, rgba & 255) / 255;
    }

    /// <summary>Whether a condition such as <c>hair=long|tail coat!=none</c> holds; all of its parts must.</summary>
    public bool Applies()
    {
        string? condition = element.Attribute("when")?.Value;
        return condition == null || condition.Split(' ', StringSplitOptions.RemoveEmptyEntries).All(Holds);
    }

    public void DemandNoOther()
    {
        if (OtherAttributes.FirstOrDefault() is { } other)
            throw Fault($"<{Kind}> has no {other}");
    }

    private bool Holds(string condition)
    {
        string[] sides = condition.Split('=');
        if (sides.Length != 2)
            throw Fault($"unclear condition: {condition}");

        string value = parameters?.GetValueOrDefault(sides[0].TrimEnd('!')) ?? throw Fault($"no parameter {sides[0]}");
        // "coat!=none" was split into "coat!" and "none". If coat is none, the match is true and
        // so is the "!", which makes the condition false.
        return sides[1].Split('|').Contains(value) != sides[0].EndsWith('!');
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal sign on any machine.
    /// </summary>
    private float Parse(string name, string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Fault($"{name} is no number: {text}");

    [GeneratedRegex(@"\$(\w+)")]
    private static partial Regex Parameter();
}

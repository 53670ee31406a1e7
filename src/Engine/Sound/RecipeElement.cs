using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// An element of a sound recipe. Attributes that it lacks come from the voice that it names. One that nothing has read is a
/// mistake, which <see cref="RejectUnknown"/> reports.
/// </summary>
internal sealed class RecipeElement(XElement element, RecipeElement? basis = null)
{
    private readonly HashSet<string> asked = ["name", "voice", "folders"];

    public XElement Xml => element;

    public string? Text(string name)
    {
        asked.Add(name);
        return element.Attribute(name)?.Value ?? basis?.Text(name);
    }

    public float Number(string name, float missing = 0) => Parsed(name, Conversion.Number, missing);

    public Contour? Curve(string name) => Parsed<Contour?>(name, Contour.Parse, null);

    /// <summary>Several numbers in one attribute; those left out are 0.</summary>
    public float[] Numbers(string name, int count)
    {
        float[] numbers = Parsed(name, text => text.Split(' ').Select(Conversion.Number).ToArray(), []);
        Array.Resize(ref numbers, count);
        return numbers;
    }

    public IEnumerable<RecipeElement> Children(string name) =>
        element.Elements(name).Any() || basis == null
            ? element.Elements(name).Select(child => new RecipeElement(child))
            : basis.Children(name);

    public void RejectUnknown()
    {
        if (element.Attributes().FirstOrDefault(attribute => !asked.Contains(attribute.Name.LocalName)) is { } unknown)
            throw Fault($"Unknown attribute {unknown.Name}");
    }

    public RecipeException Fault(string message) => new(((IXmlLineInfo)element).LineNumber, $"<{element.Name}>: {message}");

    private T Parsed<T>(string name, Func<string, T> parse, T missing)
    {
        if (Text(name) is not { } text)
            return missing;

        try
        {
            return parse(text);
        }
        catch (FormatException)
        {
            throw Fault($"{name} cannot be \"{text}\"");
        }
    }
}

/// <summary>A recipe that cannot be played as it is written.</summary>
public sealed class RecipeException(int line, string message) : Exception(message)
{
    public int Line { get; } = line;
}

using System.Globalization;
using System.Runtime.InteropServices;
using System.Xml;

namespace RapidXml;

/// <summary>
/// One document of the XML library: its elements and attributes, numbered from 1 in the order of the text, so that a wrong number
/// finds nothing instead of foreign memory. Texts and comments are passed over.
/// </summary>
internal sealed class XmlText
{
    private readonly List<Element> elements = [];
    private readonly List<Attribute> attributes = [];
    private readonly Dictionary<string, nint> texts = [];

    public XmlText(string text)
    {
        // A document that defines its own entities could grow without end, or ask for other files.
        var rules = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

        // Editors put this mark before the text, and a reader of strings takes it for a letter.
        const char ByteOrderMark = '\uFEFF';
        using var reader = XmlReader.Create(new StringReader(text.TrimStart(ByteOrderMark)), rules);
        try
        {
            Read(reader);
        }
        catch (XmlException fault)
        {
            elements.Clear();
            attributes.Clear();
            Error = fault.Message;
        }
    }

    private int Top => elements.Count > 0 ? 1 : 0;

    /// <summary>Why nothing was read; empty when all is well.</summary>
    public string Error { get; } = "";

    public int FirstChild(int element, string? name) => Next(element == 0 ? Top : Of(element)?.FirstChild ?? 0, name);

    public int NextSibling(int element, string? name) => Next(Of(element)?.Next ?? 0, name);

    public int CountChildren(int element)
    {
        int count = 0;
        for (int child = FirstChild(element, null); child != 0; child = NextSibling(child, null))
            count++;

        return count;
    }

    public int FirstAttribute(int element, string? name) =>
        Of(element) is { } owner ? Find(owner.FirstAttribute, owner.EndOfAttributes, name) : 0;

    public int NextAttribute(int attribute, string? name) =>
        AttributeOf(attribute) is { } known ? Find(attribute + 1, elements[known.Owner - 1].EndOfAttributes, name) : 0;

    public int CountAttributes(int element) => Of(element) is { } owner ? owner.EndOfAttributes - owner.FirstAttribute : 0;

    public string? NameOf(int element) => Of(element)?.Name;

    public string? AttributeName(int attribute) => AttributeOf(attribute)?.Name;

    public string? AttributeValue(int attribute) => AttributeOf(attribute)?.Value;

    /// <summary>The text for callers outside of .NET. It belongs to the document.</summary>
    public nint Share(string? text)
    {
        if (text == null)
            return 0;

        if (!texts.TryGetValue(text, out nint shared))
            texts[text] = shared = Marshal.StringToCoTaskMemUTF8(text);

        return shared;
    }

    public void Free()
    {
        foreach (nint text in texts.Values)
            Marshal.FreeCoTaskMem(text);

        texts.Clear();
    }

    /// <summary>True for "true" in any case and for numbers but 0.</summary>
    public static bool ToBool(string? text) => bool.TryParse(text, out bool value) ? value : ToNumber<double>(text) != 0;

    /// <summary>0 where the text is no such number.</summary>
    public static T ToNumber<T>(string? text) where T : struct, System.Numerics.INumberBase<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : default;

    private void Read(XmlReader reader)
    {
        var open = new Stack<int>();
        int last = 0;
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement)
                last = open.Pop();
            if (reader.NodeType != XmlNodeType.Element)
                continue;

            var element = new Element(reader.Name, attributes.Count + 1);
            elements.Add(element);
            int number = elements.Count;
            if (last != 0)
                elements[last - 1].Next = number;
            else if (open.TryPeek(out int parent))
                elements[parent - 1].FirstChild = number;

            bool isEmpty = reader.IsEmptyElement;
            while (reader.MoveToNextAttribute())
                attributes.Add(new Attribute(reader.Name, reader.Value, number));

            element.EndOfAttributes = attributes.Count + 1;
            last = isEmpty ? number : 0;
            if (!isEmpty)
                open.Push(number);
        }
    }

    private int Next(int element, string? name)
    {
        while (element != 0 && name != null && elements[element - 1].Name != name)
            element = elements[element - 1].Next;

        return element;
    }

    private int Find(int from, int end, string? name)
    {
        while (from < end && name != null && attributes[from - 1].Name != name)
            from++;

        return from < end ? from : 0;
    }

    private Element? Of(int element) => element > 0 && element <= elements.Count ? elements[element - 1] : null;

    private Attribute? AttributeOf(int attribute) => attribute > 0 && attribute <= attributes.Count ? attributes[attribute - 1] : null;

    private sealed class Element(string name, int firstAttribute)
    {
        public string Name => name;

        public int FirstAttribute => firstAttribute;

        public int EndOfAttributes { get; set; }

        public int FirstChild { get; set; }

        public int Next { get; set; }
    }

    private sealed record Attribute(string Name, string Value, int Owner);
}

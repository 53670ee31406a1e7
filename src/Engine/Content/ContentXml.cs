using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads XML so that each element knows its line. What can't be read is a fault of the content.</summary>
internal static class ContentXml
{
    /// <param name="name">The file as messages show it.</param>
    public static XElement Load(string path, string name) => Load(() => File.OpenRead(path), name);

    public static XElement Load(Func<Stream> open, string name) => Read(name, () =>
    {
        using var file = open();
        return XElement.Load(file, LoadOptions.SetLineInfo);
    });

    public static XElement Parse(string text, string name) => Read(name, () => XElement.Parse(text, LoadOptions.SetLineInfo));

    private static XElement Read(string name, Func<XElement> read)
    {
        try
        {
            return read();
        }
        catch (XmlException fault)
        {
            throw new ContentException(name, fault.LineNumber, fault.Message, fault);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new ContentException(name, 0, fault.Message, fault);
        }
    }
}

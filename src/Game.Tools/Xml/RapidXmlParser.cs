using System.Xml;

namespace RapidXml;

/// <summary>Reads an XML text and walks through its elements. Dispose it; what was taken from it then finds nothing.</summary>
public partial class RapidXmlParser : IDisposable
{
    public const string PluginName = "RapidXml";

    public nint NativeDocumentPtr { get; private set; }

    /// <summary>Reads a text in place of an earlier one.</summary>
    /// <exception cref="XmlException">The text is no XML, for the reason given.</exception>
    public void Load(string text)
    {
        Dispose();
        NativeDocumentPtr = EntryPoints.Load(text);
        if (EntryPoints.LastError(NativeDocumentPtr) is { Length: > 0 } error)
            throw new XmlException(error);
    }

    public virtual void Dispose()
    {
        if (NativeDocumentPtr != 0)
            EntryPoints.Dispose(NativeDocumentPtr);

        NativeDocumentPtr = 0;
    }
}

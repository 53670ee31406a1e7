namespace RapidXml;

public partial class RapidXmlParser
{
    /// <summary>The top element, if it has this name.</summary>
    [PublicAPI]
    public NodeElement FirstNode(string? name = null) => new(this, EntryPoints.Step("FirstNodePtr", NativeDocumentPtr, 0, name));
}

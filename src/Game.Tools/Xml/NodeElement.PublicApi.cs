using System.Diagnostics;

namespace RapidXml;

public readonly partial record struct NodeElement
{
    [DebuggerHidden]
    [PublicAPI]
    public static void EditorAssert(bool condition)
    {
        if (!condition && Debugger.IsAttached)
            Debugger.Break();
    }

    [PublicAPI]
    public NodeElement FirstNode(string? name = null) => new(Document, Step("FirstNodePtr", name));

    [PublicAPI]
    public NodeElement NextSibling(string? name = null) => new(Document, Step("NextSiblingPtr", name));

    [PublicAPI]
    public NodeAttribute FirstAttribute(string? name = null) => new(Document, Step("FirstAttributePtr", name));
}

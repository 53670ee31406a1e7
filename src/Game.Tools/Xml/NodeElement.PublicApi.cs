/*
 * Walks from an element to its children, siblings and attributes, and reads attribute values by
 * name. Each query names an entry point and passes the document's handle with the element's own.
 * What a search finds is wrapped with the same Document; a handle of 0 gives a result whose
 * IsValid is false, so callers check that instead of null.
 */
using System.Diagnostics;

namespace RapidXml;

public readonly partial record struct NodeElement
{
    /// <summary>
    /// Hidden from the debugger, so that a false condition stops at the caller. Without a debugger
    /// attached, it passes silently.
    /// </summary>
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

    [PublicAPI]
    public bool HasAttribute(string name) => Ask<int>("HasAttribute", name) != 0;

    /// <summary>
    /// False for a missing attribute as well; HasAttribute tells the two apart.
    /// </summary>
    [PublicAPI]
    public bool AttributeBool(string name) => Ask<int>("AttributeBool", name) != 0;

    [PublicAPI]
    public int AttributeInt(string name) => Ask<int>("AttributeInt", name);

    [PublicAPI]
    public uint AttributeUInt(string name) => Ask<uint>("AttributeUInt", name);

    [PublicAPI]
    public float AttributeFloat(string name) => Ask<float>("AttributeFloat", name);

    [PublicAPI]
    public string AttributeString(string name) => EntryPoints.Text(Ask<nint>("AttributeStringPtr", name));

    [PublicAPI]
    public string Attribute(string name) => AttributeString(name);

    [PublicAPI]
    public int GetChildNodeCount() => EntryPoints.Ask<int>("GetChildNodeCount", Holder, NativeNodePtr);

    [PublicAPI]
    public int GetAttributeCount() => EntryPoints.Ask<int>("GetAttributeCount", Holder, NativeNodePtr);
}

using System.Diagnostics;
using System.Xml;

namespace RapidXml;

/// <summary>Reads an XML text and walks through its elements. Dispose it; what was taken from it then finds nothing.</summary>
public class RapidXmlParser : IDisposable
{
    public const string PluginName = "RapidXml";

    public nint NativeDocumentPtr { get; private set; }

    /// <summary>Reads a text in place of an earlier one.</summary>
    /// <exception cref="XmlException">The text is no XML, for the reason given.</exception>
    public void Load(string text)
    {
        Dispose();
        NativeDocumentPtr = EntryPoints.Load(text);
        if (EntryPoints.LastError(NativeDocumentPtr) is { Length: > 0 } error) throw new XmlException(error);
    }

    public virtual void Dispose()
    {
        if (NativeDocumentPtr != 0) EntryPoints.Dispose(NativeDocumentPtr);
        NativeDocumentPtr = 0;
    }

    /// <summary>The top element, if it has this name.</summary>
    public NodeElement FirstNode(string? name = null) => new(this, EntryPoints.Step("FirstNodePtr", NativeDocumentPtr, 0, name));
}

/// <summary>An element, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly record struct NodeElement(RapidXmlParser? Document, nint NativeNodePtr)
{
    public bool IsValid => Document != null && NativeNodePtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

    [DebuggerHidden]
    public static void EditorAssert(bool condition)
    {
        if (!condition && Debugger.IsAttached) Debugger.Break();
    }

    public NodeElement FirstNode(string? name = null) => new(Document, Step("FirstNodePtr", name));

    public NodeElement NextSibling(string? name = null) => new(Document, Step("NextSiblingPtr", name));

    public NodeAttribute FirstAttribute(string? name = null) => new(Document, Step("FirstAttributePtr", name));

    public bool HasAttribute(string name) => Ask<int>("HasAttribute", name) != 0;

    public bool AttributeBool(string name) => Ask<int>("AttributeBool", name) != 0;

    public int AttributeInt(string name) => Ask<int>("AttributeInt", name);

    public uint AttributeUInt(string name) => Ask<uint>("AttributeUInt", name);

    public float AttributeFloat(string name) => Ask<float>("AttributeFloat", name);

    public string AttributeString(string name) => EntryPoints.Text(Ask<nint>("AttributeStringPtr", name));

    public string Attribute(string name) => AttributeString(name);

    public string GetName() => EntryPoints.Text(EntryPoints.Ask<nint>("GetNodeTagPtr", Holder, NativeNodePtr));

    public int GetChildNodeCount() => EntryPoints.Ask<int>("GetChildNodeCount", Holder, NativeNodePtr);

    public int GetAttributeCount() => EntryPoints.Ask<int>("GetAttributeCount", Holder, NativeNodePtr);

    private nint Step(string entry, string? name) => EntryPoints.Step(entry, Holder, NativeNodePtr, name);

    private T Ask<T>(string entry, string name) where T : unmanaged => EntryPoints.Ask<T>(entry, Holder, NativeNodePtr, name);
}

/// <summary>An attribute, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly record struct NodeAttribute(RapidXmlParser? Document, nint NativeAttrPtr)
{
    public bool IsValid => Document != null && NativeAttrPtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

    [DebuggerHidden]
    public static void EditorAssert(bool condition) => NodeElement.EditorAssert(condition);

    public string GetName() => EntryPoints.Text(Ask<nint>("GetAttributeNamePtr"));

    public string GetValue() => EntryPoints.Text(Ask<nint>("GetAttributeValuePtr"));

    public bool GetBool() => Ask<int>("GetAttributeValueBool") != 0;

    public int GetInt() => Ask<int>("GetAttributeValueInt");

    public uint GetUInt() => Ask<uint>("GetAttributeValueUInt");

    public long GetInt64() => Ask<long>("GetAttributeValueInt64");

    public ulong GetUInt64() => Ask<ulong>("GetAttributeValueUInt64");

    public float GetFloat() => Ask<float>("GetAttributeValueFloat");

    public double GetDouble() => Ask<double>("GetAttributeValueDouble");

    public NodeAttribute NextAttribute(string? name = null) =>
        new(Document, EntryPoints.Step("NextAttributePtr", Holder, NativeAttrPtr, name));

    private T Ask<T>(string entry) where T : unmanaged => EntryPoints.Ask<T>(entry, Holder, NativeAttrPtr);
}

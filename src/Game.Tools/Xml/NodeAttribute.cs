using System.Diagnostics;

namespace RapidXml;

/// <summary>An attribute, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly record struct NodeAttribute(RapidXmlParser? Document, nint NativeAttrPtr)
{
    public bool IsValid => Document != null && NativeAttrPtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

    [PublicAPI]
    [DebuggerHidden]
    public static void EditorAssert(bool condition) => NodeElement.EditorAssert(condition);

    public string GetName() => EntryPoints.Text(Ask<nint>("GetAttributeNamePtr"));

    [PublicAPI]
    public string GetValue() => EntryPoints.Text(Ask<nint>("GetAttributeValuePtr"));

    [PublicAPI]
    public bool GetBool() => Ask<int>("GetAttributeValueBool") != 0;

    [PublicAPI]
    public int GetInt() => Ask<int>("GetAttributeValueInt");

    [PublicAPI]
    public uint GetUInt() => Ask<uint>("GetAttributeValueUInt");

    [PublicAPI]
    public long GetInt64() => Ask<long>("GetAttributeValueInt64");

    [PublicAPI]
    public ulong GetUInt64() => Ask<ulong>("GetAttributeValueUInt64");

    [PublicAPI]
    public float GetFloat() => Ask<float>("GetAttributeValueFloat");

    [PublicAPI]
    public double GetDouble() => Ask<double>("GetAttributeValueDouble");

    [PublicAPI]
    public NodeAttribute NextAttribute(string? name = null) =>
        new(Document, EntryPoints.Step("NextAttributePtr", Holder, NativeAttrPtr, name));

    private T Ask<T>(string entry) where T : unmanaged => EntryPoints.Ask<T>(entry, Holder, NativeAttrPtr);
}

using System.Diagnostics;

namespace RapidXml;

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

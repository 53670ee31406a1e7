using System.Diagnostics;

namespace RapidXml;

public readonly partial record struct NodeAttribute
{
    [PublicAPI]
    [DebuggerHidden]
    public static void EditorAssert(bool condition) => NodeElement.EditorAssert(condition);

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
}

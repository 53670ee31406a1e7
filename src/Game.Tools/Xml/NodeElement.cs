namespace RapidXml;

/// <summary>An element, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly partial record struct NodeElement(RapidXmlParser? Document, nint NativeNodePtr)
{
    public bool IsValid => Document != null && NativeNodePtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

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

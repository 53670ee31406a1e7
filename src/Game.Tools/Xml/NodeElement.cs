namespace RapidXml;

/// <summary>An element, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly partial record struct NodeElement(RapidXmlParser? Document, nint NativeNodePtr)
{
    public bool IsValid => Document != null && NativeNodePtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

    public string GetName() => EntryPoints.Text(EntryPoints.Ask<nint>("GetNodeTagPtr", Holder, NativeNodePtr));

    private nint Step(string entry, string? name) => EntryPoints.Step(entry, Holder, NativeNodePtr, name);

    private T Ask<T>(string entry, string name) where T : unmanaged => EntryPoints.Ask<T>(entry, Holder, NativeNodePtr, name);
}

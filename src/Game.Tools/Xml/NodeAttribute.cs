namespace RapidXml;

/// <summary>An attribute, or none. Numbers that can't be read are 0, missing texts empty.</summary>
public readonly partial record struct NodeAttribute(RapidXmlParser? Document, nint NativeAttrPtr)
{
    public bool IsValid => Document != null && NativeAttrPtr != 0;

    private nint Holder => Document?.NativeDocumentPtr ?? 0;

    public string GetName() => EntryPoints.Text(Ask<nint>("GetAttributeNamePtr"));

    private T Ask<T>(string entry) where T : unmanaged => EntryPoints.Ask<T>(entry, Holder, NativeAttrPtr);
}

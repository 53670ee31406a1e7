/*
 * Keeps loaded documents in a table under running numbers and answers queries about them.
 * LoadFromString hands out the number that the other entry points take first, and DisposeThis ends
 * its use. In between, elements and attributes are numbers as well, which XmlText checks against
 * its lists. Managed code can't call methods marked UnmanagedCallersOnly, so what they have in
 * common sits in the private helpers at the end.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace RapidXml;

/// <summary>
/// The entry points of the XML library, callable like those of any native one: handles as large as a pointer, 0 for none; texts in
/// UTF-8 that end with a zero. A text that is returned belongs to the document. Unknown handles find nothing.
/// </summary>
internal static partial class XmlLibrary
{
    private static readonly ConcurrentDictionary<nint, XmlText> documents = new();
    /// <summary>
    /// Raised before use, so the first document is 1 and 0 stays free for none.
    /// </summary>
    private static int lastDocument;

    [UnmanagedCallersOnly]
    public static nint LoadFromString(nint text)
    {
        // Atomic, so that two threads loading at once get different numbers.
        nint document = Interlocked.Increment(ref lastDocument);
        // A text that can't be parsed gets its entry, too: GetLastErrorMessage needs it to give
        // the reason, and the caller still has to dispose of it.
        documents[document] = new XmlText(Text(text) ?? "");
        return document;
    }

    /// <summary>
    /// A document without a fault returns a pointer to an empty text, not 0. So callers must look
    /// at the text; 0 means that the document is unknown.
    /// </summary>
    [UnmanagedCallersOnly]
    public static nint GetLastErrorMessage(nint document) => Of(document) is { } xml ? xml.Share(xml.Error) : 0;

    [UnmanagedCallersOnly]
    public static void DisposeThis(nint document)
    {
        // Only the call that removes the entry frees the texts, so a second call does nothing.
        // Every text pointer handed out for this document is invalid afterwards.
        if (documents.TryRemove(document, out var xml))
            xml.Free();
    }

    /// <summary>
    /// Node 0 stands for the document itself, whose one child is the top element. An element
    /// without children also returns 0, so a caller has to check the result before passing it on as
    /// a node.
    /// </summary>
    [UnmanagedCallersOnly]
    public static nint FirstNodePtr(nint document, nint node) => Of(document)?.FirstChild((int)node, null) ?? 0;

    [UnmanagedCallersOnly]
    public static nint NextSiblingPtr(nint document, nint node) => Of(document)?.NextSibling((int)node, null) ?? 0;

    [UnmanagedCallersOnly]
    public static nint FirstAttributePtr(nint document, nint node) => Of(document)?.FirstAttribute((int)node, null) ?? 0;

    [UnmanagedCallersOnly]
    public static nint NextAttributePtr(nint document, nint attribute) => Of(document)?.NextAttribute((int)attribute, null) ?? 0;

    [UnmanagedCallersOnly]
    public static int HasAttribute(nint document, nint node, nint name) => Attribute(document, node, name) != 0 ? 1 : 0;

    /// <summary>
    /// "True" and "0.5" give 1; "0", "yes" and a missing attribute give 0.
    /// </summary>
    [UnmanagedCallersOnly]
    public static int AttributeBool(nint document, nint node, nint name) => XmlText.ToBool(Value(document, node, name)) ? 1 : 0;

    /// <summary>
    /// Accepts what stands for a whole number in range: "12.0" gives 12 and "1e3" gives 1000, but
    /// "1.5" and "3000000000" give 0.
    /// </summary>
    [UnmanagedCallersOnly]
    public static int AttributeInt(nint document, nint node, nint name) => XmlText.ToNumber<int>(Value(document, node, name));

    [UnmanagedCallersOnly]
    public static uint AttributeUInt(nint document, nint node, nint name) => XmlText.ToNumber<uint>(Value(document, node, name));

    /// <summary>
    /// Reads with the invariant culture, whatever the system's own: "1.5" is read, "1,5" gives 0.
    /// </summary>
    [UnmanagedCallersOnly]
    public static float AttributeFloat(nint document, nint node, nint name) => XmlText.ToNumber<float>(Value(document, node, name));

    /// <summary>
    /// 0 for a missing attribute, but a pointer to an empty text for an empty value. Equal texts of
    /// a document share one pointer, so callers must not change or free it.
    /// </summary>
    [UnmanagedCallersOnly]
    public static nint AttributeStringPtr(nint document, nint node, nint name) => Of(document)?.Share(Value(document, node, name)) ?? 0;

    [UnmanagedCallersOnly]
    public static nint GetNodeTagPtr(nint document, nint node) => Of(document) is { } xml ? xml.Share(xml.NameOf((int)node)) : 0;

    /// <summary>
    /// Counts by walking the siblings, so the time grows with their number. For node 0 it is 1 when
    /// a document was read.
    /// </summary>
    [UnmanagedCallersOnly]
    public static int GetChildNodeCount(nint document, nint node) => Of(document)?.CountChildren((int)node) ?? 0;

    [UnmanagedCallersOnly]
    public static int GetAttributeCount(nint document, nint node) => Of(document)?.CountAttributes((int)node) ?? 0;

    [UnmanagedCallersOnly]
    public static nint GetAttributeNamePtr(nint document, nint attribute) =>
        Of(document) is { } xml ? xml.Share(xml.AttributeName((int)attribute)) : 0;

    /// <summary>
    /// From here on, the values are read by an attribute's number, as FirstAttributePtr and
    /// NextAttributePtr return it, without a search by name.
    /// </summary>
    [UnmanagedCallersOnly]
    public static nint GetAttributeValuePtr(nint document, nint attribute) => Of(document)?.Share(Value(document, attribute)) ?? 0;

    [UnmanagedCallersOnly]
    public static int GetAttributeValueBool(nint document, nint attribute) => XmlText.ToBool(Value(document, attribute)) ? 1 : 0;

    [UnmanagedCallersOnly]
    public static int GetAttributeValueInt(nint document, nint attribute) => XmlText.ToNumber<int>(Value(document, attribute));

    [UnmanagedCallersOnly]
    public static uint GetAttributeValueUInt(nint document, nint attribute) => XmlText.ToNumber<uint>(Value(document, attribute));

    [UnmanagedCallersOnly]
    public static long GetAttributeValueInt64(nint document, nint attribute) => XmlText.ToNumber<long>(Value(document, attribute));

    [UnmanagedCallersOnly]
    public static ulong GetAttributeValueUInt64(nint document, nint attribute) => XmlText.ToNumber<ulong>(Value(document, attribute));

    [UnmanagedCallersOnly]
    public static float GetAttributeValueFloat(nint document, nint attribute) => XmlText.ToNumber<float>(Value(document, attribute));

    [UnmanagedCallersOnly]
    public static double GetAttributeValueDouble(nint document, nint attribute) => XmlText.ToNumber<double>(Value(document, attribute));

    private static XmlText? Of(nint document) => documents.GetValueOrDefault(document);

    /// <summary>
    /// Null for a pointer of 0, which the searches take as any name.
    /// </summary>
    private static string? Text(nint text) => Marshal.PtrToStringUTF8(text);

    private static nint Attribute(nint document, nint node, nint name) => Of(document)?.FirstAttribute((int)node, Text(name)) ?? 0;

    private static string? Value(nint document, nint attribute) => Of(document)?.AttributeValue((int)attribute);

    /// <summary>
    /// A miss runs through without a special case: an unknown document, node or name makes the
    /// attribute 0, its value null, and the number read from that 0.
    /// </summary>
    private static string? Value(nint document, nint node, nint name) => Value(document, Attribute(document, node, name));
}

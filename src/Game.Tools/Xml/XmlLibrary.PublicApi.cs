/*
 * Adds searches by name and 64-bit number reads to the entry points. Names arrive as pointers to
 * UTF-8 text, and the work is done by the helpers Of, Text, Attribute and Value, which the class
 * shares among its entry points. A name pointer of 0 becomes null, which matches any name.
 */
using System.Runtime.InteropServices;

namespace RapidXml;

internal static partial class XmlLibrary
{
    [PublicAPI]
    [UnmanagedCallersOnly]
    public static nint FirstNodePtrWithName(nint document, nint node, nint name) => Of(document)?.FirstChild((int)node, Text(name)) ?? 0;

    [PublicAPI]
    [UnmanagedCallersOnly]
    public static nint NextSiblingPtrWithName(nint document, nint node, nint name) => Of(document)?.NextSibling((int)node, Text(name)) ?? 0;

    [PublicAPI]
    [UnmanagedCallersOnly]
    public static nint FirstAttributePtrWithName(nint document, nint node, nint name) => Attribute(document, node, name);

    /// <summary>
    /// Needs no element: the attribute knows its owner, and the search starts behind it and ends
    /// with the owner's last attribute.
    /// </summary>
    [PublicAPI]
    [UnmanagedCallersOnly]
    public static nint NextAttributePtrWithName(nint document, nint attribute, nint name) =>
        Of(document)?.NextAttribute((int)attribute, Text(name)) ?? 0;

    [PublicAPI]
    [UnmanagedCallersOnly]
    public static long AttributeInt64(nint document, nint node, nint name) => XmlText.ToNumber<long>(Value(document, node, name));

    /// <summary>
    /// A negative number doesn't fit and gives 0, as does a missing attribute.
    /// </summary>
    [PublicAPI]
    [UnmanagedCallersOnly]
    public static ulong AttributeUInt64(nint document, nint node, nint name) => XmlText.ToNumber<ulong>(Value(document, node, name));

    [PublicAPI]
    [UnmanagedCallersOnly]
    public static double AttributeDouble(nint document, nint node, nint name) => XmlText.ToNumber<double>(Value(document, node, name));
}

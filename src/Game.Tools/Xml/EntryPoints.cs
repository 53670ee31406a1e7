using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace RapidXml;

/// <summary>Calls the XML library's entry points. Each is looked up by its name when it is first used.</summary>
internal static unsafe class EntryPoints
{
    private static readonly ConcurrentDictionary<string, nint> known = new();

    public static nint Load(string text) => WithText(text, pointer => ((delegate* unmanaged<nint, nint>)Find("LoadFromString"))(pointer));

    public static string LastError(nint document) => Text(((delegate* unmanaged<nint, nint>)Find("GetLastErrorMessage"))(document));

    public static void Dispose(nint document) => ((delegate* unmanaged<nint, void>)Find("DisposeThis"))(document);

    /// <summary>Asks for something of an element or an attribute.</summary>
    public static T Ask<T>(string entry, nint document, nint about) where T : unmanaged =>
        ((delegate* unmanaged<nint, nint, T>)Find(entry))(document, about);

    /// <inheritdoc cref="Ask{T}(string, nint, nint)"/>
    public static T Ask<T>(string entry, nint document, nint about, string name) where T : unmanaged =>
        WithText(name, pointer => ((delegate* unmanaged<nint, nint, nint, T>)Find(entry))(document, about, pointer));

    /// <summary>Steps to an element or an attribute, to the next one of that name if one is given.</summary>
    public static nint Step(string entry, nint document, nint from, string? name) =>
        string.IsNullOrEmpty(name) ? Ask<nint>(entry, document, from) : Ask<nint>(entry + "WithName", document, from, name);

    /// <summary>A copy of a text that the library owns; empty for none.</summary>
    public static string Text(nint text) => Marshal.PtrToStringUTF8(text) ?? "";

    /// <exception cref="NotSupportedException">The library has no such entry point.</exception>
    internal static nint Find(string entry) => known.GetOrAdd(entry, static name =>
        typeof(XmlLibrary).GetMethod(name)?.MethodHandle.GetFunctionPointer()
        ?? throw new NotSupportedException($"{RapidXmlParser.PluginName} has no entry point {name}"));

    private static T WithText<T>(string text, Func<nint, T> call)
    {
        nint copy = Marshal.StringToCoTaskMemUTF8(text);
        try
        {
            return call(copy);
        }
        finally
        {
            Marshal.FreeCoTaskMem(copy);
        }
    }
}

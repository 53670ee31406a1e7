using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// An input method of X11 that has started after the game. SDL only knows the one that was there when the window opened, so the keys of a
/// text field go through here. The method shows by itself what is being composed.
/// </summary>
internal sealed unsafe partial class LateInputMethod
{
    private const int LocaleOfLetters = 0;
    private const int LongestText = 1024;
    private const nint ShowsAllByItself = 0x0008 | 0x0400;

    private readonly nint context;

    private LateInputMethod(nint context) => this.context = context;

    /// <returns>Null where it doesn't let anybody type.</returns>
    public static LateInputMethod? Open(nint display, nuint window)
    {
        // Xlib finds the method by the player's language and settings, which the game else keeps apart from itself. Numbers stay as they
        // are, since the driver may be reading some on another thread.
        string? locale = Marshal.PtrToStringUTF8(SetLocale(LocaleOfLetters, null));
        string? modifiers = Marshal.PtrToStringUTF8(XSetLocaleModifiers(null));
        SetLocale(LocaleOfLetters, Utf8Locale.Name ?? "");
        XSetLocaleModifiers("");
        nint method = XOpenIM(display, 0, 0, 0);
        SetLocale(LocaleOfLetters, locale);
        XSetLocaleModifiers(modifiers);

        nint context = method == 0 ? 0
            : XCreateIC(method, "inputStyle", ShowsAllByItself, "clientWindow", window, "focusWindow", window, end: 0);
        return context == 0 ? null : new LateInputMethod(context);
    }

    /// <summary>To be called at each change of the text field. What was half composed in one doesn't go on in the next.</summary>
    public void Follow(bool isTyping)
    {
        XUnsetICFocus(context);
        if (isTyping)
            XSetICFocus(context);
    }

    /// <summary>Whether the method keeps the key. It may give it back later, or a text in its place.</summary>
    public static bool Takes(void* key) => XFilterEvent(key, 0) != 0;

    /// <summary>What a pressed key writes, or what the method has composed.</summary>
    public string Read(void* key, out nuint symbol)
    {
        const int HasText = 2, HasTextAndSymbol = 4;
        byte* text = stackalloc byte[LongestText];
        int length = Xutf8LookupString(context, key, text, LongestText, out symbol, out int state);
        return state is HasText or HasTextAndSymbol ? Marshal.PtrToStringUTF8((nint)text, length) : "";
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string? locale);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string? modifiers);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenIM(nint display, nint database, nint name, nint kind);

    // Takes any number of pairs, up to a zero.
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XCreateIC(
        nint method, string style, nint styles, string client, nuint clientWindow, string focus, nuint focusWindow, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(void* happening, nuint window);

    [LibraryImport("libX11.so.6")]
    private static partial int Xutf8LookupString(nint context, void* key, byte* text, int size, out nuint symbol, out int state);
}

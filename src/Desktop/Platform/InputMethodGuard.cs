using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Keeps the game alive when the input method of X11 ends or restarts. Xlib then frees what SDL holds of it, and SDL would crash with the
/// next key in a text field or change of the focus. So from then on, these events don't reach SDL: they are told in its place. Letters and
/// digits can still be typed, and Chinese as soon as there is an input method again.
/// </summary>
internal static unsafe partial class InputMethodGuard
{
    private const int KeyPress = 2, KeyRelease = 3, FocusIn = 9, FocusOut = 10, WindowEnds = 17;
    private const int LongestText = 16;
    private const int LongestEvent = 24 * sizeof(long);
    private const nint StructureOfWindow = 1 << 17;

    /// <summary>Keys without a character, as X11 and SDL number them. The others have the number of their character in both.</summary>
    private static readonly Dictionary<nuint, SDL_Keycode> keys = new()
    {
        [0xff08] = SDL_Keycode.SDLK_BACKSPACE, [0xff09] = SDL_Keycode.SDLK_TAB, [0xff0d] = SDL_Keycode.SDLK_RETURN,
        [0xff1b] = SDL_Keycode.SDLK_ESCAPE, [0xffff] = SDL_Keycode.SDLK_DELETE, [0xff8d] = SDL_Keycode.SDLK_KP_ENTER,
        [0xff50] = SDL_Keycode.SDLK_HOME, [0xff57] = SDL_Keycode.SDLK_END,
        [0xff55] = SDL_Keycode.SDLK_PAGEUP, [0xff56] = SDL_Keycode.SDLK_PAGEDOWN,
        [0xff51] = SDL_Keycode.SDLK_LEFT, [0xff52] = SDL_Keycode.SDLK_UP,
        [0xff53] = SDL_Keycode.SDLK_RIGHT, [0xff54] = SDL_Keycode.SDLK_DOWN,
        [0xffc2] = SDL_Keycode.SDLK_F5, [0xffc8] = SDL_Keycode.SDLK_F11,
        [0xffe1] = SDL_Keycode.SDLK_LSHIFT, [0xffe2] = SDL_Keycode.SDLK_RSHIFT,
        [0xffe3] = SDL_Keycode.SDLK_LCTRL, [0xffe4] = SDL_Keycode.SDLK_RCTRL,
    };

    /// <summary>SDL's events don't own their texts, so each text that was typed stays.</summary>
    private static readonly Dictionary<string, nint> texts = [];

    private static nint display;
    private static nuint name;
    private static nuint window;

    /// <summary>
    /// A connection of its own, which hears of nothing but the end of the input method. Its successor may get the very same number, so
    /// that asking for that wouldn't tell.
    /// </summary>
    private static nint watch;

    private static bool hasFailed;
    private static bool isGone;
    private static bool isTyping;

    /// <summary>The input method that has come since. Not each lets itself be used.</summary>
    private static (nuint Server, LateInputMethod? Method) next;

    private static (uint Key, nuint Time) lastRelease;

    /// <summary>Whether the input method with which the window was opened has ended. SDL must not be asked for it any more.</summary>
    public static bool IsGone
    {
        get
        {
            if (watch == 0 || isGone || !HasEnded())
                return isGone;

            Log.Warn("The input method has ended or restarted");
            isGone = true;

            // What was half composed is lost, and no longer keeps the keys from the game.
            var composed = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING };
            composed.edit.text = Keep("");
            Push(composed);
            return true;
        }
    }

    public static void Watch(GraphicsContext graphics)
    {
        const string Choice = "@im=";
        if (SDL_GetCurrentVideoDriver() != "x11" || Environment.GetEnvironmentVariable("XMODIFIERS") is not { } modifiers
            || modifiers.Split(Choice) is not [_, var method, ..])
            return;

        display = SDL_GetPointerProperty(SDL_GetWindowProperties(graphics.Window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        window = (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(graphics.Window), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        name = XInternAtom(display, "@server=" + method.Split('@')[0], onlyIfExists: 0);
        nuint server = XGetSelectionOwner(display, name);
        if (server == 0)
            return;

        watch = XOpenDisplay(0);
        if (watch == 0)
            return;

        // One that has ended in this very moment counts as one that ends later.
        isGone = !Watch(server);
        SetEventHook(&Hear, 0);
    }

    /// <returns>False where the input method has ended in the meantime. Without a handler, Xlib would end the game for asking.</returns>
    private static bool Watch(nuint server)
    {
        hasFailed = false;
        nint usual = XSetErrorHandler((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Fail);
        XSelectInput(watch, server, StructureOfWindow);
        XSync(watch, discard: 0);
        XSetErrorHandler(usual);
        return !hasFailed;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Fail(nint from, nint error)
    {
        hasFailed = true;
        return 0;
    }

    /// <summary>Whether the watched input method has ended since the last call.</summary>
    private static bool HasEnded()
    {
        byte* happening = stackalloc byte[LongestEvent];
        bool hasEnded = false;
        while (XPending(watch) > 0)
        {
            // Every connection also hears of each change of the keyboard.
            XNextEvent(watch, happening);
            hasEnded |= *(int*)happening == WindowEnds;
        }

        return hasEnded;
    }

    /// <summary>To be called at each change of the text field.</summary>
    public static void Follow(bool typing)
    {
        isTyping = typing;
        if (isGone)
            FindNext()?.Follow(typing);
    }

    private static LateInputMethod? FindNext()
    {
        // Xlib frees one that has ended by itself.
        if (HasEnded())
            next = default;
        if (next.Server != 0)
            return next.Method;

        nuint server = XGetSelectionOwner(display, name);
        if (server == 0 || !Watch(server))
            return null;

        next = (server, LateInputMethod.Open(display, window));
        next.Method?.Follow(isTyping);
        return next.Method;
    }

    /// <returns>Whether SDL is to hear of the event.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static byte Hear(nint data, XKeyEvent* happening)
    {
        if (happening->Type is not (KeyPress or KeyRelease or FocusIn or FocusOut) || !IsGone)
            return 1;

        switch (happening->Type)
        {
            case FocusIn:
                FindNext()?.Follow(isTyping);
                Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED });
                break;
            case FocusOut:
                FindNext()?.Follow(isTyping: false);
                Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
                break;
            default:
                TellKey(happening);
                break;
        }

        return 0;
    }

    private static void TellKey(XKeyEvent* happening)
    {
        var method = isTyping ? FindNext() : null;
        if (method != null && LateInputMethod.Takes(happening))
            return;

        bool isPress = happening->Type == KeyPress;
        string text = method != null && isPress ? method.Read(happening, out nuint symbol) : Read(happening, out symbol);
        if (happening->KeyCode != 0)
            TellKey(happening, symbol);
        if (!isPress || text.Length == 0 || text.Any(char.IsControl))
            return;

        var typed = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT };
        typed.text.text = Keep(text);
        Push(typed);
    }

    private static string Read(XKeyEvent* happening, out nuint symbol)
    {
        byte* letters = stackalloc byte[LongestText];
        int length = XLookupString(happening, letters, LongestText, out symbol, 0);
        return Encoding.Latin1.GetString(letters, length);
    }

    private static void TellKey(XKeyEvent* happening, nuint symbol)
    {
        bool isPress = happening->Type == KeyPress;

        // A key that is held is let go and pressed again in the same moment.
        bool isRepeat = isPress && lastRelease == (happening->KeyCode, happening->Time);
        if (!isPress)
            lastRelease = (happening->KeyCode, happening->Time);

        var key = new SDL_Event { type = (uint)(isPress ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
        key.key.key = keys.GetValueOrDefault(symbol, symbol < 0x80 ? (SDL_Keycode)char.ToLowerInvariant((char)symbol) : default);
        key.key.repeat = isRepeat;
        Push(key);
    }

    private static byte* Keep(string text)
    {
        if (!texts.TryGetValue(text, out nint kept))
            texts[text] = kept = Marshal.StringToCoTaskMemUTF8(text);

        return (byte*)kept;
    }

    private static void Push(SDL_Event happening) => SDL_PushEvent(&happening);

    [LibraryImport("SDL3", EntryPoint = "SDL_SetX11EventHook")]
    private static partial void SetEventHook(delegate* unmanaged[Cdecl]<nint, XKeyEvent*, byte> hook, nint data);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XGetSelectionOwner(nint display, nuint selection);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint sameAsUsual);

    [LibraryImport("libX11.so.6")]
    private static partial void XSelectInput(nint display, nuint window, nint events);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(nint handler);

    [LibraryImport("libX11.so.6")]
    private static partial void XSync(nint display, int discard);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial void XNextEvent(nint display, void* happening);

    [LibraryImport("libX11.so.6")]
    private static partial int XLookupString(XKeyEvent* key, byte* text, int length, out nuint symbol, nint state);

    /// <summary>The beginning is the same for all events of X11.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct XKeyEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window, Root, ChildWindow, Time;
        public int X, Y, RootX, RootY;
        public uint State, KeyCode;
        public int IsSameScreen;
    }
}

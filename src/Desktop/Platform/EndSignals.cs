using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Ends the game as its close button does, with all saves, when the system asks for it: at log-out, by Ctrl+C or by kill. Whoever asks
/// again after a while doesn't want to wait.
/// </summary>
internal static unsafe partial class EndSignals
{
    /// <summary>At log-out, and when a terminal is closed, the system sends several signals at once. They count as one.</summary>
    private const long MillisecondsOfOneCall = 1000;

    /// <summary>They stay until the process ends, as much is still written after the last picture.</summary>
    private static readonly List<PosixSignalRegistration> registrations = [];

    private static long firstCall;

    public static void Watch(GraphicsContext graphics)
    {
        foreach (var signal in new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP })
            registrations.Add(PosixSignalRegistration.Create(signal, End));
        if (OperatingSystem.IsWindows())
            WindowsLogOut.Watch(graphics.Window);
    }

    private static void End(PosixSignalContext context)
    {
        long now = Environment.TickCount64;
        long first = Interlocked.CompareExchange(ref firstCall, now, 0);

        // Where there is no window, nothing has to be saved either.
        context.Cancel = first == 0 ? AskToQuit() : now - first <= MillisecondsOfOneCall;
    }

    private static bool AskToQuit()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        return SDL_PushEvent(&quit);
    }

    /// <summary>
    /// A program with a window gets no signal from Windows, but a question whether it may be ended, which SDL doesn't pass on. After the
    /// answer Windows waits some seconds for the program to end by itself.
    /// </summary>
    private static partial class WindowsLogOut
    {
        private const int WindowProcedure = -4;
        private const uint MayItEnd = 0x11;

        private static nint usual;

        public static void Watch(SDL_Window* window)
        {
            nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
            if (handle != 0)
                usual = SetWindowLongPtr(handle, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
        }

        [UnmanagedCallersOnly]
        private static nint Hear(nint window, uint message, nint first, nint second)
        {
            if (message == MayItEnd)
                AskToQuit();

            return CallWindowProc(usual, window, message, first, second);
        }

        [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
        private static partial nint SetWindowLongPtr(nint window, int index, nint value);

        [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
        private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
    }
}

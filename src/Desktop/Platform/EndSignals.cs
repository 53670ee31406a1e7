using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// Ends the game as its close button does, with all saves, when the system asks for it: at log-out, by Ctrl+C or by kill. Whoever asks
/// twice doesn't want to wait.
/// </summary>
internal sealed unsafe class EndSignals : IDisposable
{
    private const uint LogOutQuery = 0x11;

    private readonly List<PosixSignalRegistration> registrations = [];
    private bool isEnding;

    public EndSignals()
    {
        foreach (var signal in new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP })
            registrations.Add(PosixSignalRegistration.Create(signal, End));
        // A program with a window gets no signal from Windows, only this message.
        if (OperatingSystem.IsWindows())
            SDL_SetWindowsMessageHook(&HearWindows, 0);
    }

    public void Dispose() => registrations.ForEach(registration => registration.Dispose());

    private void End(PosixSignalContext context)
    {
        // Where there is no window yet, nothing has to be saved either.
        context.Cancel = !isEnding && AskToQuit();
        isEnding = true;
    }

    private static bool AskToQuit()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        return SDL_PushEvent(&quit);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static SDLBool HearWindows(nint data, MSG* message)
    {
        const int MessageNumber = 1;
        // The message begins with the window's handle; its number follows.
        if (((nint*)message)[MessageNumber] is var number && (uint)number == LogOutQuery)
            AskToQuit();
        return true;
    }
}

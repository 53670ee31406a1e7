using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>A text of a system's box, and the same for a box that has no Chinese characters.</summary>
internal readonly record struct Wording(string Chinese, string English);

/// <summary>
/// The system's own boxes, for what must be said without the game's window. SDL draws those of X11 with fonts that have no Chinese
/// characters, so on Linux the desktop's program for such boxes goes first. Where there is none, the box speaks English.
/// </summary>
internal static unsafe class MessageBox
{
    private const string LinuxBoxes = "zenity";
    private const int Confirmed = 0;

    /// <summary>Waits until the player has closed it. False when the system shows none.</summary>
    public static bool Show(SDL_MessageBoxFlags kind, string title, Wording text)
    {
        string icon = kind switch
        {
            SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR => "--error",
            SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING => "--warning",
            _ => "--info",
        };
        return RunLinuxBox(icon, "--title", title, "--no-markup", "--text", text.Chinese) != null
            || SDL_ShowSimpleMessageBox(kind, title, SdlText(text), null);
    }

    /// <summary>Whether the player chose the second answer. Enter and Escape stand for the first.</summary>
    public static bool Ask(string title, Wording text, Wording first, Wording second)
    {
        // The box answers its cancel button when it is closed or Escape is pressed.
        int? answer = RunLinuxBox("--question", "--title", title, "--no-markup", "--text", text.Chinese,
            "--cancel-label", first.Chinese, "--ok-label", second.Chinese, "--default-cancel");
        return answer != null ? answer == Confirmed : AskSdl(title, SdlText(text), SdlText(first), SdlText(second));
    }

    private static bool AskSdl(string title, string text, string first, string second)
    {
        const int Second = 1;
        fixed (byte* titleText = Utf8(title), question = Utf8(text), firstText = Utf8(first), secondText = Utf8(second))
        {
            var buttons = stackalloc SDL_MessageBoxButtonData[2];
            buttons[0] = new()
            {
                flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT
                    | SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT,
                text = firstText,
            };
            buttons[1] = new() { buttonID = Second, text = secondText };
            var box = new SDL_MessageBoxData
            {
                flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING,
                title = titleText,
                message = question,
                numbuttons = 2,
                buttons = buttons,
            };
            int chosen;
            bool isShown = SDL_ShowMessageBox(&box, &chosen);
            return !isShown || chosen == Second;
        }
    }

    private static string SdlText(Wording text) => OperatingSystem.IsLinux() ? text.English : text.Chinese;

    private static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// <summary>The exit code; null where there is no such program or it has no display.</summary>
    private static int? RunLinuxBox(params string[] arguments)
    {
        const int HighestAnswer = 1;
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            using var box = Process.Start(new ProcessStartInfo(LinuxBoxes, arguments) { RedirectStandardError = true });
            string complaint = box!.StandardError.ReadToEnd();
            box.WaitForExit();
            return box.ExitCode > HighestAnswer || complaint.Contains("cannot open display") ? null : box.ExitCode;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }
}

using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>A text of a system's box, and the same for a box that has no Chinese characters.</summary>
internal readonly record struct Wording(string Chinese, string English);

/// <summary>
/// Boxes for what must be said without the game's window. SDL draws those of X11 with fonts that have no Chinese characters, so on Linux
/// the program starts itself once more to show a <see cref="BoxWindow"/>. Where that fails, SDL's box speaks English.
/// </summary>
internal static unsafe partial class MessageBox
{
    private const uint IconOfError = 0x10;

    /// <summary>Waits until the player has closed it. False when the system shows none.</summary>
    public static bool Show(SDL_MessageBoxFlags kind, string title, Wording text)
    {
        if (AskInWindow(title, text, new Wording("知道了", "OK")) != null)
            return true;

        try
        {
            return SDL_ShowSimpleMessageBox(kind, title, SdlText(text), null);
        }
        catch (Exception failure) when (MissingLibrary.IsMeant(failure))
        {
            return OperatingSystem.IsWindows() ? ShowInWindows(0, text.Chinese, title, IconOfError) != 0 : ShowByDesktop(title, text);
        }
    }

    /// <summary>Whether the player chose the second answer. Enter and Escape stand for the first.</summary>
    public static bool Ask(string title, Wording text, Wording first, Wording second)
    {
        int? answer = AskInWindow(title, text, first, second);
        return answer != null ? answer == 1 : AskSdl(title, SdlText(text), SdlText(first), SdlText(second));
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

    /// <summary>Most desktops of Linux have one of these programs.</summary>
    private static bool ShowByDesktop(string title, Wording text)
    {
        (string Program, string[] Arguments)[] ways =
        [
            ("zenity", ["--error", "--no-markup", "--title", title, "--text", text.Chinese]),
            ("kdialog", ["--title", title, "--error", text.Chinese]),
            ("xmessage", ["-center", text.English]),
        ];
        foreach (var (program, arguments) in ways)
        {
            try
            {
                using var box = Process.Start(program, arguments);
                box.WaitForExit();
                return true;
            }
            catch (Win32Exception)
            {
                // This desktop has another one.
            }
        }

        return false;
    }

    private static string SdlText(Wording text) => OperatingSystem.IsLinux() ? text.English : text.Chinese;

    private static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// <summary>The number of the answer; null where no window could be opened.</summary>
    private static int? AskInWindow(string title, Wording text, params Wording[] answers)
    {
        if (!OperatingSystem.IsLinux() || Environment.ProcessPath is not { } program)
            return null;

        bool hasFont;
        try
        {
            hasFont = Fonts.Missing("猫") == null;
        }
        catch (TypeInitializationException)
        {
            // The library that draws is missing, and the window's process would lack it, too.
            return null;
        }

        var arguments = new List<string> { BoxWindow.Call, title };
        arguments.AddRange(answers.Prepend(text).Select(wording => hasFont ? wording.Chinese : wording.English));

        // In a checkout the program may be run by the SDK's own.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            arguments.Insert(0, Environment.GetCommandLineArgs()[0]);

        try
        {
            using var box = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            box.StandardError.ReadToEnd();
            box.WaitForExit();
            return box.ExitCode < answers.Length ? box.ExitCode : null;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowInWindows(nint owner, string text, string title, uint kind);
}

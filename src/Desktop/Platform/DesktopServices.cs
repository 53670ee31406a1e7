/*
 * Gathers what the game needs from the desktop: the player's files, facts about the device,
 * clipboard, browser, notices and network. Create builds one file store and hands that same object
 * to the device, the services and the server, so they all work in the folder that DataFolder
 * names. The small nested classes fit SDL's functions to the engine's interfaces.
 */
using System.Runtime.InteropServices;
using Engine;
using LocalServer;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>What this machine offers the game.</summary>
public static class DesktopServices
{
    private const string Program = "CatCafe";

    /// <summary>CATCAFE_DATA names another folder for the player's files.</summary>
    public static string DataFolder =>
        Environment.GetEnvironmentVariable("CATCAFE_DATA") is { Length: > 0 } named ? named : DiskPlayerFiles.DefaultRoot(Program);

    /// <summary>
    /// Needs no call of Create, so notices can be shown before there are services. Create hands out
    /// this same box.
    /// </summary>
    public static INoticeBox Notices { get; } = new NoticeBox();

    public static PlatformServices Create(ContentIndex content, IHostClock clock)
    {
        var files = new DiskPlayerFiles(DataFolder);
        // The fallback gives the version "1.0.0" and the code 10000. The codes keep their order
        // only while minor and build stay below 100.
        var version = typeof(DesktopServices).Assembly.GetName().Version ?? new Version(1, 0, 0);
        var device = new Device(files)
        {
            Version = version.ToString(3),
            VersionCode = (version.Major * 10000 + version.Minor * 100 + version.Build).ToString(),
            ModelName = RuntimeInformation.OSDescription,
            Channel = "PC",
        };
        return new PlatformServices(files, device)
        {
            Clipboard = new Clipboard(),
            WebPages = new Browser(),
            NoticeBox = Notices,
            Network = new GameServer(content, files, clock, new SocketsHttpHandler()),
        };
    }

    /// <summary>Prints all that is logged from now on.</summary>
    public static void PrintLog()
    {
        Log.Level = LogLevel.Info;
        Log.AddSink((level, message) => Console.Error.WriteLine($"{level}: {message}"));
    }

    private sealed class Clipboard : IClipboard
    {
        public string Text
        {
            // SDL's null becomes an empty text, so readers needn't check for it.
            get => SDL_GetClipboardText() ?? "";
            set => SDL_SetClipboardText(value);
        }
    }

    private sealed class NoticeBox : INoticeBox
    {
        /// <summary>
        /// The caller gives one text only, so it serves as both the Chinese and the English
        /// wording.
        /// </summary>
        public bool Show(string title, string text) =>
            MessageBox.Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, new Wording(text, text));
    }

    private sealed class Browser : WebPages
    {
        /// <summary>
        /// Passes on the escaped form of the address. The result tells whether SDL could hand it
        /// over.
        /// </summary>
        protected override bool Show(Uri page) => SDL_OpenURL(page.AbsoluteUri);
    }
}

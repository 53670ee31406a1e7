using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Shows the player why the program ends. It needs no window and no world, as either may be what failed.</summary>
internal static class Farewell
{
    private const string Title = "猫咪小馆";

    public static void AlreadyRunning() => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "游戏已经在运行了，请回到已打开的窗口。");

    public static void Crashed(object failure, string folder)
    {
        var log = Path.Combine(folder, "log.txt");
        var entry = $"[{new Engine.SystemClock().Now:yyyy-MM-dd HH:mm:ss}][fatal] {failure}\n";
        Console.Error.Write(entry);
        try
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(log, entry);
        }
        catch (Exception unwritten) when (unwritten is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(unwritten.Message);
        }
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, $"游戏遇到问题，需要关闭。\n{(failure as Exception)?.Message}\n详情见 {log}");
    }

    private static unsafe void Show(SDL_MessageBoxFlags kind, string message)
    {
        Console.Error.WriteLine(message);
        SDL_ShowSimpleMessageBox(kind, Title, message, null);
    }
}

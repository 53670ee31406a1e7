using SDL;

namespace Desktop;

/// <summary>Shows the player why the program ends. It needs no window and no world, as either may be what failed.</summary>
internal static class Farewell
{
    private const string Title = "猫咪小馆";

    public static void AlreadyRunning() => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "游戏已经在运行了，请回到已打开的窗口。");

    public static void NoContent(string folder) => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR,
        $"找不到游戏的内容文件夹：\n{folder}\n请把下载的压缩包完整解压后，再打开游戏。");

    public static void NoGraphics(NoGraphicsException failure, string folder)
    {
        WriteDown(failure, folder);
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR,
            $"这台电脑的显卡驱动不支持 OpenGL 3.3，游戏画不出画面。\n请更新显卡驱动后再试。\n（{failure.Message}）");
    }

    /// <summary>Half of it is English, as the box may have no Chinese characters either.</summary>
    public static void NoFont() => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING,
        "没有找到中文字体，游戏里的文字会显示为空白。请安装任意一款中文字体后重新打开游戏。\n"
        + "No Chinese font was found, so all texts will be blank. Please install one and start again.");

    /// <summary>Whether the player ends the game although the latest progress can't be written.</summary>
    public static bool LeavesUnsaved() => MessageBox.Ask(Title,
        "最近的进度还没有存下来，多半是磁盘满了。\n腾出一些空间后会自动补存。现在退出，这些进度就没有了。", "回到游戏", "仍然退出");

    public static void Crashed(object failure, string folder)
    {
        string log = WriteDown(failure, folder);
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, $"游戏遇到问题，需要关闭。\n{(failure as Exception)?.Message}\n详情见 {log}");
    }

    /// <summary>Adds a failure to the log, whose path is the answer. The log of the game itself may not be open.</summary>
    private static string WriteDown(object failure, string folder)
    {
        string log = Path.Combine(folder, "log.txt");
        string entry = $"[{new Engine.SystemClock().Now:yyyy-MM-dd HH:mm:ss}][fatal] {failure}\n";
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
        return log;
    }

    private static void Show(SDL_MessageBoxFlags kind, string message)
    {
        Console.Error.WriteLine(message);
        MessageBox.Show(kind, Title, message);
    }
}

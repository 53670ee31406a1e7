/*
 * Turns each reason for ending, or for maybe ending, into a message in Chinese and English. Most
 * methods only choose the words and pass them to Show, which prints the Chinese to the error
 * stream and then opens a box. GivesUp and LeavesUnsaved ask instead, and return the player's
 * decision. Where a failure is worth keeping, WriteDown adds it to the log first, and its path can
 * then be named in the message. The class keeps no state, so its methods can be called at any time
 * and in any order.
 */
using Engine;
using SDL;

namespace Desktop;

/// <summary>Shows the player why the program ends. It needs no window and no world, as either may be what failed.</summary>
internal static class Farewell
{
    /// <summary>
    /// Stands above the questions as well as the plain messages.
    /// </summary>
    private const string Title = "猫咪小馆";

    /// <param name="isInFront">Whether the player already sees the other window. Then a box would only be in the way.</param>
    public static void AlreadyRunning(bool isInFront)
    {
        // Used on both ways: alone on the error stream if the other window is in front, otherwise
        // as half of the box's wording.
        const string Chinese = "游戏已经在运行了，请回到已打开的窗口。";
        if (isInFront)
        {
            Console.Error.WriteLine(Chinese);
        }
        else
        {
            Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, new(
                Chinese, "The game is already running. Please go back to its window."));
        }
    }

    /// <summary>
    /// Nothing goes to the log here. The message itself names the folder that was looked for.
    /// </summary>
    public static void NoContent(string folder) => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, new(
        $"找不到游戏的内容文件夹：\n{folder}\n请把下载的压缩包完整解压后，再打开游戏。",
        $"The game's content folder is missing:\n{folder}\nPlease unpack the whole download and start the game again."));

    /// <param name="fault">The file, and what is wrong with it.</param>
    public static void BrokenContent(object fault, string folder)
    {
        // Comes first, as both texts name the log's path.
        string log = WriteDown(fault, folder);
        // An exception gives only its message to the player, while the log gets all of it with the
        // stack. Anything else, such as a plain text, is shown as it is.
        string reason = (fault as Exception)?.Message ?? $"{fault}";
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, new(
            $"游戏的内容文件缺失或损坏，现在不能开始：\n{reason}\n请把下载的压缩包重新完整解压，再打开游戏。存档不受影响。\n详情见 {log}",
            $"A file of the game is missing or broken, so it can't begin:\n{reason}\n"
            + $"Please unpack the whole download again. Your progress is safe.\nDetails are in {log}"));
    }

    /// <summary>Whether the player gives up, as another program holds a file that the game begins with.</summary>
    public static bool GivesUp(PlayerFilesException held, string folder)
    {
        // Each call adds an entry, so a player who tries again three times in vain leaves one for
        // every question. The path isn't shown here, only the file that is held.
        WriteDown(held, folder);
        return MessageBox.Ask(
            Title,
            new(
                $"有个存档文件暂时用不了：\n{held.File}\n它可能正被别的程序占用。请关掉那个程序，再试一次。\n还不行，就重启电脑。",
                $"A file of your progress can't be used now:\n{held.File}\n"
                + "Another program may be using it. Please close that program, and try again.\n"
                + "If that doesn't help, restart the computer."),
            new("再试一次", "Try again"),
            new("退出", "Leave"));
    }

    /// <summary>
    /// Quotes the failure's own message in brackets, as the advice is the same whatever went wrong
    /// with the graphics. The log gets the full failure.
    /// </summary>
    public static void NoGraphics(NoGraphicsException failure, string folder)
    {
        WriteDown(failure, folder);
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, new(
            "游戏打不开画面。它需要一个能用的显示器，和支持 OpenGL 3.3 的显卡驱动。\n"
            + $"请检查显示器，或更新显卡驱动后再试。\n（{failure.Message}）",
            "The game can't draw. It needs a screen, and a graphics driver with OpenGL 3.3.\n"
            + $"Please check the screen, or update the driver, and try again.\n({failure.Message})"));
    }

    /// <summary>Half of the first text is English, too, as the box may have no Chinese characters either.</summary>
    public static void NoFont()
    {
        // Shared by both wordings, so the two can't drift apart.
        const string English = "No Chinese font was found, so all texts will be blank. Please install one and start again.";
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, new(
            "没有找到中文字体，游戏里的文字会显示为空白。请安装任意一款中文字体后重新打开游戏。\n" + English,
            English));
    }

    /// <summary>Whether the player ends the game although the latest progress can't be written.</summary>
    public static bool LeavesUnsaved(PlayerFilesException trouble) => MessageBox.Ask(
        Title,
        trouble.Problem switch
        {
            PlayerFilesProblem.DiskFull => new(
                "最近的进度还没有存下来：磁盘满了。\n腾出一些空间后会自动补存。现在退出，这些进度就没有了。",
                "The latest progress isn't saved yet, as the disk is full.\n"
                + "It will be saved once there is room. If you leave now, it is lost."),
            PlayerFilesProblem.ReadOnly => new(
                "最近的进度还没有存下来：存档文件夹不能写入。\n改好文件夹的权限后会自动补存。现在退出，这些进度就没有了。",
                "The latest progress isn't saved yet, as the folder of the saves can't be written.\n"
                + "It will be saved once it can be. If you leave now, it is lost."),
            _ => new(
                $"最近的进度还没有存下来，这个文件可能正被别的程序占用：\n{trouble.File}\n"
                + "关掉那个程序后会自动补存。现在退出，这些进度可能就没有了。",
                $"The latest progress isn't saved yet, as another program may be using this file:\n{trouble.File}\n"
                + "It will be saved once that program is closed. If you leave now, it may be lost."),
        },
        new("回到游戏", "Back to the game"),
        new("仍然退出", "Leave anyway"));

    public static void Crashed(object failure, string folder)
    {
        // Written before the cause is looked into, so the whole failure is in the log whichever
        // message follows.
        string log = WriteDown(failure, folder);
        // A missing library can lie behind another exception. It gets its own message, as the
        // player can do something about it. A failure that is no exception is passed as null.
        if (MissingLibrary.Behind(failure as Exception) is { } library)
        {
            NoLibrary(library, log);
            return;
        }

        // Null for a failure that is no exception. The text then has an empty line there, and only
        // the log tells what it was.
        string? message = (failure as Exception)?.Message;
        Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, new(
            $"游戏遇到问题，需要关闭。\n{message}\n详情见 {log}",
            $"The game has met a problem and must close.\n{message}\nDetails are in {log}"));
    }

    /// <summary>
    /// The owner of the library decides the advice: one of the system comes from the package
    /// manager, one of the game from unpacking the download again.
    /// </summary>
    private static void NoLibrary(MissingLibrary library, string log) => Show(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, library.IsOfSystem
        ? new(
            $"这台电脑缺少游戏需要的系统组件：{library.Name}\n请用系统的软件管理器安装它，再打开游戏。\n详情见 {log}",
            $"The game needs a library that this system lacks: {library.Name}\n"
            + $"Please install it with the system's package manager, and start the game again.\nDetails are in {log}")
        : new(
            $"游戏自带的组件缺失或损坏：{library.Name}\n请把下载的压缩包重新完整解压，再打开游戏。\n详情见 {log}",
            $"A library of the game is missing or broken: {library.Name}\n"
            + $"Please unpack the whole download again, and start the game.\nDetails are in {log}"));

    /// <summary>Adds a failure to the log, whose path is the answer. The log of the game itself may not be open.</summary>
    private static string WriteDown(object failure, string folder)
    {
        string log = Path.Combine(folder, "log.txt");
        // The failure is written with its full text, which for an exception includes the stack and
        // inner exceptions.
        string entry = $"[{new Engine.SystemClock().Now:yyyy-MM-dd HH:mm:ss}][fatal] {failure}\n";
        // Printed before the file is touched, so the entry is seen even where the disk refuses it.
        Console.Error.Write(entry);

        try
        {
            // The folder may not exist yet if the program fails early. Appending creates the file
            // but not its folder.
            Directory.CreateDirectory(folder);
            File.AppendAllText(log, entry);
        }
        catch (Exception unwritten) when (unwritten is IOException or UnauthorizedAccessException)
        {
            // Trouble with the log is only printed, so it doesn't take the place of the failure
            // being reported. The path is returned all the same, and the message still appears.
            Console.Error.WriteLine(unwritten.Message);
        }

        return log;
    }

    private static void Show(SDL_MessageBoxFlags kind, Wording message)
    {
        // Comes before the box, so a terminal has the message while the box is open, and also
        // where none can be shown.
        Console.Error.WriteLine(message.Chinese);
        MessageBox.Show(kind, Title, message);
    }
}

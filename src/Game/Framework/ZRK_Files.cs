using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// The one place where saves are read and written. Paths are relative to the player's folder. With the protection switched on,
/// texts are stored coded and with a checksum, and a file that doesn't match its checksum is refused.
/// What is written within one tick reaches the disk together at its end: goods and their price are never torn apart.
/// </summary>
public static partial class ZRK_Files
{
    private static readonly Lock gate = new();

    private static PlayerFiles Files => World.Current.Platform.Files;

    public static bool IsFileExists(string? fileName)
    {
        lock (gate)
        {
            return !string.IsNullOrEmpty(fileName) && (waitingSaves.Value.Texts.ContainsKey(Key(fileName)) || Files.Exists(fileName));
        }
    }

    public static string GetFullPath(string srcName) => KVX.FileUtil.GetFullPath(srcName);

    /// <summary>With the protection switched on, a text that is no JSON never takes the place of a save.</summary>
    public static void Write(string fileName, string contents)
    {
        string text = contents.Trim();
        if (ProtectedText.IsFor(fileName) && ProtectedText.HasEnding(fileName, ".json") && !text.StartsWith('[') && !text.StartsWith('{'))
            return;

        lock (gate)
        {
            waitingSaves.Value.Count++;
            waitingSaves.Value.Texts[Key(fileName)] = (fileName, text);
            waitingSaves.Value.IsTried = false;
            LocalBackup.Trust(fileName);

            if (!World.Current.IsTicking)
                Flush();
        }
    }

    /// <summary>The text that was written last, or "" when there is no such file.</summary>
    /// <exception cref="InvalidDataException">The file was damaged or changed by others.</exception>
    public static string Read(string fileName) => Find(fileName, ProtectedText.Read);

    /// <param name="refresh">Makes no difference.</param>
    public static void DeleteFile(string fileName, bool refresh = false)
    {
        lock (gate)
        {
            waitingSaves.Value.Texts.Remove(Key(fileName));
            Files.TidyUp(fileName);
        }
    }

    /// <param name="refresh">Makes no difference.</param>
    public static void DeleteFolder(string folderPath, bool refresh = false)
    {
        Flush();
        Forget(folderPath);
        Files.TidyUp(folderPath);
    }

    private static string Find(string fileName, Func<string, byte[], string> decode)
    {
        lock (gate)
        {
            return waitingSaves.Value.Texts.TryGetValue(Key(fileName), out var waiting) ? waiting.Text
                : Files.Read(fileName) is { } stored ? decode(fileName, stored)
                : "";
        }
    }

    private static string Key(string fileName) => Files.Below("", fileName);
}

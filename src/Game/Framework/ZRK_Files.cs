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

    [PublicAPI]
    public static bool IsFolderExists(string? folderPath) => !string.IsNullOrEmpty(folderPath) && Files.FolderExists(folderPath);

    public static string GetFullPath(string srcName) => KVX.FileUtil.GetFullPath(srcName);

    [PublicAPI]
    public static void CreateFolder(string folderPath) => Files.CreateFolder(folderPath);

    [PublicAPI]
    public static void CreateFile(string fileName)
    {
        if (!Files.Exists(fileName))
            Files.WriteText(fileName, "");
    }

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

    /// <summary>As <see cref="Read"/>, but refuses a damaged file also while the protection is switched off.</summary>
    /// <inheritdoc cref="Read" path="/exception"/>
    [PublicAPI]
    public static string ReadDecoded(string fileName) => Find(fileName, ProtectedText.Decode);

    [PublicAPI]
    public static void CopyFile(string srcFileName, string destFileName)
    {
        Flush();
        if (srcFileName != destFileName && Files.Read(srcFileName) is { } data)
            Files.Write(destFileName, data);
    }

    /// <param name="refresh">Makes no difference.</param>
    public static void DeleteFile(string fileName, bool refresh = false)
    {
        lock (gate)
        {
            waitingSaves.Value.Texts.Remove(Key(fileName));
            if (Files.Exists(fileName))
                Files.Delete(fileName);
        }
    }

    [PublicAPI]
    public static void CopyFolder(string srcFolderPath, string destFolderPath)
    {
        Flush();
        if (!Files.FolderExists(srcFolderPath))
            return;

        Files.CreateFolder(destFolderPath);

        foreach (string folder in Files.ListFolders(srcFolderPath))
            Files.CreateFolder(Moved(folder));

        foreach (string file in Files.List(srcFolderPath))
            Files.Write(Moved(file), Files.Read(file));

        string Moved(string path) => destFolderPath + "/" + Files.Below(srcFolderPath, path);
    }

    /// <param name="refresh">Makes no difference.</param>
    public static void DeleteFolder(string folderPath, bool refresh = false)
    {
        Flush();
        Forget(folderPath);

        if (Files.FolderExists(folderPath))
            Files.Delete(folderPath);
    }

    /// <summary>The full paths of the folders that lie directly in a folder.</summary>
    [PublicAPI]
    public static string[] GetFoldersAt(string folderPath) =>
        [.. Files.ListFolders(folderPath).Where(path => !Files.Below(folderPath, path).Contains('/')).Select(GetFullPath)];

    /// <summary>
    /// The files of a folder and below it, by full paths or by names alone. A filter is a list of endings such as ".json,.txt".
    /// </summary>
    [PublicAPI]
    public static List<string> GetAllFilesFromDirectory(string fullPath, string filters = "", bool fullName = true)
    {
        string[] endings = filters.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var found = Files.List(fullPath)
            .Where(file => endings.Length == 0 || endings.Any(ending => file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)))
            .Select(file => fullName ? GetFullPath(file) : Path.GetFileName(file)).ToList();
        Log.Info($"{found.Count} files\n{string.Join('\n', found)}");
        return found;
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

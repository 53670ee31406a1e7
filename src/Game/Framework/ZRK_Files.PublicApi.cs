namespace QVFW;

public static partial class ZRK_Files
{
    [PublicAPI]
    public static bool IsFolderExists(string? folderPath) => !string.IsNullOrEmpty(folderPath) && Files.FolderExists(folderPath);

    [PublicAPI]
    public static void CreateFolder(string folderPath) => Files.CreateFolder(folderPath);

    [PublicAPI]
    public static void CreateFile(string fileName)
    {
        if (!Files.Exists(fileName))
            Files.WriteText(fileName, "");
    }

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
}

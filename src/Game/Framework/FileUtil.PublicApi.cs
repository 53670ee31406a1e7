using System.Text;

namespace KVX;

public static partial class FileUtil
{
    [PublicAPI]
    public static string GetDefaultDataPath() => PersistentFolder;

    [PublicAPI]
    public static void DeleteFile(string folder, string name) => DeleteFile(Join(folder, name));

    [PublicAPI]
    public static void MakeDirectory(string path) => Files.CreateFolder(path);

    /// <summary>Adds a line at the end of a file, and makes the file only if it isn't there.</summary>
    [PublicAPI]
    public static void CreateFile(string folder, string name, string text) => Files.Append(Join(folder, name), Line(text));

    [PublicAPI]
    public static void WriteFile(string filePath, string text, bool append)
    {
        if (append)
            Files.Append(filePath, Line(text));
        else
            Files.Write(filePath, Line(text));
    }

    [PublicAPI]
    public static void WriteFile(string folder, string name, string text, bool append) => WriteFile(Join(folder, name), text, append);

    /// <summary>Writes an empty line into a file.</summary>
    /// <param name="cover">Whether it takes the place of all that is in the file, or comes after it.</param>
    [PublicAPI]
    public static void CreateLocalFile(string fileName, bool cover) => WriteFile(GetFullPath(fileName), "", !cover);

    [PublicAPI]
    public static List<string> ReadFile(string pathName)
    {
        var lines = new List<string>();
        using var reader = new StringReader(ReadText(pathName));
        while (reader.ReadLine() is { } line)
            lines.Add(line);

        return lines;
    }

    [PublicAPI]
    public static List<string> ReadFile(string path, string name) => ReadFile(Join(path, name));

    /// <summary>Collects the files below a folder whose endings are wanted, such as ".json|.txt".</summary>
    [PublicAPI]
    public static void GetFolderFile(string folderPath, ref List<string> files, string endWith)
    {
        string[] endings = endWith.Split('|', StringSplitOptions.RemoveEmptyEntries);
        files.AddRange(Files.List(folderPath).Where(file => endings.Contains(Path.GetExtension(file))).Select(GetFullPath));
    }

    private static string Join(string folder, string name) => folder + "//" + name;

    private static byte[] Line(string text) => Encoding.UTF8.GetBytes(text + "\n");
}

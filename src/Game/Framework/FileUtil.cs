using System.Xml.Linq;
using Engine;

namespace KVX;

/// <summary>Files and folders of the player, by full paths or by paths relative to the player's folder.</summary>
public static partial class FileUtil
{
    public static string PersistentFolder => Files.Root;

    private static PlayerFiles Files => World.Current.Platform.Files;

    public static string GetFullPath(string? srcName) =>
        $"{PersistentFolder}/{(srcName?.StartsWith('/') == true ? srcName[1..] : srcName)}";

    /// <summary>The folder in which the game was started; the player's folder when that has been deleted.</summary>
    public static string GetCurrentPath()
    {
        try
        {
            return Environment.CurrentDirectory;
        }
        catch (IOException)
        {
            return PersistentFolder;
        }
    }

    public static bool IsExists(string path) => Files.Exists(path);

    public static void DeleteFile(string path) => Files.TidyUp(path);

    /// <summary>Deletes a folder with all that is in it.</summary>
    public static void DeleteDirectory(string path) => Files.TidyUp(path);

    /// <summary>The whole text; "" and a warning when it can't be read.</summary>
    public static string ReadText(string pathName)
    {
        try
        {
            return Files.ReadText(pathName) ?? throw new FileNotFoundException($"There is no file {pathName}");
        }
        catch (IOException failure)
        {
            Log.Warn("Exception:" + failure.Message);
            return "";
        }
    }

    public static byte[] ReadBytes(string pathName) =>
        Files.Read(pathName) ?? throw new FileNotFoundException($"There is no file {pathName}", pathName);

    public static void WriteBytes(string pathName, byte[] bytes) => Files.Write(pathName, bytes);
}

public static class XmlUtil
{
    public static XElement GetXMLRootElement(string xml) => XElement.Parse(xml);
}

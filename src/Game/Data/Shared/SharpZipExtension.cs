using Engine;

namespace KVX;

/// <summary>Packs a folder of the player into one zip file and unpacks it again. A failure is logged and answered with false.</summary>
public static class SharpZipExtension
{
    public static bool ZipDirWithPath(string zipFileName, string sourceDirectory) =>
        Try("Zip Error", () => World.Current.Platform.Files.Write(zipFileName, FolderArchive.Pack(sourceDirectory).Span));

    /// <summary>Files that are there are replaced. An archive with an entry that points out of the folder is refused as a whole.</summary>
    public static bool UnzipDirWithPath(string zipFileName, string targetDir) =>
        Try("UnZip Error", () => FolderArchive.Unpack(FolderArchive.ReadFile(zipFileName), targetDir));

    internal static bool Try(string failure, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or ArgumentException or NotSupportedException or FormatException)
        {
            Log.Error(failure + e);
            return false;
        }
    }
}

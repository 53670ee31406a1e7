using System.IO.Compression;
using Engine;

namespace KVX;

/// <summary>Packs a folder into one zip file and unpacks it again. A failure is logged and answered with false.</summary>
public static class SharpZipExtension
{
    public static bool ZipDirWithPath(string zipFileName, string sourceDirectory) => Try("Zip Error", () =>
    {
        using var file = File.Create(zipFileName);
        ZipFile.CreateFromDirectory(sourceDirectory, file);
    });

    /// <summary>Files that are there are replaced. An archive with an entry that points out of the folder is refused as a whole.</summary>
    public static bool UnzipDirWithPath(string zipFileName, string targetDir) => Try("UnZip Error", () =>
    {
        using var archive = ZipFile.OpenRead(zipFileName);
        string root = Path.GetFullPath(targetDir + Path.DirectorySeparatorChar);
        var outside = archive.Entries.FirstOrDefault(entry =>
            !Path.GetFullPath(Path.Combine(root, entry.FullName)).StartsWith(root, StringComparison.Ordinal));
        if (outside != null)
        {
            throw new InvalidDataException($"{outside.FullName} points out of {targetDir}");
        }
        archive.ExtractToDirectory(root, overwriteFiles: true);
    });

    private static bool Try(string failure, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException
            or NotSupportedException)
        {
            Log.Error(failure + e);
            return false;
        }
    }
}

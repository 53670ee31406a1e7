using System.IO.Compression;
using Engine;
using QVFW;

namespace KVX;

/// <summary>The entries of an archive by their paths. A folder has no bytes.</summary>
internal static class FolderArchive
{
    // A save of years is a few megabytes in a few hundred files.
    private const int MostBytes = 32 * 1024 * 1024;
    private const int MostEntries = 10_000;

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <param name="read">What to pack for a file, if not its bytes.</param>
    public static ReadOnlyMemory<byte> Pack(string folder, Func<string, byte[]?>? read = null)
    {
        if (!Files.FolderExists(folder))
            throw new DirectoryNotFoundException($"There is no folder {folder}");

        ZRK_Files.Flush();
        using var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (string inner in Files.ListFolders(folder))
                zip.CreateEntry(Files.Below(folder, inner) + "/");

            foreach (string file in Files.List(folder))
            {
                using var entry = zip.CreateEntry(Files.Below(folder, file), CompressionLevel.Fastest).Open();
                entry.Write((read ?? Files.Read)(file));
            }
        }

        return packed.GetBuffer().AsMemory(0, (int)packed.Length);
    }

    /// <summary>Null, and a line in the log, for an archive that is damaged.</summary>
    public static IReadOnlyDictionary<string, byte[]?>? Read(string archive)
    {
        IReadOnlyDictionary<string, byte[]?>? entries = null;
        SharpZipExtension.Try("UnZip Error", () => entries = ReadFile(archive));
        return entries;
    }

    public static IReadOnlyDictionary<string, byte[]?> ReadFile(string archive) =>
        ReadAll(Files.Read(archive) ?? throw new FileNotFoundException($"There is no archive {archive}"));

    /// <summary>Everything is read before anything is written, so that a damaged archive changes nothing.</summary>
    public static IReadOnlyDictionary<string, byte[]?> ReadAll(byte[] packed)
    {
        using var zip = new ZipArchive(new MemoryStream(packed), ZipArchiveMode.Read);
        if (zip.Entries.Count > MostEntries || zip.Entries.Sum(entry => (decimal)(ulong)entry.Length) > MostBytes)
            throw new InvalidDataException("The archive is larger than any save");

        var entries = new Dictionary<string, byte[]?>();
        foreach (var entry in zip.Entries)
        {
            string path = entry.FullName.Replace('\\', '/');
            if (path.StartsWith('/') || path.Contains(':') || path.Split('/').Contains(".."))
                throw new InvalidDataException($"{entry.FullName} points out of the folder");

            entries[path.TrimEnd('/')] = path.EndsWith('/') ? null : Extract(entry);
        }

        return entries;
    }

    public static void Unpack(IReadOnlyDictionary<string, byte[]?> entries, string folder)
    {
        foreach (var (path, data) in entries)
        {
            if (data == null)
                Files.CreateFolder($"{folder}/{path}");
            else
                Files.Write($"{folder}/{path}", data);
        }
    }

    private static byte[] Extract(ZipArchiveEntry entry)
    {
        using var source = entry.Open();
        byte[] data = new byte[entry.Length];
        bool hasItsLength = source.ReadAtLeast(data, data.Length, throwOnEndOfStream: false) == data.Length && source.ReadByte() < 0;
        return hasItsLength && EncodingExtensions.ZipChecksum(data) == entry.Crc32
            ? data
            : throw new InvalidDataException($"{entry.FullName} is damaged");
    }
}

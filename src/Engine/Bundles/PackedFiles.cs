using System.IO.Compression;

namespace Engine;

/// <summary>A zip archive, unpacked into memory. Whoever made it may have had bad intentions.</summary>
internal static class PackedFiles
{
    private const int MaxFiles = 10_000;
    private const long MostBytes = 256L << 20;

    /// <summary>The files by their paths as they are written, with forward slashes.</summary>
    /// <exception cref="InvalidDataException">It is no zip archive, is too large, or a path leads out of it.</exception>
    public static Dictionary<string, byte[]> Unpack(byte[] zip, long maxBytes = MostBytes)
    {
        using var archive = new ZipArchive(new MemoryStream(zip));
        if (archive.Entries.Count > MaxFiles)
            throw new InvalidDataException($"It holds more than {MaxFiles} files");

        var files = new Dictionary<string, byte[]>(StringComparer.OrdinalIgnoreCase);
        long left = maxBytes;
        foreach (var entry in archive.Entries)
        {
            string path = entry.FullName.Replace('\\', '/');
            if (path.EndsWith('/'))
                continue;
            if (!IsInside(path))
                throw new InvalidDataException($"The path \"{path}\" leads out of it");

            byte[] data = Read(entry, left);
            left -= data.Length;
            if (!files.TryAdd(path, data))
                throw new InvalidDataException($"It holds \"{path}\" twice");
        }

        return files;
    }

    private static bool IsInside(string path) =>
        path.Split('/').All(part => part is not ("" or "." or "..") && part.AsSpan().IndexOfAny(':', '\0') < 0);

    /// <summary>The size that the archive states may be a lie, so what comes out is counted.</summary>
    private static byte[] Read(ZipArchiveEntry entry, long most)
    {
        using var packed = entry.Open();
        var data = new MemoryStream();
        byte[] part = new byte[1 << 16];
        for (int count; (count = packed.Read(part)) > 0;)
        {
            data.Write(part, 0, count);
            if (data.Length > most)
                throw new InvalidDataException("It unpacks to more than it may");
        }

        return data.ToArray();
    }
}

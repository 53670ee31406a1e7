using Engine;

namespace KVX;

/// <summary>
/// The two folders with bundles and texts: what came with the game, and what was fetched later. The names of files come from outside,
/// so nothing else is read.
/// </summary>
public sealed class AssetFolders(PlayerFiles files, string shipped, string fetched)
{
    private static readonly string[] schemes = ["jar:", AssetBundleManager.LOCAL_URL_PREFIX];

    /// <summary>The file at an address or full path; null where these folders have none.</summary>
    /// <exception cref="IOException">The path leads out of the folder, or the file can't be read.</exception>
    public byte[]? Read(string location)
    {
        string path = schemes.Aggregate(location,
            (rest, scheme) => rest.StartsWith(scheme, StringComparison.Ordinal) ? rest[scheme.Length..] : rest);
        if (ReadBelow(shipped, path) is { } found)
            return found;
        if (fetched != files.Root.Replace('\\', '/'))
            return ReadBelow(fetched, path);

        return path.StartsWith(fetched + "/", StringComparison.Ordinal) ? files.Read(path[fetched.Length..]) : null;
    }

    private static byte[]? ReadBelow(string folder, string path)
    {
        if (!path.StartsWith(folder + "/", StringComparison.Ordinal))
            return null;

        string top = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(path);
        if (!file.StartsWith(top, StringComparison.Ordinal))
            throw new IOException($"The path leads out of {folder}");

        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}

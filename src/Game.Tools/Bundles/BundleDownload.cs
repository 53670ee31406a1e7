using Engine;

namespace ABFW;

/// <summary>
/// Fetches a bundle beside the main thread. Names of bundles come from outside, so only files below the two folders of
/// <see cref="BundleSettings"/> are read. Nothing has to be released: a bundle that nobody takes is never loaded.
/// </summary>
internal sealed class BundleDownload
{
    private static readonly string[] Schemes = ["jar:", "file://"];

    private readonly World world;
    private AssetBundle? bundle;

    public BundleDownload(World world, string location)
    {
        this.world = world;
        var path = Schemes.Aggregate(location, (rest, scheme) => rest.StartsWith(scheme, StringComparison.Ordinal) ? rest[scheme.Length..] : rest);
        var (shipped, fetched) = (BundleSettings.Current.StreamingAssetsFolder, BundleSettings.Current.PersistentDataFolder);
        world.Platform.Workers.Run(() =>
        {
            var (read, error) = Read(location, () => ReadShipped(shipped, path) ?? ReadFetched(fetched, path));
            world.Platform.Workers.MainThread.Post(() => (bundle, Error, IsDone) = (read, error, true));
        });
    }

    public bool IsDone { get; private set; }

    /// <summary>Why there is no bundle.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Loads the bundle that came, if one did.</summary>
    public AssetBundle? Take() => bundle == null ? null : world.Load(bundle);

    private static (AssetBundle? Bundle, string Error) Read(string location, Func<byte[]?> read)
    {
        try
        {
            return read() is { } zip ? (AssetBundle.Read(location, zip), "") : (null, "There is no such file in the folders of the bundles");
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            // The routine that waits must hear of every failure.
            return (null, fault.Message);
        }
    }

    private static byte[]? ReadShipped(string folder, string path)
    {
        if (!path.StartsWith(folder + "/", StringComparison.Ordinal)) return null;
        var (top, file) = (Path.GetFullPath(folder) + Path.DirectorySeparatorChar, Path.GetFullPath(path));
        if (!file.StartsWith(top, StringComparison.Ordinal)) throw new IOException($"The path leads out of {folder}");
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    private byte[]? ReadFetched(string folder, string path)
    {
        if (!path.StartsWith(folder + "/", StringComparison.Ordinal)) return null;
        return folder == world.Platform.Files.Root.Replace('\\', '/') ? world.Platform.Files.Read(path[folder.Length..]) : ReadShipped(folder, path);
    }
}

using Engine;
using KVX;

namespace ABFW;

/// <summary>
/// Fetches a bundle beside the main thread, from one of the two folders of <see cref="BundleSettings"/>. Nothing has to be released:
/// a bundle that nobody takes is never loaded.
/// </summary>
internal sealed class BundleDownload(World world, string location)
{
    private readonly FileDownload<AssetBundle> file = new(world,
        BundleSettings.Current.Folders, location, data => AssetBundle.Read(location, data));

    public bool IsDone => file.IsDone;

    /// <summary>Why there is no bundle.</summary>
    public string Error => file.Error;

    /// <summary>Loads the bundle that came, if one did.</summary>
    public AssetBundle? Take() => file.Result is { } bundle ? world.Load(bundle) : null;
}

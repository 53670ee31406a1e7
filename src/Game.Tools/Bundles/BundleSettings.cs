using Engine;

namespace ABFW;

public enum RuntimePlatform
{
    Other,
    WindowsPlayer,
    WindowsEditor,
    IPhonePlayer,
    Android,
}

/// <summary>For which platform bundles are loaded, and from where. An empty folder stands for the usual one.</summary>
public sealed class BundleSettings
{
    private const string Path = "Config/Bundles";

    private static readonly PerWorld<BundleSettings> known = new(() => World.Current.Content.ReadJson<BundleSettings>(Path));

    public static BundleSettings Current
    {
        get => known.Value;
        set => known.Value = value;
    }

    /// <summary>The desktop program is the same on all systems, and takes the bundles made for Windows.</summary>
    public RuntimePlatform Platform = RuntimePlatform.WindowsPlayer;

    /// <summary>What comes with the game.</summary>
    public string StreamingAssets = "";

    /// <summary>What is fetched later.</summary>
    public string PersistentData = "";

    public string Data = "";

    internal string StreamingAssetsFolder => Or(StreamingAssets, $"{World.Current.Content.Folder}/StreamingAssets");

    internal string PersistentDataFolder => Or(PersistentData, World.Current.Platform.Files.Root);

    internal KVX.AssetFolders Folders => new(World.Current.Platform.Files, StreamingAssetsFolder, PersistentDataFolder);

    internal string DataFolder => Or(Data, World.Current.Content.Folder);

    private static string Or(string named, string usual) => (named.Length > 0 ? named : usual).Replace('\\', '/');
}

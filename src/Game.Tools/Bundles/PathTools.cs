namespace ABFW;

/// <summary>Where the bundles of the running platform lie.</summary>
public static partial class PathTools
{
    public const string AB_RESOURCES = "AB_Resources";

    public static string GetABOutPath() => $"{GetPlatformPath()}/{GetPlatformName()}";

    public static string GetPlatformName() => BundleSettings.Current.Platform switch
    {
        RuntimePlatform.WindowsPlayer or RuntimePlatform.WindowsEditor => "Windows",
        RuntimePlatform.IPhonePlayer => "Iphone",
        RuntimePlatform.Android => "Android",
        _ => "",
    };

    /// <summary>
    /// The folder from which bundles are downloaded. The platform's manifest bundle lies there under the platform's name.
    /// </summary>
    public static string GetWWWPath() => BundleSettings.Current.Platform switch
    {
        RuntimePlatform.WindowsPlayer or RuntimePlatform.WindowsEditor => $"file://{GetABOutPath()}",
        RuntimePlatform.IPhonePlayer => $"{GetABOutPath()}/Raw/",
        RuntimePlatform.Android => $"jar:file://{GetABOutPath()}",
        _ => "",
    };

    private static string GetPlatformPath() => BundleSettings.Current.Platform switch
    {
        RuntimePlatform.WindowsPlayer or RuntimePlatform.WindowsEditor => BundleSettings.Current.StreamingAssetsFolder,
        RuntimePlatform.IPhonePlayer or RuntimePlatform.Android => BundleSettings.Current.PersistentDataFolder,
        _ => "",
    };
}

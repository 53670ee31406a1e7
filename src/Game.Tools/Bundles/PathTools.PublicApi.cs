namespace ABFW;

public static partial class PathTools
{
    [PublicAPI]
    public static string GetABResourcesPath() => $"{BundleSettings.Current.DataFolder}/{AB_RESOURCES}";
}

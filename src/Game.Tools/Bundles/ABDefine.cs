namespace ABFW;

public static class ABDefine
{
    /// <summary>The manifest's name inside its bundle.</summary>
    public static readonly string ASSETBUNDLE_MANIFEST = "AssetBundleManifest";
}

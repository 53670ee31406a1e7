using Engine;

namespace KVX;

/// <summary>
/// Loads bundles from the folder that came with the game or from the player's own, and keeps each under the path by which it was asked for.
/// </summary>
public sealed partial class AssetBundleManager : SingletonMono<AssetBundleManager>
{
    public const string LOCAL_URL_PREFIX = "file://";

    public enum FolderType
    {
        StreamingAssets = 0,
        Persistent = 1,
    }

    public static string PERSISTENT_PATH_DATABASE => $"{LOCAL_URL_PREFIX}{PersistentPath}/Test/";

    public static string STREAMING_PATH_DATABASE => LOCAL_URL_PREFIX + STREAMING_PATH;

    public static string STREAMING_PATH => World.Current.Content.Folder.Replace('\\', '/') + "/StreamingAssets";

    private static string PersistentPath => World.Current.Platform.Files.Root.Replace('\\', '/');
}

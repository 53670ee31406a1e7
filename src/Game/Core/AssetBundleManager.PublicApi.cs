using System.Collections;
using System.Text;
using Engine;

namespace KVX;

public sealed partial class AssetBundleManager
{
    private const string SceneEnding = ".vantor3d";
    private const string TextEnding = ".txt";

    // What the two demonstrations load.
    private const string DemoServer = "http://localhost/AssetBundles/";
    private const string DemoBundle = "cubewall";
    private const string DemoTemplate = "CubeWall";
    private const string DemoFolder = "AssetBundles/";
    private const string Manifest = "AssetBundleManifest";
    private readonly Dictionary<string, AssetBundle?> bundles = [];

    private static AssetFolders Folders => new(World.Current.Platform.Files, STREAMING_PATH, PersistentPath);

    /// <summary>The bundle at a path of a folder; null where there is none. A folder of neither type takes full paths.</summary>
    [PublicAPI]
    public AssetBundle? LoadFromFile(string path, FolderType pFolderType)
    {
        if (bundles.TryGetValue(path, out var known))
            return known;

        string location = pFolderType switch
        {
            FolderType.StreamingAssets => GetFileStreamingUrl(path),
            FolderType.Persistent => GetFilePersistentUrl(path),
            _ => path,
        };
        try
        {
            if (Folders.Read(location) is not { } data || Open(path, data) is not { } bundle)
                return null;

            _AddBundle(path, bundle);
            return bundle;
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or UnauthorizedAccessException)
        {
            Log.Error($"The bundle \"{path}\" can't be read", fault);
            return null;
        }
    }

    [PublicAPI]
    public Picture? LoadSprite(string pBundlePath, string pSpriteNameInBundle, FolderType pFolderType) =>
        LoadFromFile(pBundlePath, pFolderType)?.Load<Picture>(pSpriteNameInBundle);

    /// <summary>The template itself, to be copied.</summary>
    [PublicAPI]
    public SceneObject? LoadGameObject(string pBundlePath, string pSpriteNameInBundle, FolderType pFolderType) =>
        LoadFromFile(pBundlePath, pFolderType)?.Load<SceneObject>(pSpriteNameInBundle);

    /// <summary>The bundle at a full path in one of the two folders. One that can't be used is remembered, and not read again.</summary>
    /// <exception cref="IOException">There is no such file.</exception>
    [PublicAPI]
    public AssetBundle? LoadFromMemory(string path, FolderType pFolderType)
    {
        if (bundles.TryGetValue(path, out var known))
            return known;

        var bundle = Open(path, Folders.Read(path) ?? throw new FileNotFoundException("There is no such bundle", path));
        _AddBundle(path, bundle);
        return bundle;
    }

    [PublicAPI]
    public bool _HasBundle(string path) => bundles.ContainsKey(path);

    [PublicAPI]
    public bool _HasBundle(AssetBundle bundle) => bundles.ContainsValue(bundle);

    /// <summary>The path under which a bundle is kept, or an empty text.</summary>
    [PublicAPI]
    public string _GetBundle(AssetBundle bundle) => bundles.FirstOrDefault(entry => entry.Value == bundle).Key ?? "";

    /// <summary>Keeps a bundle, in place of the one that had its path.</summary>
    [PublicAPI]
    public void _AddBundle(string path, AssetBundle? bundle)
    {
        _DeleteBundle(path);
        bundles[path] = bundle;
    }

    /// <summary>Ends a bundle. What was taken from it stays in use.</summary>
    [PublicAPI]
    public void _DeleteBundle(string path)
    {
        if (bundles.Remove(path, out var bundle))
            bundle?.Unload(withAssets: false);
    }

    [PublicAPI]
    public string GetFilePersistentUrl(string path) => $"{PersistentPath}/{path}";

    [PublicAPI]
    public string GetFileStreamingUrl(string path) => $"{STREAMING_PATH}/{path}";

    /// <summary>The address of a scene's bundle; one that was fetched comes before the one that came with the game.</summary>
    [PublicAPI]
    public string? GetScenePath(string fileName)
    {
        string[] paths = [GetFilePersistentUrl(fileName + SceneEnding), GetFileStreamingUrl(fileName + SceneEnding)];
        if (paths.FirstOrDefault(path => Folders.Read(path) != null) is { } found)
            return LOCAL_URL_PREFIX + found;

        Log.Error("Per，Stream目录 scene bundle都不存在");
        return null;
    }

    [PublicAPI]
    public string GetTxtStreamUrl(string name) => $"{STREAMING_PATH_DATABASE}/{name}{TextEnding}";

    [PublicAPI]
    public string GetTxtPerststentUrl(string name) => PERSISTENT_PATH_DATABASE + name + TextEnding;

    /// <summary>Checks that an announcement exists, among the fetched files or else among those that came with the game.</summary>
    [PublicAPI]
    public IEnumerator LoadAnouncementText(string anouncementText)
    {
        string error = "";
        foreach (string location in (string[])[GetTxtPerststentUrl(anouncementText), GetTxtStreamUrl(anouncementText)])
        {
            var text = new FileDownload<string>(World, Folders, location, Encoding.UTF8.GetString);
            yield return Wait.Until(() => text.IsDone);
            if (text.Result != null)
                yield break;

            error = text.Error;
        }

        Log.Error("下载当前表出错" + error);
    }

    /// <summary>An example of loading a bundle without holding up the game.</summary>
    [PublicAPI]
    public IEnumerator LoadFromMemoryAsync(string path)
    {
        var file = new FileDownload<AssetBundle>(World, Folders, path, data => AssetBundle.Read(path, data));
        yield return Wait.Until(() => file.IsDone);

        if (file.Result is { } bundle)
            World.Load(bundle).Load<SceneObject>(DemoTemplate)?.Clone();
        else
            Log.Error($"The bundle \"{path}\" can't be loaded: {file.Error}");
    }

    /// <summary>
    /// An example of fetching a bundle, with all that it needs, from a server on this machine. It always fetches the same one.
    /// </summary>
    [PublicAPI]
    public IEnumerator Download(string path)
    {
        var request = new NetRequest(HttpMethod.Get, DemoServer + DemoBundle).Send();
        yield return Wait.Until(() => request.IsOver);

        if (request.Response is not { IsSuccess: true } response || Open(DemoBundle, response.Data) is not { } bundle)
        {
            Log.Error($"The server has no bundle \"{DemoBundle}\"");
            yield break;
        }

        // The template takes its pictures from the other bundles, so they come first.
        var manifest = LoadFromFile(DemoFolder + "AssetBundles", FolderType.StreamingAssets)?.Load<AssetBundleManifest>(Manifest);
        foreach (string needed in manifest?.GetAllDependencies(DemoBundle) ?? [])
            LoadFromFile(DemoFolder + needed, FolderType.StreamingAssets);

        bundle.Load<SceneObject>(DemoTemplate)?.Clone();
    }

    private AssetBundle? Open(string name, byte[] data)
    {
        try
        {
            return World.Load(AssetBundle.Read(name, data));
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"\"{name}\" is no bundle", fault);
            return null;
        }
    }
}

using Engine;

namespace ABFW;

/// <summary>Takes assets out of one loaded bundle, and keeps those that are asked for with a cache.</summary>
public sealed partial class AssetLoader : IDisposable
{
    private readonly Dictionary<string, IMortal> cache = [];

    public AssetLoader(AssetBundle? abObj)
    {
        Bundle = abObj;
        if (abObj == null)
            Log.Info($"{GetType()}/ 构造函数 AssetBundle()/ 参数 abObj==null! ,请检查");
    }

    internal AssetBundle? Bundle { get; }

    /// <summary>A template, a picture, a text or a manifest.</summary>
    public IMortal? LoadAsset(string assetName, bool isCache = false) => LoadResource<IMortal>(assetName, isCache);

    /// <summary>Ends the bundle. What was loaded from it stays in use.</summary>
    public void Dispose() => Bundle?.Unload(withAssets: false);

    public void DisposeALL() => Bundle?.Unload(withAssets: true);

    public IReadOnlyList<string> RetriveAllAssetName() => Bundle?.AssetNames ?? [];

    private T? LoadResource<T>(string assetName, bool isCache) where T : class, IMortal
    {
        if (cache.TryGetValue(assetName, out var known))
            return known as T;

        var asset = Bundle?.Load<T>(assetName);
        if (asset == null)
            Log.Error($"{GetType()}/LoadResource<T>()/参数 tmpTResources==null, 请检查！");
        else if (isCache)
            cache.Add(assetName, asset);

        return asset;
    }
}

using System.Collections;
using Engine;

namespace ABFW;

/// <summary>
/// Loads bundles for scenes. It belongs to the scene in which it is first asked for, and fetches the manifest when it is made.
/// </summary>
public sealed class AssetBundleMgr : Component
{
    private static readonly PerWorld<AssetBundleMgr?> instance = new(() => null);

    private readonly Dictionary<string, MultiABMgr> scenes = [];

    public static AssetBundleMgr GetInstance() =>
        instance.Value.Alive() ?? (instance.Value = new SceneObject("_AssetBundleMgr").Add<AssetBundleMgr>());

    /// <summary>
    /// A routine that loads a bundle with all that it needs. The callback of a scene's first call hears of that call's bundle;
    /// it stays the only one until the scene's bundles are disposed.
    /// </summary>
    public IEnumerator LoadAssetBundlePack(string scenesName, string abName, DelLoadComplete? loadAllCompleteHandle)
    {
        if (string.IsNullOrEmpty(scenesName) || string.IsNullOrEmpty(abName))
        {
            Log.Error($"{GetType()}/LoadAssetBundlePack()/ScenesName Or abName is null ,请检查！");
            yield break;
        }

        while (!ABManifestLoader.GetInstance().IsLoadFinish)
            yield return null;

        if (ABManifestLoader.GetInstance().GetABManifest() == null)
        {
            Log.Error($"{GetType()}/LoadAssetBundlePack()/_ManifestObj is null ,请先确保加载Manifest清单文件！");
            yield break;
        }

        if (scenes.GetValueOrDefault(scenesName) is not { IsDisposed: false } scene)
            scenes[scenesName] = scene = new MultiABMgr(scenesName, abName, loadAllCompleteHandle);

        yield return scene.LoadAssetBundeler(abName);
    }

    public IMortal? LoadAsset(string scenesName, string abName, string assetName, bool isCache)
    {
        if (scenes.TryGetValue(scenesName, out var scene))
            return scene.LoadAsset(abName, assetName, isCache);

        Log.Error($"{GetType()}/LoadAsset()/找不到场景名称，无法加载（AB包中）资源,请检查！  scenesName={scenesName}");
        return null;
    }

    public void DisposeAllAssets(string scenesName)
    {
        if (scenes.TryGetValue(scenesName, out var scene))
            scene.DisposeAllAsset();
        else
            Log.Error($"{GetType()}/DisposeAllAssets()/找不到场景名称，无法释放资源，请检查！  scenesName={scenesName}");
    }

    protected override void Created() => Run(ABManifestLoader.GetInstance().LoadMainifestFile());
}

using Engine;

namespace ABFW;

/// <summary>
/// Tries the manager of a scene's bundles: loads one with all that it needs and shows a template. The key A ends them all.
/// </summary>
public sealed class TestClass_ABToolFramework : Component
{
    public string ScenesName { get; set; } = "prefabs";

    public string AssetBundelName { get; set; } = "prefabs/prefabs.ab";

    public string AssetName { get; set; } = "_Eviromens.prefab";

    protected override void Started()
    {
        Log.Info($"{GetType()}开始'ABFW'框架测试 ");
        Run(AssetBundleMgr.GetInstance().LoadAssetBundlePack(ScenesName, AssetBundelName, LoadAllABComplete));
    }

    protected override void Tick()
    {
        if (!World.Input.IsKeyPressed(Key.A))
            return;

        Log.Info($"{GetType()} 测试销毁资源");
        AssetBundleMgr.GetInstance().DisposeAllAssets(ScenesName);
    }

    private void LoadAllABComplete(string abName)
    {
        Log.Info($"{GetType()}所有的AB包都已经加载完毕了");
        (AssetBundleMgr.GetInstance().LoadAsset(ScenesName, AssetBundelName, AssetName, isCache: false) as SceneObject)?.Clone();
    }
}

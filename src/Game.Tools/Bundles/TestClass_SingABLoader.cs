/*
 * Loads three bundles one after another, each started by the completion callback of the one
 * before, so that the textures and materials are loaded before the template is cloned. A failed
 * load calls nothing back, so the chain ends there. Of the three loaders only the last is kept,
 * and the key acts on that one alone.
 */
using Engine;

namespace ABFW;

/// <summary>Tries the loader of single bundles: textures, materials, then a template that needs both. The key A lets go of it.</summary>
public sealed class TestClass_SingABLoader : Component
{
    private SingleABLoader? loader;

    public string ABDependName1 { get; set; } = "scence_1/textures.ab";

    public string ABDependName2 { get; set; } = "scence_1/materials.ab";

    public string ABName1 { get; set; } = "scence_1/prefabs.ab";

    public string AssetName1 { get; set; } = "TestCubePrefab.prefab";

    protected override void Started() => Run(new SingleABLoader(ABDependName1, LoadDependComplete1).LoadAssetBundle());

    protected override void Tick()
    {
        if (loader == null || !World.Input.IsKeyPressed(Key.A))
            return;

        Log.Info("释放镜像内存资源，与内存资源");
        loader.DisposeALL();
    }

    private void LoadDependComplete1(string abName)
    {
        Log.Info("依赖包1（贴图包）加载完毕，加载依赖包2（材质包）");
        Run(new SingleABLoader(ABDependName2, LoadDependComplete2).LoadAssetBundle());
    }

    private void LoadDependComplete2(string abName)
    {
        Log.Info("依赖包2（材质包）加载完毕，开始正式加载预设包");
        // Kept before the routine runs, since LoadComplete reads the field. Until the second
        // bundle is in, it is null and Tick ignores the key.
        loader = new SingleABLoader(ABName1, LoadComplete);
        Run(loader.LoadAssetBundle());
    }

    private void LoadComplete(string abName)
    {
        (loader!.LoadAsset(AssetName1, isCache: false) as SceneObject)?.Clone();
        foreach (string name in loader.RetrivalAllAssetName() ?? [])
            Log.Info(name);
    }
}

using System.Collections;
using Engine;

namespace ABFW;

/// <summary>The bundles of one scene. Each is loaded after all that it needs.</summary>
public sealed class MultiABMgr(string scenesName, string abName, DelLoadComplete? loadAllABPackageComplete)
{
    private readonly Dictionary<string, SingleABLoader> loaders = [];
    private readonly Dictionary<string, ABRelation> relations = [];

    /// <summary>The scene's bundles are gone for good; another manager takes over.</summary>
    internal bool IsDisposed { get; private set; }

    /// <summary>A routine that loads a bundle. The callback hears of the bundle that this manager was made for.</summary>
    public IEnumerator LoadAssetBundeler(string name)
    {
        var relation = relations.TryGetValue(name, out var known) ? known : relations[name] = new ABRelation(name);
        foreach (string need in ABManifestLoader.GetInstance().RetrivalDependce(name) ?? [])
        {
            relation.AddDependence(need);
            yield return LoadReference(need, name);
            if (IsDisposed)
                yield break;
        }

        if (!loaders.TryGetValue(name, out var loader))
            loaders[name] = loader = new SingleABLoader(name, CompleteLoadAB);

        yield return loader.LoadAssetBundle();

        // It was still on its way when the others were given up.
        if (IsDisposed && loader.Bundle != null)
            loader.DisposeALL();
    }

    public IMortal? LoadAsset(string name, string assetName, bool isCache)
    {
        if (loaders.TryGetValue(name, out var loader))
            return loader.LoadAsset(assetName, isCache);

        Log.Error($"{GetType()}/LoadAsset()/找不到AsetBunder包，无法加载资源，请检查！ abName={name} assetName={assetName}");
        return null;
    }

    /// <summary>Ends all bundles of the scene with everything that was loaded from them.</summary>
    public void DisposeAllAsset()
    {
        if (IsDisposed)
            return;

        IsDisposed = true;
        foreach (var loader in loaders.Values)
            loader.DisposeALL();

        loaders.Clear();
        relations.Clear();
        GC.Collect();
    }

    public override string ToString() => scenesName;

    /// <summary>A bundle that is known already is loaded, or on its way, so that circles end.</summary>
    private IEnumerator LoadReference(string name, string referencedBy)
    {
        if (relations.TryGetValue(name, out var known))
        {
            known.AddReference(referencedBy);
            yield break;
        }

        var relation = relations[name] = new ABRelation(name);
        relation.AddReference(referencedBy);
        yield return LoadAssetBundeler(name);
    }

    private void CompleteLoadAB(string name)
    {
        Log.Info($"{GetType()}/当前完成abName: {name} 包的加载");
        if (IsDisposed)
            return;

        // Another scene may have loaded the same bundles, and must not take these with it when it ends.
        // After the end of this scene the bundle may live on in another one, and then finds nothing here.
        loaders[name].Bundle!.Needs = () => (relations.GetValueOrDefault(name)?.GetAllDependence() ?? [])
            .Select(need => loaders.GetValueOrDefault(need)?.Bundle).OfType<AssetBundle>();
        if (name == abName)
            loadAllABPackageComplete?.Invoke(name);
    }
}

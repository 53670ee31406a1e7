using System.Collections;
using Engine;

namespace ABFW;

/// <summary>Loads the list that says which bundle needs which others. There is one for the whole game.</summary>
public sealed class ABManifestLoader : IDisposable
{
    private static readonly PerWorld<ABManifestLoader> instance = new(() => new ABManifestLoader());

    private readonly string path = $"{PathTools.GetWWWPath()}/{PathTools.GetPlatformName()}";
    private AssetBundle? bundle;
    private AssetBundleManifest? manifest;

    private ABManifestLoader()
    {
    }

    /// <summary>True also where the bundle holds no manifest.</summary>
    public bool IsLoadFinish { get; private set; }

    public static ABManifestLoader GetInstance() => instance.Value;

    /// <summary>Loads the manifest; a routine for a component to run.</summary>
    public IEnumerator LoadMainifestFile()
    {
        var download = new BundleDownload(World.Current, path);
        yield return Wait.Until(() => download.IsDone);

        if (download.Take() is { } loaded)
        {
            bundle = loaded;
            manifest = loaded.Load<AssetBundleManifest>(ABDefine.ASSETBUNDLE_MANIFEST);
            IsLoadFinish = true;
        }
        else
        {
            Log.Info($"{GetType()}/LoadMainifestFile()/WWW下载出错，请检查！ _StrManifestPath={path}  错误信息： {download.Error}");
        }
    }

    public AssetBundleManifest? GetABManifest()
    {
        if (!IsLoadFinish)
            Log.Info($"{GetType()}/GetABManifest()/_IsLoadFinish==false , Manifest没有加载完毕，请检查！");
        else if (manifest.Alive() == null)
            Log.Info($"{GetType()}/GetABManifest()/_ManifestObj==null ! 请检查");

        return manifest.Alive();
    }

    /// <summary>All that a bundle needs, directly or through others; null without a manifest or a name.</summary>
    public string[]? RetrivalDependce(string? abName) =>
        string.IsNullOrEmpty(abName) ? null : manifest.Alive()?.GetAllDependencies(abName);

    public void Dispose() => bundle?.Unload(withAssets: true);
}

using System.Collections;
using Engine;

namespace ABFW;

/// <summary>Called when a bundle has been loaded.</summary>
public delegate void DelLoadComplete(string abName);

/// <summary>Loads one bundle, whose name is its path below the platform's folder, and takes assets out of it.</summary>
public sealed partial class SingleABLoader(string abName, DelLoadComplete? loadComplete) : IDisposable
{
    private readonly string path = $"{PathTools.GetWWWPath()}/{abName}";
    private AssetLoader? assets;

    internal AssetBundle? Bundle => assets?.Bundle;

    /// <summary>A routine for a component to run. Each run loads the bundle anew; an earlier one stays loaded.</summary>
    public IEnumerator LoadAssetBundle()
    {
        var download = new BundleDownload(World.Current, path);
        yield return Wait.Until(() => download.IsDone);

        if (download.Take() is { } bundle)
        {
            assets = new AssetLoader(bundle);
            loadComplete?.Invoke(abName);
        }
        else
        {
            Log.Error($"{GetType()}/LoadAssetBundle()/WWW 下载出错，请检查！ AssetBundle URL: {path} 错误信息： {download.Error}");
        }
    }

    public IMortal? LoadAsset(string assetName, bool isCache)
    {
        if (assets == null)
            Log.Error($"{GetType()}/LoadAsset()/ 参数_AssetLoader==null  ,请检查！");

        return assets?.LoadAsset(assetName, isCache);
    }

    /// <summary>Ends the bundle. What was loaded from it stays in use.</summary>
    public void Dispose()
    {
        Require(nameof(Dispose))?.Dispose();
        assets = null;
    }

    /// <summary>Ends the bundle with all that was loaded from it.</summary>
    public void DisposeALL()
    {
        Require(nameof(DisposeALL))?.DisposeALL();
        assets = null;
    }

    public IReadOnlyList<string>? RetrivalAllAssetName() => Require(nameof(RetrivalAllAssetName))?.RetriveAllAssetName();

    private AssetLoader? Require(string operation)
    {
        if (assets == null)
            Log.Error($"{GetType()}/{operation}()/参数 _AssetLoader==Null , 请检查！");

        return assets;
    }
}

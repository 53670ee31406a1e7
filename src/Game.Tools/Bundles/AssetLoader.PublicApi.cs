using Engine;

namespace ABFW;

public sealed partial class AssetLoader
{
    /// <summary>Ends one asset, wherever it is in use. The cache goes on giving it out.</summary>
    /// <returns>False for an asset of another bundle, which stays as it is.</returns>
    [PublicAPI]
    public bool UnLoadAsset(IMortal? asset)
    {
        if (asset.Alive() == null)
        {
            Log.Error($"{GetType()}/UnLoadAsset()/参数 asset==null ,请检查！");
            return false;
        }

        return Bundle?.Unload(asset!) ?? false;
    }
}

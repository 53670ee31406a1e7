using Engine;

namespace ABFW;

public sealed partial class SingleABLoader
{
    [PublicAPI]
    public void UnLoadAsset(IMortal? asset) => Require(nameof(UnLoadAsset))?.UnLoadAsset(asset);
}

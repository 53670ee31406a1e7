/*
 * Gets a picture by way of its atlas, and null when either lookup finds nothing.
 */
using Engine;

namespace QVFW;

public abstract partial class IAssetFactory
{
    [PublicAPI]
    public Picture? LoadSpriteResourceWithSpriteAtlas(string Path, string SpriteAtlas, string SpriteName, bool isCache = true) =>
        LoadSpriteAtlas(Path, SpriteAtlas, isCache)?.GetSprite(SpriteName);
}

/*
 * Loads a cup's background from the same path as LoadCupSprite, choosing the picture by isPackage
 * alone.
 */
using Engine;
using static PlayGameResourceAsset;

public sealed partial class CookingTip
{
    [PublicAPI]
    public static Picture? LoadCupBGSprite(bool isPackage) => PlayGameFactory.GetAssetFactory()
        .LoadSpriteResource(SpriteCookingTip_Path, isPackage ? SpriteCookingTip_PackageBG_File : SpriteCookingTip_NoPackageBG_File);
}

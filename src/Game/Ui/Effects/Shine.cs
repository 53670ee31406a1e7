using Engine;

namespace Gloabal;

public static partial class Rule
{
    private const int ShinyQuality = 5;
    private const string Shine = "shine";

    /// <summary>Lets the badge of the highest grade sparkle, and that of any other not.</summary>
    public static void AddShiny(SceneObject? qualityObj, int quality)
    {
        var known = qualityObj?.Find(Shine);
        if (quality != ShinyQuality)
        {
            known?.Destroy();
        }
        else if (qualityObj != null && known == null)
        {
            qualityObj.World.Templates.Make("Effects/BadgeShine", qualityObj).Name = Shine;
        }
    }
}

using Gloabal;
using KVX.Rule;

public sealed partial class GoldenFishRoot
{
    /// <summary>Pays the fish and flies them into the bag, without a sound.</summary>
    [PublicAPI]
    public void ClickGolenFishAnimation2() => Collect(Yard.GetPlayHarvest(GuideType.None));

    [PublicAPI]
    public void ShowOrHideAll(bool isOnOrOff) => goldenFishs.ForEach(fish => fish.ActiveSelf = isOnOrOff);
}

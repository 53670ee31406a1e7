using Engine;

namespace Dialog3D;

/// <summary>The paid shop: diamonds, other money and lottery tickets, a tab each.</summary>
public sealed class RMBShopUI : OfferDialog<RMBShopUIMediator>
{
    public PurseView diamonds { get; set; } = null!;

    /// <summary>A cat that says how often the packs come, and where else their money is found.</summary>
    public SceneObject daily { get; set; } = null!;

    public SceneObject sheet { get; set; } = null!;
}

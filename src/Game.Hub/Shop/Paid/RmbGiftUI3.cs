using Engine;

namespace Dialog3D;

/// <summary>The paid gifts: those that each player may buy once, the limited one that runs now, or those of the clover activity.</summary>
public sealed class RmbGiftUI3 : OfferDialog<RmbGiftUI3Mediator>
{
    public Text title { get; set; } = null!;

    public SceneObject sheet { get; set; } = null!;
}

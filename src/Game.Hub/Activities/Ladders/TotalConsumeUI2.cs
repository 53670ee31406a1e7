using Engine;

namespace Dialog3D;

/// <summary>Rewards for the sum of all purchases.</summary>
public sealed class TotalConsumeUI2 : OfferDialog<TotalConsumeUI2Mediator>
{
    public SceneObject progress { get; set; } = null!;

    public Button btn_shop { get; set; } = null!;
}

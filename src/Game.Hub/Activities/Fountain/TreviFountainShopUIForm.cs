using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The shop of the fountain or of the balloon, by the money that it is opened with.</summary>
public sealed class TreviFountainShopUIForm : OfferDialog<TreviFountainShopUIFormMediator>
{
    public Text title { get; set; } = null!;

    /// <summary>Says that the money outlasts the activity.</summary>
    public Text kept { get; set; } = null!;

    public PurseView tokens { get; set; } = null!;
}

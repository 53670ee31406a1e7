using Engine;

namespace Dialog3D;

/// <summary>Suggests one gift: a paid one that suits the moment, or the cafe's gold for an advert.</summary>
public sealed class GiftTipUI : LiveDialog<GiftTipUIMediator>
{
    public SceneObject card { get; set; } = null!;

    public Toggle notToday { get; set; } = null!;

    public SceneObject noMoney { get; set; } = null!;
}

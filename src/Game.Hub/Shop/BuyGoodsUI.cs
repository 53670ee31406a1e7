using Engine;

namespace Dialog3D;

/// <summary>Explains some goods. It also sells them if they have a price, or else leads to where the player gets more.</summary>
public sealed class BuyGoodsUI : BaseDialog<BuyGoodsUIMediator>
{
    public SceneObject card { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    protected internal override void OnReopened(object? data) => OpenAnew(data);
}

using Engine;

namespace Dialog3D;

/// <summary>Sells a decoration: for diamonds, for an advert, or along with all others by a card.</summary>
public sealed class BuyAdornUI : BaseDialog<BuyAdornUIMediator>
{
    public Image icon { get; set; } = null!;

    public Text adornName { get; set; } = null!;

    public SceneObject purse { get; set; } = null!;

    public Button btn_buy { get; set; } = null!;

    public Button btn_ad { get; set; } = null!;

    public Text adsLeft { get; set; } = null!;

    public Button btn_card { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

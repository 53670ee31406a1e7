using Engine;

namespace Dialog3D;

/// <summary>Redeems a gift code at the server.</summary>
public sealed class ExchangeGift : BaseDialog<ExchangeGiftMediator>
{
    public InputField code { get; set; } = null!;

    public Text answer { get; set; } = null!;

    public Button btn_redeem { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

using Engine;

namespace Dialog3D;

/// <summary>Shows what real money would buy, lets the channel take it, and hands out the goods.</summary>
public sealed class PaymentUI : BaseDialog<PaymentUIMediator>
{
    /// <summary>Prices are stored in hundredths of a yuan, while orders name whole yuan.</summary>
    public const int Hundredths = 100;

    public Text goodsName { get; set; } = null!;

    public GridView goods { get; set; } = null!;

    public Text noMoney { get; set; } = null!;

    public Button btn_pay { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

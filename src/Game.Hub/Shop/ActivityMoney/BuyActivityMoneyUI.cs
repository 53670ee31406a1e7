using Engine;

namespace Dialog3D;

/// <summary>Money of the takeout activity: free once a day, and for diamonds as often as wanted.</summary>
public sealed class BuyActivityMoneyUI : BaseDialog<BuyActivityMoneyUIMediator>
{
    public Button btn_free { get; set; } = null!;

    public Button btn_buy { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    public Text wait { get; set; } = null!;

    public PurseView diamonds { get; set; } = null!;

    public PurseView tokens { get; set; } = null!;
}

using Engine;

namespace Dialog3D;

/// <summary>
/// Offers an advert, or a card in its place. A player who has bought freedom from adverts gets the reward without a question.
/// </summary>
public sealed class AdTipUI : BaseDialog<AdTipUIMediator>
{
    public Button btn_play { get; set; } = null!;

    public Button btn_card { get; set; } = null!;

    public Text left { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

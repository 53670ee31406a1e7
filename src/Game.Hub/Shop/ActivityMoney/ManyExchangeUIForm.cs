using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Asks how many of a gift the player wants. The takeout activity makes the exchange.</summary>
public sealed class ManyExchangeUIForm : BaseDialog<ManyExchangeUIFormMediator>
{
    public Text cost { get; set; } = null!;

    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public Image img { get; set; } = null!;

        public Text count { get; set; } = null!;

        public Slider slider { get; set; } = null!;

        public Text makeCount { get; set; } = null!;

        public Button btn_add { get; set; } = null!;

        public Button btn_subtract { get; set; } = null!;

        public Button btn_max { get; set; } = null!;

        public Button btn_ok { get; set; } = null!;

        public Button closeBtn { get; set; } = null!;

        public PurseView top { get; set; } = null!;
    }
}

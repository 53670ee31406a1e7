using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The gifts of the takeout activity, and the time that is left for them.</summary>
public sealed class TakeoutActivityUIForm : BaseDialog<TakeoutActivityUIFormMediator>
{
    public Text timeLabel { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public SceneObject giftGrid { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    public Button btn_help { get; set; } = null!;

    public Button btn_exchange { get; set; } = null!;

    public Text freeTime { get; set; } = null!;
}

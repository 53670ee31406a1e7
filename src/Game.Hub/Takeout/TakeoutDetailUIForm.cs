using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>A delivered order: what was asked for beside the photo of what came, the buyer's comment and the pay.</summary>
public sealed class TakeoutDetailUIForm : BaseDialog<TakeoutDetailUIFormMediator>
{
    public TakeoutOrderFace card { get; set; } = null!;

    public Image photo { get; set; } = null!;

    public Text score { get; set; } = null!;

    public Text buyer { get; set; } = null!;

    public Text comment { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;
}

using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Shows what the next level of the stove, the pond or the flower box brings, and sells it.</summary>
public sealed partial class BuildingUpgradeUIForm : BaseDialog<BuildingUpgradeUIFormMediator>
{
    public SceneObject cookPanel { get; set; } = null!;

    public SceneObject fishPanel { get; set; } = null!;

    public SceneObject plantPanel { get; set; } = null!;

    public Text title { get; set; } = null!;

    public Text shopLevel { get; set; } = null!;

    public Text cost { get; set; } = null!;

    public Text ownedMoney { get; set; } = null!;

    public Text MaxText { get; set; } = null!;

    public Button btn_cancel { get; set; } = null!;

    public Button btn_upgrade { get; set; } = null!;

    public Button btn_explain { get; set; } = null!;
}

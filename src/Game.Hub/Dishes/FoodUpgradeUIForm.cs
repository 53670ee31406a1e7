using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Raises the level of a dish by feeding it materials.</summary>
public sealed class FoodUpgradeUIForm : BaseDialog<FoodUpgradeUIFormMediator>
{
    public SceneObject topPanel { get; set; } = null!;

    public Button BackButton { get; set; } = null!;

    public Button LeftButton { get; set; } = null!;

    public Button RightButton { get; set; } = null!;

    public Button makeButton { get; set; } = null!;

    public Button autoButton { get; set; } = null!;

    public ToggleGroup tabPanel { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject warningText { get; set; } = null!;

    /// <summary>Shown on an empty tab while other tabs have materials.</summary>
    public SceneObject emptyTab { get; set; } = null!;

    /// <summary>Leads to more materials when there are none.</summary>
    public SceneObject Panel { get; set; } = null!;

    public Button btn_Cook { get; set; } = null!;

    public Button btn_Gift { get; set; } = null!;
}

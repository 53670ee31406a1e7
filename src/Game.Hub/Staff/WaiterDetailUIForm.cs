using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One member of staff: who they are, what they add, and the way to hire or train them.</summary>
public sealed class WaiterDetailUIForm : BaseDialog<WaiterDetailUIFormMediator>
{
    public SceneObject waiterPanel { get; set; } = null!;

    public SceneObject titleBg { get; set; } = null!;

    public Text character { get; set; } = null!;

    public Image level { get; set; } = null!;

    public Image job { get; set; } = null!;

    public Text jobName { get; set; } = null!;

    public Text score_value { get; set; } = null!;

    public Text progress_level { get; set; } = null!;

    public Button IntroduceButton { get; set; } = null!;

    public Button CancelButton { get; set; } = null!;

    public SceneObject tagsGridView { get; set; } = null!;

    public SceneObject panel_food { get; set; } = null!;

    public SceneObject foodGridView { get; set; } = null!;

    /// <summary>Shown in place of the dishes, for members who raise no price.</summary>
    public Text duty { get; set; } = null!;

    public SceneObject panel_upgrade { get; set; } = null!;

    public Button UpgradeButton { get; set; } = null!;

    public SceneObject UpgradeReddot { get; set; } = null!;

    public SceneObject panel_materials { get; set; } = null!;

    public SceneObject materialsGridView { get; set; } = null!;

    public Button btn_upstar { get; set; } = null!;

    public Button btn_back { get; set; } = null!;

    public PurseView moneyPanel { get; set; } = null!;

    public SceneObject panel_buy { get; set; } = null!;

    public Button btn_Buy { get; set; } = null!;

    public Image moneyIcon { get; set; } = null!;

    public Text price { get; set; } = null!;

    /// <summary>Says why the member can't be hired or trained, in place of the button.</summary>
    public Text hint { get; set; } = null!;

    public Button panel_tip { get; set; } = null!;

    public SceneObject tipBg { get; set; } = null!;

    public Text tipTxt { get; set; } = null!;

    public LevelUpShow animation { get; set; } = null!;

    protected internal override void OnReopened(object? data) => OpenAnew(data);
}

using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One dish: its price, qualities and level. It leads to the upgrade, or sells the dish when a shop opened it.</summary>
public sealed class FoodDetailUIForm : BaseDialog<FoodDetailUIFormMediator>
{
    public SceneObject topPanel { get; set; } = null!;

    public SceneObject buttonPanel { get; set; } = null!;

    public Button IntroduceButton { get; set; } = null!;

    public Button closeButton { get; set; } = null!;

    public SceneObject UpgradePanel { get; set; } = null!;

    public Button UpgradeButton { get; set; } = null!;

    public Button developButton { get; set; } = null!;

    public SceneObject MaterialsPanel { get; set; } = null!;

    public Button btn_back { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject BuyPanel { get; set; } = null!;

    public Button btn_buy { get; set; } = null!;

    public PurseView moneyPanel { get; set; } = null!;

    /// <summary>Says what the player still needs, in place of a button.</summary>
    public Text hint { get; set; } = null!;

    public Text Price => topPanel.Need<Text>("pricePanel/Price/price");

    /// <summary>Says what the next level of the dish brings.</summary>
    public Text gain { get; set; } = null!;

    public SceneObject TagRow(int index) => topPanel.Need($"tagsPanel/tagPanel{index + 1}");

    protected internal override void OnReopened(object? data) => OpenAnew(data);
}

using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The shop's levels, what each asks for and brings, and the button that buys the next.</summary>
public sealed class ShopUpgradeUIForm : BaseDialog<ShopUpgradeUIFormMediator>
{
    public Image userImg { get; set; } = null!;

    public Text userName { get; set; } = null!;

    public Text coin { get; set; } = null!;

    public Button editBtn { get; set; } = null!;

    public Button CancelButton { get; set; } = null!;

    public Button upgradeBtn { get; set; } = null!;

    public SceneObject levelScrollView { get; set; } = null!;

    public SceneObject taskGridView { get; set; } = null!;

    public SceneObject unlockScrollView { get; set; } = null!;

    public SceneObject nothingNew { get; set; } = null!;

    public SceneObject unlocksTitle { get; set; } = null!;

    public SceneObject shopScore { get; set; } = null!;

    /// <summary>Says how much gold is missing, and leads to where the player earns it.</summary>
    public Button wayToGold { get; set; } = null!;

    public SceneObject reddot { get; set; } = null!;
}

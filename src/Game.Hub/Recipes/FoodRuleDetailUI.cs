using Engine;

namespace Dialog3D;

/// <summary>Shows what a set of dishes asks for next, and what it gives.</summary>
public sealed class FoodRuleDetailUI : BaseDialog<FoodRuleDetailUIMediator>
{
    public Text title { get; set; } = null!;

    public Text description { get; set; } = null!;

    public SceneObject conditions { get; set; } = null!;

    public SceneObject rewards { get; set; } = null!;

    public Button closeButton { get; set; } = null!;

    public Button rewardButton { get; set; } = null!;
}

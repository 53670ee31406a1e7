using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Turns fish and crops into snacks for the cats.</summary>
public sealed class CookingUIForm : BaseDialog<CookingUIFormMediator>
{
    public Button btn_back { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject message { get; set; } = null!;

    public SceneObject rightPanel { get; set; } = null!;

    public Image snacksImg { get; set; } = null!;

    public Text snacksName { get; set; } = null!;

    public SceneObject materialPanel { get; set; } = null!;

    /// <summary>Covers the recipe while its snack is in the pan.</summary>
    public SceneObject sizzling { get; set; } = null!;

    public SceneObject countPanel { get; set; } = null!;

    public SceneObject noMaterial { get; set; } = null!;

    public Slider slider { get; set; } = null!;

    public Text sliderText { get; set; } = null!;

    public Button btn_add { get; set; } = null!;

    public Button btn_subtract { get; set; } = null!;

    public Button btn_max { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;
}

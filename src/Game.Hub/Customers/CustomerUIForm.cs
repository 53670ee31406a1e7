using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The regulars of each shop.</summary>
public sealed class CustomerUIForm : DesignPage<CustomerUIFormMediator>
{
    public Button btn_back { get; set; } = null!;

    public SceneObject Help { get; set; } = null!;

    public ToggleGroup ShopToggle { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public Text summary { get; set; } = null!;

    public SceneObject empty { get; set; } = null!;
}

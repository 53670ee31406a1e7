using Engine;

namespace Dialog3D;

/// <summary>The ways to the six screens that arrange the cafe.</summary>
public sealed class ShopSettingsUI : BaseDialog<ShopSettingsUIMediator>
{
    public SceneObject Panel { get; set; } = null!;

    public Button btnClose { get; set; } = null!;
}

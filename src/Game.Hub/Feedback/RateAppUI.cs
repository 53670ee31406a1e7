using Engine;

namespace Dialog3D;

/// <summary>Asks for one to five stars.</summary>
public sealed class RateAppUI : BaseDialog<RateAppUIMediator>
{
    public Template itemPrefab { get; set; } = null!;

    public SceneObject Star { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

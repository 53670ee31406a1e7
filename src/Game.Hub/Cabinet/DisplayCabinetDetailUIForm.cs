using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Today's three dishes for a place of the cabinet; the harder one is to cook, the more it adds.</summary>
public sealed class DisplayCabinetDetailUIForm : BaseDialog<DisplayCabinetDetailUIFormMediator>
{
    public Button backBtn { get; set; } = null!;

    public SceneObject DesignPanel { get; set; } = null!;
}

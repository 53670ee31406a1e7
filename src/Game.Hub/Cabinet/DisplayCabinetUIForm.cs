using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>A place each for a coffee, a doughnut and a cake, which raise the idle income while they are fresh.</summary>
public sealed class DisplayCabinetUIForm : BaseDialog<DisplayCabinetUIFormMediator>
{
    public Button backBtn { get; set; } = null!;

    public SceneObject DesignPanel { get; set; } = null!;

    /// <summary>Says what the dishes on show bring.</summary>
    public Text rule { get; set; } = null!;
}

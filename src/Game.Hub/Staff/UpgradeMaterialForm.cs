using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>An upgrade material, and the levels where the player can fetch more of it.</summary>
public sealed class UpgradeMaterialForm : BaseDialog<UpgradeMaterialFormMediator>
{
    public SceneObject topPanel { get; set; } = null!;

    public Button CancelButton { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public SceneObject warningText { get; set; } = null!;
}

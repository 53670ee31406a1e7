using Engine;

namespace Dialog3D;

/// <summary>The dolls won at the claw machine, nine to a page, and the skills that a page earns.</summary>
public sealed class CollectionsUI : BaseDialog<CollectionsUIMediator>
{
    public Button backButton { get; set; } = null!;

    public SceneObject Collections { get; set; } = null!;

    public SceneObject Skills { get; set; } = null!;

    public ToggleGroup Toggle { get; set; } = null!;
}

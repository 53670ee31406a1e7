using Engine;

namespace Dialog3D;

/// <summary>The goods that the player has in store, a tab for each kind.</summary>
public sealed class BagUI : BaseDialog<BagUIMediator>
{
    public Button backButton { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public ToggleGroup Toggle { get; set; } = null!;

    /// <summary>Says where the goods of a tab come from while it has none.</summary>
    public Text emptyHint { get; set; } = null!;
}

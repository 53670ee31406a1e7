using Engine;

namespace Dialog3D;

/// <summary>The widgets that the catalogues of cats and of dishes share.</summary>
public abstract class CatalogueViewHolder
{
    public SceneObject gridView { get; set; } = null!;

    public ToggleGroup shopToggleGroup { get; set; } = null!;

    public Button fishShop { get; set; } = null!;

    public SceneObject reddot_fishShop { get; set; } = null!;

    public Text collected { get; set; } = null!;
}

using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>Fills the cats' basin from the bag.</summary>
public sealed class CatFeedUI : BaseDialog<CatFeedUIMediator>
{
    public ListView FoodScrollView { get; set; } = null!;

    public SceneObject Empty { get; set; } = null!;

    public Button closeButton { get; set; } = null!;

    public Button quickButton { get; set; } = null!;

    public Button okButton { get; set; } = null!;

    /// <summary>Leads to the shop when the bag is empty.</summary>
    public Button goButton { get; set; } = null!;

    /// <summary>Leads there while there still is some food, which may be too little.</summary>
    public Button moreButton { get; set; } = null!;

    public Image basinIcon { get; set; } = null!;

    public Text remainTime { get; set; } = null!;

    public Text extraTime { get; set; } = null!;

    public SceneObject Bar { get; set; } = null!;
}

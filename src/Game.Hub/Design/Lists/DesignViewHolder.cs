using Engine;

namespace Dialog3D;

/// <summary>A slot: it holds an item, is empty or is locked.</summary>
public sealed class DesignViewHolder : DesignCard
{
    public SceneObject? emptyPanel { get; set; }

    public SceneObject? lockedPanel { get; set; }

    public SceneObject stars { get; set; } = null!;

    public Button? detailButton { get; set; }

    /// <summary>Stands where the player can do nothing to get the item.</summary>
    public Text missing => field ??= operatePanel.Need<Text>("missing");

    public Button useButton { get; set; } = null!;

    public Button shopButton { get; set; } = null!;

    /// <summary>Says that the item comes for signing in. <see cref="DesignCard.labelButton"/> names an activity.</summary>
    public Button labelButton2 { get; set; } = null!;

    /// <summary>Leads to the lucky boxes, where the item may be found.</summary>
    public Button labelButton3 { get; set; } = null!;

    public SceneObject? shakeButton { get; set; }

    public Button? emptyClickArea { get; set; }

    public SceneObject? emptyReddot { get; set; }

    [NotASetting]
    public DesignOutput data { get; set; } = new();
}

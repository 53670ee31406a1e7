using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The board of three takeout orders, with the boxes that finished ones earn.</summary>
public sealed class TakeoutUIForm : DesignPage<TakeoutUIFormMediator>
{
    public PurseView autoCards { get; set; } = null!;

    /// <summary>Where the pay of an order goes.</summary>
    public PurseView purse { get; set; } = null!;

    public Button btn_refresh { get; set; } = null!;

    public Text refreshCount { get; set; } = null!;

    public SceneObject countdown { get; set; } = null!;

    public Text refreshTime { get; set; } = null!;

    public SceneObject warning { get; set; } = null!;

    public Button btn_send { get; set; } = null!;

    public SceneObject orders { get; set; } = null!;

    public Text makeCount { get; set; } = null!;

    public Image progress { get; set; } = null!;

    public SceneObject boxes { get; set; } = null!;

    public Skeleton leftCook { get; set; } = null!;

    public Skeleton rightCook { get; set; } = null!;
}

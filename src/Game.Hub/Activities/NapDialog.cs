using Engine;

namespace Dialog3D;

/// <summary>
/// What the cats have earned while the player napped, and which part furniture, cats and staff had in it. The bag has the money already.
/// </summary>
public sealed class NapDialog : BaseDialog<NapDialogMediator>
{
    public Text title { get; set; } = null!;

    /// <summary>Says that the tickets are used up, as they never get into the bag.</summary>
    public Text used { get; set; } = null!;

    public SceneObject gold { get; set; } = null!;

    public SceneObject hearts { get; set; } = null!;

    public Text furniture { get; set; } = null!;

    public Text cats { get; set; } = null!;

    public Text staff { get; set; } = null!;

    public Text guests { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;

    /// <summary>Several naps that come at once, as with all of the mail, are shown as one.</summary>
    protected internal override void OnReopened(object? data) => OpenAnew((int)initData! + (int)data!);
}

using Engine;

namespace Dialog3D;

/// <param name="rewards">Gold, then hearts.</param>
/// <param name="isPopTip">No hearts were earned, and the dialog explains how to get some.</param>
/// <param name="cardLeftNum">The cards that the player has. Each doubles the rewards without an advert.</param>
public sealed record HangupUIOutput2(
    string offlineLengthText, List<BigRewardOutput> rewards, string cardLeftNumText, int cardLeftNum, bool isVip, bool isPopTip);

/// <summary>What the shop has earned while the player was away: taken as it is, or twice for an advert, a card or a membership.</summary>
public sealed class HangupUI : BaseDialog<HangupUIMediator>
{
    public Button closeButton { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public Button getReward { get; set; } = null!;

    public Button getDouble { get; set; } = null!;

    public Button getVIPDouble { get; set; } = null!;

    public Text leftCardNum { get; set; } = null!;

    public SceneObject reward1 { get; set; } = null!;

    public SceneObject reward2 { get; set; } = null!;

    public SceneObject popTip { get; set; } = null!;

    protected internal override void OnReopened(object? data) => Facade.GetInstance().SendDisposableCommand<HangupCommand2>();
}

using Engine;

namespace Dialog3D;

/// <summary>The town's leaderboards, a tab each, with the player's own row pinned below.</summary>
public sealed class RankListUI : BaseDialog<RankListUIMediator>
{
    public Button ButtonClose { get; set; } = null!;

    public SceneObject ButtonHelp { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public ToggleGroup Toggle { get; set; } = null!;

    public SceneObject mySelf { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;

    protected override void OnDialogDestroy() => RankListProxy.CurTab = RankTab.Shop;
}

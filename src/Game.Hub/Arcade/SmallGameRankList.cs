using Engine;

namespace Dialog3D;

/// <summary>Today's best scores in a mini-game, with the player's own row pinned below.</summary>
public sealed class SmallGameRankList : BaseDialog<SmallGameRankListMediator>
{
    public Button ButtonClose { get; set; } = null!;

    public SceneObject ScrollView { get; set; } = null!;

    public SceneObject mySelf { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;

    public Text title { get; set; } = null!;
}

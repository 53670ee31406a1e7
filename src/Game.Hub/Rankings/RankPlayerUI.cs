using Engine;

namespace Dialog3D;

/// <summary>The card of a player in a ranking: guild, shop, and the best cats and dishes.</summary>
public sealed class RankPlayerUI : BaseDialog<RankPlayerUIMediator>
{
    public Button ButtonClose { get; set; } = null!;

    public SceneObject Player { get; set; } = null!;
}

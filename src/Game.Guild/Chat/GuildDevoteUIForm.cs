using Engine;

namespace Dialog3D;

/// <summary>What the members of a guild have gathered in its match, with the player's own row below.</summary>
public sealed class GuildDevoteUIForm : BaseDialog<GuildDevoteMediator>
{
    public Button _btnClose { get; set; } = null!;
    public SceneObject _listView { get; set; } = null!;
    public SceneObject _mySelf { get; set; } = null!;
    public SceneObject emptyTip { get; set; } = null!;
}

using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The calendar of the first thirty days on which the player comes.</summary>
public sealed class SignInUIForm : BaseDialog<SignInUIFormMediator>
{
    public Button btn_close { get; set; } = null!;

    public SceneObject progress { get; set; } = null!;

    public GridView days { get; set; } = null!;

    public GridView specialDays { get; set; } = null!;
}

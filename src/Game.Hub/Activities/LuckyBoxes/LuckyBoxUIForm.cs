using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The two lucky boxes side by side. Each leads to its detail, where it is opened.</summary>
public sealed class LuckyBoxUIForm : LiveDialog<LuckyBoxUIFormMediator>
{
    public Text caption { get; set; } = null!;

    public SceneObject boxes { get; set; } = null!;

    public PurseView diamonds { get; set; } = null!;
}

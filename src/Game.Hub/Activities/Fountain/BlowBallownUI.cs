using Engine;

namespace Davo3VScene;

/// <summary>The balloon: pump once more, or take what the basket holds.</summary>
public sealed class BlowBallownUI : FountainDialog<BlowBallownUIMediator>
{
    public SceneObject balloon { get; set; } = null!;

    public SceneObject basket { get; set; } = null!;

    public SceneObject risk { get; set; } = null!;

    public Text hint { get; set; } = null!;

    public Button btn_collect { get; set; } = null!;
}

using Engine;

namespace Davo3VScene;

/// <summary>The town gathers hearts for its stray cats. Each gift adds some, and is thanked for with goods.</summary>
public sealed class LoveActivityUIForm : TownActivityDialog<LoveActivityUIFormMediator>
{
    public Text total { get; set; } = null!;

    /// <summary>The free draw, the one for an advert and the paid one.</summary>
    public SceneObject draws { get; set; } = null!;
}

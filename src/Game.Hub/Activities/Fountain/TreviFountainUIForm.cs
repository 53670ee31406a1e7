using Engine;

namespace Davo3VScene;

/// <summary>The wishing fountain: a coin goes in, and one prize of the board lights up.</summary>
public sealed class TreviFountainUIForm : FountainDialog<TreviFountainUIFormMediator>
{
    /// <summary>A child for each place of the board.</summary>
    public SceneObject places { get; set; } = null!;

    public SceneObject coin { get; set; } = null!;

    public SceneObject water { get; set; } = null!;

    public SceneObject shine { get; set; } = null!;

    public Text news { get; set; } = null!;
}

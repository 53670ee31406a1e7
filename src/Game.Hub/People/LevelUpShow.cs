using Engine;

namespace Davo3VScene;

/// <summary>Celebrates a level-up around a figure: rays, a rising word, and particles.</summary>
public sealed class LevelUpShow : Component
{
    /// <summary>The particles that fly.</summary>
    public string effect { get; set; } = "Effects/StarBurst";

    public void Play()
    {
        Object.ActiveSelf = false;
        Object.ActiveSelf = true;
        World.Templates.Make(effect, Object.Parent!).Position = Object.Position;
    }
}

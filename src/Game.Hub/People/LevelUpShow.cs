using Engine;

namespace Davo3VScene;

/// <summary>Celebrates a level-up around a figure: rays behind it, and particles and a ribbon before it.</summary>
public sealed class LevelUpShow : Component
{
    private const string Word = "Davo3V/Prefabs/LevelUpWord";

    private SceneObject? word;

    /// <summary>The particles that fly.</summary>
    public string effect { get; set; } = "Effects/StarBurst";

    public void Play()
    {
        Object.ActiveSelf = false;
        Object.ActiveSelf = true;
        World.Templates.Make(effect, Object.Parent!).Position = Object.Position;

        // Whoever rises twice in a row has one ribbon.
        word.Alive()?.Destroy();
        word = World.Templates.Make(Word, Object.Parent!);
    }
}

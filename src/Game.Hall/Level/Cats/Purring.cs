using System.Numerics;
using Engine;
using GameScene;

/// <summary>Lets a cat stretch and purr when it is touched.</summary>
public sealed class Purring : Component
{
    private const float StretchTime = 0.5f;

    private static readonly Vector3 stretch = new(0.14f, -0.16f, 0);

    /// <summary>The cat whose voice is heard.</summary>
    public int CatId { get; set; } = 1;

    /// <summary>The template of the hearts that rise.</summary>
    public Template Hearts { get; set; } = null!;

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += Answer;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= Answer;

    private void Answer(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        Object.PunchScale(stretch, StretchTime, vibrato: 4);
        Hearts.Make().Position = Object.Position with { Z = Object.Position.Z - 1 };
        AudioManager.Instance.PlaySoundAsync(Rule.GetCatHappySound(CatId));
    }
}

using System.Numerics;
using Engine;
using QVFW;

namespace LoadingScene;

/// <summary>The bar of the loading scene, with a cat that walks along it as the next scene comes nearer.</summary>
public sealed class LoadingWalk : Component
{
    private const float Pace = 9;

    private float shown;
    private double movedAt;

    public Image Bar { get; set; } = null!;

    public SceneObject Walker { get; set; } = null!;

    /// <summary>
    /// Moves by the machine's clock, like the number on the bar. The game's own clock stands still while a scene is read, and the bar
    /// would stay far behind the number.
    /// </summary>
    protected override void LateTick()
    {
        double now = TimeHelper.realtimeSinceStartup;
        shown += (SceneManager.Progress - shown) * MathF.Min(1, (float)(now - movedAt) * Pace);
        movedAt = now;
        Bar.FillAmount = shown;
        Walker.Rect!.Offset = new Vector2((shown - 0.5f) * Bar.Object.Rect!.Width, Walker.Rect.Offset.Y);
    }
}

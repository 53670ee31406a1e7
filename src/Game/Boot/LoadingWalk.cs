using System.Numerics;
using Engine;
using QVFW;

namespace LoadingScene;

/// <summary>The bar of the loading scene, with a cat that walks along it as the next scene comes nearer.</summary>
public sealed class LoadingWalk : Component
{
    private const float Pace = 9;

    private float shown;

    public Image Bar { get; set; } = null!;

    public SceneObject Walker { get; set; } = null!;

    protected override void Tick()
    {
        shown += (SceneManager.Progress - shown) * MathF.Min(1, World.Time.Delta * Pace);
        Bar.FillAmount = shown;
        Walker.Rect!.Offset = new Vector2((shown - 0.5f) * Bar.Object.Rect!.Width, Walker.Rect.Offset.Y);
    }
}

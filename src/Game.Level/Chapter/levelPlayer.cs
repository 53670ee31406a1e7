using System.Numerics;
using Engine;

/// <summary>The cat on a chapter's road. It hops from the spot of one level to that of another.</summary>
public sealed class levelPlayer : Component
{
    private const float WalkTime = 1.2f;
    private const float Hops = 4;
    private const float HopHeight = 46;

    /// <summary>Holds the slots of the levels.</summary>
    public SceneObject spots { get; set; } = null!;

    public void SetLevel(int startLevel, int endLevel)
    {
        Object.StopTweens();
        Object.ActiveSelf = true;
        var start = PlaceOf(startLevel);
        var end = PlaceOf(endLevel);
        Object.LocalPosition = start;
        if (startLevel == endLevel)
            return;

        World.Tweens.Value(0, 1, WalkTime, Walk, Object).Ease(Ease.Linear).After(0.4f);

        void Walk(float share) =>
            Object.LocalPosition =
                Vector3.Lerp(start, end, share) + (Vector3.UnitY * HopHeight * MathF.Abs(MathF.Sin(share * Hops * MathF.PI)));
    }

    private Vector3 PlaceOf(int level) =>
        spots.LocalPosition + spots.Children[Math.Clamp(level, 1, spots.Children.Count) - 1].LocalPosition;
}

using System.Numerics;

namespace Engine;

/// <summary>How a shake goes.</summary>
/// <param name="Vibrato">Turns back so many times a second.</param>
/// <param name="Randomness">How far each way may leave the line of the last one, in degrees.</param>
/// <param name="Snapping">Keeps to whole numbers.</param>
/// <param name="FadeOut">Calms down towards the end instead of breaking off.</param>
public readonly record struct ShakeStyle(float Vibrato = 10, float Randomness = 90, bool Snapping = false, bool FadeOut = true)
{
    public ShakeStyle() : this(10) { }
}

internal sealed class Shake(SceneObject owner, SwayChannel channel, Vector3 strength, float seconds, ShakeStyle style)
    : Sway(owner, channel, seconds)
{
    private readonly int legs = Math.Max(2, (int)MathF.Ceiling(style.Vibrato * seconds));
    private Dice dice = Dice.New(owner.World);
    private Vector3 from;
    private Vector3 to;
    private float angle = float.NaN;
    private int leg = -1;

    protected override Vector3 OffsetAt(float share)
    {
        float at = Math.Min(share, 0.9999f) * legs;
        if ((int)at < leg)
        {
            leg = -1;
            to = Vector3.Zero;
        }

        for (; leg < (int)at; leg++)
        {
            from = to;
            to = Corner(leg + 1);
        }

        var offset = share >= 1 ? Vector3.Zero : Vector3.Lerp(from, to, Engine.Ease.OutQuad.At(at - leg));
        return style.Snapping ? new Vector3(MathF.Round(offset.X), MathF.Round(offset.Y), MathF.Round(offset.Z)) : offset;
    }

    private Vector3 Corner(int number)
    {
        if (number >= legs - 1)
            return Vector3.Zero;

        angle = float.IsNaN(angle) ? dice.Between(0, 360) : angle + 180 + dice.Between(-style.Randomness, style.Randomness);
        var (sin, cos) = MathF.SinCos(angle * Angle.ToRadians);
        float left = style.FadeOut ? 1 - (float)number / legs : 1;

        // One axis alone swings from side to side; circles would leave it at rest half of the time.
        int axes = (strength.X != 0 ? 1 : 0) + (strength.Y != 0 ? 1 : 0) + (strength.Z != 0 ? 1 : 0);
        if (axes == 1)
            return strength * (left * (number % 2 == 0 ? 1 : -1) * (1 - dice.Between(0, style.Randomness / 360)));

        return strength * left * new Vector3(cos, sin, dice.Between(-1, 1));
    }
}

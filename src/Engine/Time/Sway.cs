using System.Numerics;

namespace Engine;

/// <summary>
/// A movement around the place that an object has anyway, such as shaking. It is added once everything else has moved the object, and taken
/// off again before the next tick. So several of them add up, and none disturbs a tween that moves the same object.
/// </summary>
internal abstract class Sway(SceneObject owner, SwayChannel channel, float seconds) : Tween(owner, null, null, default, seconds)
{
    private Vector3 resting;
    private Vector3 shown;
    private float share = -1;

    private Vector3 Placed
    {
        get => channel switch
        {
            SwayChannel.Position => Owner!.LocalPosition,
            SwayChannel.Turn => Owner!.LocalAngles,
            _ => Owner!.LocalScale,
        };
        set
        {
            switch (channel)
            {
                case SwayChannel.Position: Owner!.LocalPosition = value; break;
                case SwayChannel.Turn: Owner!.LocalAngles = value; break;
                default: Owner!.LocalScale = value; break;
            }
        }
    }

    internal void Lay()
    {
        if (!IsRunning || share < 0 || Owner!.IsDestroyed) return;
        resting = Placed;
        Placed = shown = resting + OffsetAt(share);
    }

    internal void Lift()
    {
        if (shown == resting || Owner!.IsDestroyed) return;
        // What nobody has moved since goes back to exactly where it was, as small errors would add up.
        Placed = Placed == shown ? resting : Placed + resting - shown;
        shown = resting;
    }

    protected abstract Vector3 OffsetAt(float share);

    private protected override void Apply(float share)
    {
        this.share = share;
        base.Apply(share);
    }
}

internal enum SwayChannel { Position, Turn, Scale }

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
        var at = Math.Min(share, 0.9999f) * legs;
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
        if (number >= legs - 1) return Vector3.Zero;
        angle = float.IsNaN(angle) ? dice.Between(0, 360) : angle + 180 + dice.Between(-style.Randomness, style.Randomness);
        var (sin, cos) = MathF.SinCos(angle * Angle.ToRadians);
        var left = style.FadeOut ? 1 - (float)number / legs : 1;
        // One axis alone swings from side to side; circles would leave it at rest half of the time.
        var axes = (strength.X != 0 ? 1 : 0) + (strength.Y != 0 ? 1 : 0) + (strength.Z != 0 ? 1 : 0);
        if (axes == 1) return strength * (left * (number % 2 == 0 ? 1 : -1) * (1 - dice.Between(0, style.Randomness / 360)));
        return strength * left * new Vector3(cos, sin, dice.Between(-1, 1));
    }
}

/// <summary>A push that swings out.</summary>
internal sealed class Punch(SceneObject owner, SwayChannel channel, Vector3 strength, float seconds, float vibrato)
    : Sway(owner, channel, seconds)
{
    protected override Vector3 OffsetAt(float share) =>
        strength * (MathF.Sin(share * MathF.PI * MathF.Max(1, MathF.Round(vibrato * Duration))) * (1 - share) * (1 - share));
}

/// <summary>A push to one side, half as far back to the other, and home.</summary>
internal sealed class Nudge(SceneObject owner, Vector3 way, float leg, float homeward)
    : Sway(owner, SwayChannel.Position, (2 * leg) + homeward)
{
    protected override Vector3 OffsetAt(float share)
    {
        float time = share * Duration;
        if (time < leg) return way * (time / leg);
        return time < 2 * leg ? way * (1 - (1.5f * (time - leg) / leg)) : way * (-0.5f * (1 - ((time - (2 * leg)) / homeward)));
    }
}

/// <summary>Shows an object smaller than it is, by a share that changes, until it is stopped.</summary>
internal sealed class Squeeze(SceneObject owner, Func<float> size) : Sway(owner, SwayChannel.Scale, 1)
{
    protected override Vector3 OffsetAt(float share) => Owner!.LocalScale * (size() - 1);
}

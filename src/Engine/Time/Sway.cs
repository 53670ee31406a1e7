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
                case SwayChannel.Position:
                    Owner!.LocalPosition = value;
                    break;
                case SwayChannel.Turn:
                    Owner!.LocalAngles = value;
                    break;
                default:
                    Owner!.LocalScale = value;
                    break;
            }
        }
    }

    internal void Lay()
    {
        if (!IsRunning || share < 0 || Owner!.IsDestroyed)
            return;

        resting = Placed;
        Placed = shown = resting + OffsetAt(share);
    }

    internal void Lift()
    {
        if (shown == resting || Owner!.IsDestroyed)
            return;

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
        if (time < leg)
            return way * (time / leg);

        return time < 2 * leg ? way * (1 - (1.5f * (time - leg) / leg)) : way * (-0.5f * (1 - ((time - (2 * leg)) / homeward)));
    }
}

/// <summary>Shows an object smaller than it is, by a share that changes, until it is stopped.</summary>
internal sealed class Squeeze(SceneObject owner, Func<float> size) : Sway(owner, SwayChannel.Scale, 1)
{
    protected override Vector3 OffsetAt(float share) => Owner!.LocalScale * (size() - 1);
}

using System.Numerics;

namespace Engine;

public enum ClipChannel
{
    /// <summary>Moves a joint: its way from the place at rest.</summary>
    Move,

    /// <summary>Turns a joint: degrees around x, y and z that are added to its turn at rest.</summary>
    Turn,

    Scale,
}

public enum ClipEase
{
    Smooth,
    Linear,
    In,
    Out,
    Step,
}

public readonly record struct ClipKey(float Time, Vector3 Value);

/// <summary>One channel of one joint; its keys are in order of time.</summary>
public sealed record ClipTrack(string Joint, ClipChannel Channel, ClipEase Ease, ClipKey[] Keys)
{
    internal Vector3 At(float time, Clip clip)
    {
        time = clip.Loops ? time - MathF.Floor(time / clip.Length) * clip.Length : Math.Clamp(time, 0, clip.Length);
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (!clip.Loops && (next == 0 || next == Keys.Length))
            return Keys[next == 0 ? 0 : next - 1].Value;

        // A loop runs on from its last key to its first one.
        var from = next == 0 ? Keys[^1] with { Time = Keys[^1].Time - clip.Length } : Keys[next - 1];
        var to = next == Keys.Length ? Keys[0] with { Time = Keys[0].Time + clip.Length } : Keys[next];
        return to.Time <= from.Time ? to.Value : Vector3.Lerp(from.Value, to.Value, Eased((time - from.Time) / (to.Time - from.Time)));
    }

    private float Eased(float t) => Ease switch
    {
        ClipEase.Smooth => t * t * (3 - 2 * t),
        ClipEase.In => t * t,
        ClipEase.Out => t * (2 - t),
        ClipEase.Step => 0,
        _ => t,
    };
}

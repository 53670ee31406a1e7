using System.Numerics;

namespace Engine;

public enum MotionChannel
{
    /// <summary>Moves an object: its way from the place at rest, in the parent's units.</summary>
    Move,

    /// <summary>Turns an object: degrees that are added to its turn at rest.</summary>
    Turn,

    /// <summary>Makes an object larger or smaller: a factor for its scale at rest.</summary>
    Scale,

    /// <summary>Sets the size of an object's rectangle.</summary>
    Size,

    /// <summary>Fades the object with all below it.</summary>
    Alpha,
    Tint,
    Fill,
    Active,
    Picture,
    Text,

    /// <summary>Plays a clip of the object's model from the time of the key on.</summary>
    Clip,

    /// <summary>Particles: play, stop or a number to throw out at once.</summary>
    Particles,
    Sound,

    /// <summary>Calls an operation by name, with an optional number.</summary>
    Event,
}

/// <param name="Value">What moving channels hold.</param>
/// <param name="Text">What all others hold.</param>
/// <param name="Ease">The way to this key from the one before.</param>
public readonly record struct MotionKey(float Time, Vector4 Value, string Text, Ease Ease);

/// <summary>One channel of one object below the player.</summary>
/// <param name="Name">By which code finds the track.</param>
/// <param name="On">Path or name of the object; empty for the player's own.</param>
public sealed record MotionTrack(string Name, string On, MotionChannel Channel, MotionKey[] Keys, int Line)
{
    internal bool IsGradual => Channel <= MotionChannel.Fill;

    internal Vector4 At(float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0 || next == Keys.Length) return Keys[Math.Max(next - 1, 0)].Value;
        var from = Keys[next - 1];
        var to = Keys[next];
        return from.Value + (to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time));
    }

    /// <summary>The last key up to a time, or -1.</summary>
    internal int KeyAt(float time)
    {
        var at = Keys.Length - 1;
        while (at >= 0 && Keys[at].Time > time) at--;
        return at;
    }
}

/// <summary>What objects do over some seconds: the content of a timeline, or one clip of a flat figure.</summary>
public sealed record Motion(string Name, float Length, bool Loops, MotionTrack[] Tracks);

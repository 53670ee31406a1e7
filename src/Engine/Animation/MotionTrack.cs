using System.Numerics;

namespace Engine;

/// <param name="Value">What moving channels hold.</param>
/// <param name="Text">What all others hold.</param>
/// <param name="Ease">The way to this key from the one before.</param>
public readonly record struct MotionKey(float Time, Vector4 Value, string Text, Ease Ease);

/// <summary>One channel of one object below the player.</summary>
/// <param name="Name">By which code finds the track.</param>
/// <param name="On">Path or name of the object; empty for the player's own.</param>
public sealed record MotionTrack(string Name, string On, MotionChannel Channel, MotionKey[] Keys, int Line)
{
    /// <summary>Whether the channel moves evenly from key to key. Most others hold a key until the next one.</summary>
    internal bool IsGradual => Channel <= MotionChannel.Fill;

    /// <summary>Whether each key is a moment at which something happens, and nothing stays of it.</summary>
    internal bool IsMomentary => Channel >= MotionChannel.Particles;

    internal Vector4 At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Length)
            return Keys[Math.Max(next - 1, 0)].Value;

        var from = Keys[next - 1];
        var to = Keys[next];
        return from.Value + (to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time));
    }

    /// <summary>The last key up to a time, or -1.</summary>
    internal int KeyAt(float time)
    {
        int at = Keys.Length - 1;
        while (at >= 0 && Keys[at].Time > time)
            at--;

        return at;
    }
}

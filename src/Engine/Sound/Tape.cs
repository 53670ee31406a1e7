namespace Engine;

/// <summary>
/// The stereo tape on which a recipe's notes are laid. On a looping tape, what rings beyond the end goes on at the start,
/// so that the seam cannot be heard.
/// </summary>
internal sealed class Tape(int frames, bool loops)
{
    public float[] Samples { get; } = new float[frames * 2];

    public bool Loops => loops;

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void Add(float[] note, float at, float volume, float pan)
    {
        var left = volume * MathF.Sqrt(.5f - .5f * pan);
        var right = volume * MathF.Sqrt(.5f + .5f * pan);
        var position = (int)(Math.Max(0, at) * SoundClip.Rate) * 2;
        foreach (var sample in note)
        {
            if (position >= Samples.Length)
            {
                if (!loops)
                    return;

                position %= Samples.Length;
            }

            Samples[position] += sample * left;
            Samples[position + 1] += sample * right;
            position += 2;
        }
    }

    /// <summary>Brings the tape to the common loudness, whatever its notes add up to.</summary>
    public void Level(float volume)
    {
        var scale = volume * Loudness.Scale(Samples, loops);
        foreach (ref var sample in Samples.AsSpan())
            sample *= scale;
    }
}

namespace Engine;

/// <summary>
/// The stereo tape on which a recipe's notes are laid. On a looping tape, what rings beyond the end goes on at the start,
/// so that the seam cannot be heard.
/// </summary>
/// <param name="start">The frame of the piece at which the tape begins. What sounds before it is left out.</param>
internal sealed class Tape(int frames, bool loops, int start = 0)
{
    public float[] Samples { get; } = new float[frames * 2];

    /// <summary>The part of the piece that is on the tape, in seconds.</summary>
    public double Start => start / (double)SoundClip.Rate;

    public double End => (start + frames) / (double)SoundClip.Rate;

    public bool Loops => loops;

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void Add(float[] note, double at, float volume, float pan)
    {
        var left = volume * MathF.Sqrt(.5f - .5f * pan);
        var right = volume * MathF.Sqrt(.5f + .5f * pan);
        var first = (int)Math.Floor(at * SoundClip.Rate) - start;
        var position = Math.Max(0, first) * 2;
        foreach (var sample in note.AsSpan(Math.Clamp(-first, 0, note.Length)))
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

    public void Amplify(float scale)
    {
        foreach (ref var sample in Samples.AsSpan())
            sample *= scale;
    }
}

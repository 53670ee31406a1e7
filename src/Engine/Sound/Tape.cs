namespace Engine;

/// <summary>
/// The stereo tape on which a recipe's notes are laid. On a looping tape, what rings beyond the end goes on at the start,
/// so that the seam cannot be heard.
/// </summary>
/// <param name="start">The frame of the piece at which the tape begins. What sounds before it is left out.</param>
internal sealed class Tape(int frames, bool loops, int start = 0)
{
    /// <summary>The seconds that sound takes from one ear to the other.</summary>
    private const float EarToEar = .0005f;

    public float[] Samples { get; } = new float[frames * 2];

    /// <summary>The part of the piece that is on the tape, in seconds.</summary>
    public double Start => start / (double)SoundClip.Rate;

    public double End => (start + frames) / (double)SoundClip.Rate;

    public bool Loops => loops;

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void Add(float[] note, double at, float volume, float pan)
    {
        // The farther ear hears it softer, and a moment later.
        var later = (int)(MathF.Abs(pan) * EarToEar * SoundClip.Rate);
        var first = (int)Math.Floor(at * SoundClip.Rate) - start;
        Add(note, first + (pan > 0 ? later : 0), volume * MathF.Sqrt(.5f - .5f * pan), side: 0);
        Add(note, first + (pan < 0 ? later : 0), volume * MathF.Sqrt(.5f + .5f * pan), side: 1);
    }

    public void Amplify(float scale)
    {
        foreach (ref var sample in Samples.AsSpan())
            sample *= scale;
    }

    private void Add(float[] note, int first, float volume, int side)
    {
        var position = Math.Max(0, first) * 2 + side;
        var rest = note.AsSpan(Math.Clamp(-first, 0, note.Length));
        while (rest.Length > 0)
        {
            if (position >= Samples.Length)
            {
                if (!loops)
                    return;

                position %= Samples.Length;
            }

            var room = Samples.AsSpan(position);
            var count = Math.Min(rest.Length, (room.Length + 1) / 2);
            for (var i = 0; i < count; i++)
                room[i * 2] += rest[i] * volume;

            rest = rest[count..];
            position += count * 2;
        }
    }
}

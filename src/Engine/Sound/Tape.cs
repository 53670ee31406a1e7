using System.Numerics;
using System.Runtime.InteropServices;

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

    private readonly float[] left = new float[frames];
    private readonly float[] right = new float[frames];

    /// <summary>Both sides in turn. Ask for them when all notes are laid.</summary>
    public float[] Samples => field ??= Interleave();

    /// <summary>The part of the piece that is on the tape, in seconds.</summary>
    public double Start => start / (double)SoundClip.Rate;

    public double End => (start + frames) / (double)SoundClip.Rate;

    public bool Loops => loops;

    /// <param name="pan">From -1, left, to 1, right.</param>
    public void Add(ReadOnlySpan<float> note, double at, float volume, float pan)
    {
        // The farther ear hears it softer, and a moment later.
        int later = (int)(MathF.Abs(pan) * EarToEar * SoundClip.Rate);
        int first = (int)Math.Floor(at * SoundClip.Rate) - start;
        Add(left, note, first + (pan > 0 ? later : 0), volume * MathF.Sqrt(.5f - .5f * pan));
        Add(right, note, first + (pan < 0 ? later : 0), volume * MathF.Sqrt(.5f + .5f * pan));
    }

    public void Amplify(float scale)
    {
        foreach (ref float sample in Samples.AsSpan())
            sample *= scale;
    }

    private void Add(float[] side, ReadOnlySpan<float> note, int first, float volume)
    {
        int position = Math.Max(0, first);
        var rest = note[Math.Clamp(-first, 0, note.Length)..];
        while (rest.Length > 0)
        {
            if (position >= frames)
            {
                if (!loops)
                    return;

                position %= frames;
            }

            int count = Math.Min(rest.Length, frames - position);
            Add(side.AsSpan(position, count), rest[..count], volume);
            rest = rest[count..];
            position += count;
        }
    }

    private static void Add(Span<float> side, ReadOnlySpan<float> note, float volume)
    {
        var rows = MemoryMarshal.Cast<float, Vector<float>>(side);
        var notes = MemoryMarshal.Cast<float, Vector<float>>(note);
        for (int i = 0; i < rows.Length; i++)
            rows[i] += notes[i] * volume;

        for (int i = rows.Length * Vector<float>.Count; i < side.Length; i++)
            side[i] += note[i] * volume;
    }

    private float[] Interleave()
    {
        float[] samples = new float[frames * 2];
        for (int i = 0; i < frames; i++)
        {
            samples[i * 2] = left[i];
            samples[i * 2 + 1] = right[i];
        }

        return samples;
    }
}

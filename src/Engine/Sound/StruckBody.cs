using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A bar, a bell or a piano's string under a hammer: it swings in its own modes, each with its pitch and its time to die away.
/// </summary>
internal static class StruckBody
{
    private const int MostPartials = 40;
    private const float Highest = 14000;

    /// <summary>Of higher partials, which die away at once, nobody hears whether there are two.</summary>
    private const float HighestTwin = 12;

    private const float Unheard = 5e-4f;

    public static void Render(Voice voice, float frequency, Stroke stroke, Span<float> samples)
    {
        float ring = voice.RingAt(frequency);
        foreach (var (volume, ratio) in voice.Stiffness > 0 ? StringModes(voice, frequency, stroke.Place) : voice.Partials)
        {
            float pitch = frequency * ratio;
            if (pitch > Highest)
                continue;

            // A hard blow has more of the upper modes.
            float loud = volume * voice.Body.Answer(pitch) / (1 + MathF.Pow(pitch / voice.HardnessAt(stroke.Strength), 1.6f));
            float seconds = ring / (1 + voice.Damp * (ratio - 1));
            if (voice.Twin == 0 || ratio > HighestTwin)
            {
                Swing(samples, pitch, loud, seconds);
                continue;
            }

            // Two strings of a note, or both ways in which a bar can swing, are never quite in tune. One dies away sooner.
            Swing(samples, pitch, loud * .7f, seconds * .55f);
            Swing(samples, pitch * MathF.Pow(2, voice.Twin / 1200), loud * .3f, seconds);
        }
    }

    /// <summary>The partials of a stiff string, which lie ever farther above the multiples of the lowest.</summary>
    private static IEnumerable<(float Volume, float Ratio)> StringModes(Voice voice, float frequency, float place)
    {
        // Short strings are stiffer.
        float stiffness = voice.Stiffness * MathF.Pow(frequency / 262, 1.5f);
        for (int n = 1; n <= MostPartials && n * frequency < Highest; n++)
        {
            float ratio = n * MathF.Sqrt((1 + stiffness * n * n) / (1 + stiffness));
            yield return (MathF.Abs(MathF.Sin(n * MathF.PI * voice.Place * place)) / n, ratio);
        }
    }

    /// <summary>
    /// Adds a sine that dies away. Each row of samples follows from the two before it, as every swing does. Two such chains go side by
    /// side, as neither has to wait for the other.
    /// </summary>
    private static void Swing(Span<float> samples, float pitch, float volume, float seconds)
    {
        if (volume < Unheard)
            return;

        int width = Vector<float>.Count;
        float turn = MathF.Tau * pitch / SoundClip.Rate;
        float decay = -6.9f / (seconds * SoundClip.Rate);
        var (before1, before2) = (Row(-2 * width), Row(-width));
        var (now1, now2) = (Row(0), Row(width));
        double kept = Math.Exp(decay * width * 2);
        var onward = new Vector<float>((float)(2 * kept * Math.Cos(turn * width * 2)));
        var back = new Vector<float>((float)(-kept * kept));
        int heard = Math.Min(samples.Length, (int)(MathF.Log(Unheard / volume) / decay));
        var rows = MemoryMarshal.Cast<float, Vector<float>>(samples[..heard]);
        for (int i = 1; i < rows.Length; i += 2)
        {
            rows[i - 1] += now1;
            rows[i] += now2;
            (before1, now1) = (now1, Vector.MultiplyAddEstimate(onward, now1, back * before1));
            (before2, now2) = (now2, Vector.MultiplyAddEstimate(onward, now2, back * before2));
        }

        Vector<float> Row(int first)
        {
            var at = Vector.CreateSequence(first, 1f);
            return Vector.Sin(at * turn) * Vector.Exp(at * decay) * volume;
        }
    }
}

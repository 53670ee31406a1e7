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
        var ring = voice.RingAt(frequency);
        foreach (var (volume, ratio) in voice.Stiffness > 0 ? StringModes(voice, frequency, stroke.Place) : voice.Partials)
        {
            var pitch = frequency * ratio;
            if (pitch > Highest)
                continue;

            // A hard blow has more of the upper modes.
            var loud = volume * voice.Body.Answer(pitch) / (1 + MathF.Pow(pitch / voice.HardnessAt(stroke.Strength), 1.6f));
            var seconds = ring / (1 + voice.Damp * (ratio - 1));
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
        var stiffness = voice.Stiffness * MathF.Pow(frequency / 262, 1.5f);
        for (var n = 1; n <= MostPartials && n * frequency < Highest; n++)
        {
            var ratio = n * MathF.Sqrt((1 + stiffness * n * n) / (1 + stiffness));
            yield return (MathF.Abs(MathF.Sin(n * MathF.PI * voice.Place * place)) / n, ratio);
        }
    }

    /// <summary>
    /// Adds a sine that dies away. Many samples are calculated at once, as each turns by the same angle; and two such rows in turn,
    /// as neither has to wait for the other.
    /// </summary>
    private static void Swing(Span<float> samples, float pitch, float volume, float seconds)
    {
        if (volume < Unheard)
            return;

        var width = Vector<float>.Count;
        var turn = Math.Tau * pitch / SoundClip.Rate;
        var decay = -6.9 / (seconds * SoundClip.Rate);
        Span<float> sines = stackalloc float[width * 2];
        Span<float> cosines = stackalloc float[width * 2];
        for (var i = 0; i < sines.Length; i++)
        {
            var (sine, cosine) = Math.SinCos(turn * i);
            var level = volume * Math.Exp(decay * i);
            sines[i] = (float)(level * sine);
            cosines[i] = (float)(level * cosine);
        }

        var (across, along) = Math.SinCos(turn * width * 2);
        var less = Math.Exp(decay * width * 2);
        var x = new Vector<float>((float)(less * along));
        var y = new Vector<float>((float)(less * across));
        var (high1, wide1) = (new Vector<float>(sines), new Vector<float>(cosines));
        var (high2, wide2) = (new Vector<float>(sines[width..]), new Vector<float>(cosines[width..]));
        var heard = Math.Min(samples.Length, (int)(Math.Log(Unheard / volume) / decay));
        var rows = MemoryMarshal.Cast<float, Vector<float>>(samples[..heard]);
        for (var i = 1; i < rows.Length; i += 2)
        {
            rows[i - 1] += high1;
            rows[i] += high2;
            (high1, wide1) = (wide1 * y + high1 * x, wide1 * x - high1 * y);
            (high2, wide2) = (wide2 * y + high2 * x, wide2 * x - high2 * y);
        }
    }
}

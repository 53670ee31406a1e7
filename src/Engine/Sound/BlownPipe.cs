using System.Numerics;

namespace Engine;

/// <summary>
/// A column of air under a player's breath. More breath makes it brighter, not only louder; some of it is heard as air,
/// most as the note begins; and no breath is quite steady.
/// </summary>
internal sealed class BlownPipe
{
    /// <summary>How long the air is heard with which a note begins.</summary>
    private const float Chiff = .035f;

    private readonly Voice voice;
    private readonly float strength;
    private readonly float unsteady;

    /// <summary>The volume of each partial, and how fast it grows with the pressure.</summary>
    private readonly float[] volumes, growths;
    private readonly float[] partials;
    private Dice noise;
    private StateFilter air;
    private double phase;

    public BlownPipe(Voice voice, float frequency, Stroke stroke)
    {
        this.voice = voice;
        strength = stroke.Strength;
        unsteady = stroke.Seed % 97;
        noise = stroke.Noise;
        air.Tune(Math.Clamp(frequency * 4, 2200, 4800), .6f);

        int width = Vector<float>.Count;
        var heard = voice.Partials.TakeWhile(partial => partial.Ratio * frequency < SoundClip.Rate * .4f).ToArray();
        partials = new float[(heard.Length + width - 1) / width * width];
        volumes = [.. heard.Select(partial => partial.Volume), .. new float[partials.Length - heard.Length]];
        growths = [.. heard.Select(partial => .9f * MathF.Log2(partial.Ratio)), .. new float[partials.Length - heard.Length]];
    }

    /// <summary>How far the pitch strays at a moment, in half-tones. The vibrato comes only when a note is held.</summary>
    public float Stray(float time)
    {
        float vibrato = voice.Vibrato[1] * Math.Clamp((time - .18f) / .35f, 0, 1) * MathF.Sin(MathF.Tau * voice.Vibrato[0] * time);
        return vibrato - .25f * MathF.Exp(-time / .025f) + .025f * MathF.Sin(5.1f * time + unsteady);
    }

    /// <param name="breath">How hard the player blows, about 1.</param>
    public void Add(Span<float> block, float pitch, float breath, float time)
    {
        float pressure = strength * breath * (1 + .05f * MathF.Sin(7.3f * time + unsteady));
        float force = MathF.Log(Math.Max(pressure, 1e-4f));
        for (int p = 0; p < partials.Length; p += Vector<float>.Count)
            (new Vector<float>(volumes, p) * Vector.Exp(new Vector<float>(growths, p) * force)).CopyTo(partials, p);

        AddTone(block, Math.Tau * pitch / SoundClip.Rate);
        AddAir(block, voice.Breath * (.5f + .5f * pressure) * (1 + 4 * MathF.Exp(-time / Chiff)));
    }

    // The sine of each multiple follows from the two before it. Two rows of samples go side by side, as neither has to wait for the other.
    private void AddTone(Span<float> block, double turn)
    {
        int width = Vector<float>.Count;
        var steps = Vector.CreateSequence((float)phase, (float)turn);
        var further = new Vector<float>((float)(turn * width));
        for (int i = 0; i < block.Length; i += width * 2, steps += further * 2)
        {
            var (sine1, cosine1) = Vector.SinCos(steps);
            var (sine2, cosine2) = Vector.SinCos(steps + further);
            var (twice1, twice2) = (cosine1 * 2, cosine2 * 2);
            var (before1, before2) = (Vector<float>.Zero, Vector<float>.Zero);
            var (sum1, sum2) = (Vector<float>.Zero, Vector<float>.Zero);
            foreach (float volume in partials)
            {
                sum1 += sine1 * volume;
                sum2 += sine2 * volume;
                (before1, sine1) = (sine1, twice1 * sine1 - before1);
                (before2, sine2) = (sine2, twice2 * sine2 - before2);
            }

            AddTo(block.Slice(i, width), sum1);
            AddTo(block.Slice(i + width, width), sum2);
        }

        phase = (phase + turn * block.Length) % Math.Tau;
    }

    private static void AddTo(Span<float> part, Vector<float> sum) => (new Vector<float>(part) + sum).CopyTo(part);

    private void AddAir(Span<float> block, float volume)
    {
        foreach (ref float sample in block)
            sample += volume * air.Next(noise.Share() * 2 - 1).Band;
    }
}

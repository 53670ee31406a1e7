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

    public BlownPipe(Voice voice, float frequency, float strength, uint seed)
    {
        this.voice = voice;
        this.strength = strength;
        unsteady = seed % 97;
        noise = new Dice(seed * 2654435761 | 1);
        air.Tune(Math.Clamp(frequency * 4, 2200, 4800), .6f);

        var width = Vector<float>.Count;
        var heard = voice.Partials.TakeWhile(partial => partial.Ratio * frequency < SoundClip.Rate * .4f).ToArray();
        partials = new float[(heard.Length + width - 1) / width * width];
        volumes = [.. heard.Select(partial => partial.Volume), .. new float[partials.Length - heard.Length]];
        growths = [.. heard.Select(partial => .9f * MathF.Log2(partial.Ratio)), .. new float[partials.Length - heard.Length]];
    }

    /// <summary>How far the pitch strays at a moment, in half-tones. The vibrato comes only when a note is held.</summary>
    public float Stray(float time)
    {
        var vibrato = voice.Vibrato[1] * Math.Clamp((time - .18f) / .35f, 0, 1) * MathF.Sin(MathF.Tau * voice.Vibrato[0] * time);
        return vibrato - .25f * MathF.Exp(-time / .025f) + .025f * MathF.Sin(5.1f * time + unsteady);
    }

    /// <param name="breath">How hard the player blows, about 1.</param>
    public void Add(Span<float> block, float pitch, float breath, float time)
    {
        var pressure = strength * breath * (1 + .05f * MathF.Sin(7.3f * time + unsteady));
        var force = MathF.Log(Math.Max(pressure, 1e-4f));
        for (var p = 0; p < partials.Length; p += Vector<float>.Count)
            (new Vector<float>(volumes, p) * Vector.Exp(new Vector<float>(growths, p) * force)).CopyTo(partials, p);

        AddTone(block, Math.Tau * pitch / SoundClip.Rate);
        AddAir(block, voice.Breath * (.5f + .5f * pressure) * (1 + 4 * MathF.Exp(-time / Chiff)));
    }

    // The sine of each multiple follows from the two before it.
    private void AddTone(Span<float> block, double turn)
    {
        var width = Vector<float>.Count;
        var steps = Vector.CreateSequence(0f, (float)turn);
        for (var i = 0; i < block.Length; i += width)
        {
            var (sine, cosine) = Vector.SinCos(steps + new Vector<float>((float)phase));
            phase = (phase + turn * width) % Math.Tau;
            var twice = cosine * 2;
            var before = Vector<float>.Zero;
            var sum = Vector<float>.Zero;
            foreach (var volume in partials)
            {
                sum += sine * volume;
                (before, sine) = (sine, twice * sine - before);
            }

            var part = block.Slice(i, width);
            (new Vector<float>(part) + sum).CopyTo(part);
        }
    }

    private void AddAir(Span<float> block, float volume)
    {
        foreach (ref var sample in block)
            sample += volume * air.Next(noise.Share() * 2 - 1).Band;
    }
}

/*
 * Turns a voice, a frequency and a stroke into the samples of one note, on an array that the
 * caller hands in again for the next. The static Render sizes and clears it, and a renderer made
 * for this one note fills it. Plucked and struck notes are first written whole by their own
 * classes; then, block by block, source and knock are added, filtered and given their loudness.
 * Blocks must run in order, since phases, filter states, noise and the last loudness pass from one
 * to the next.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Renders one note of a voice. Pitch, filters and loudness are set anew for each short block of samples.</summary>
internal sealed class NoteRenderer
{
    /// <summary>
    /// Must stay a multiple of the vector width, as the casts to vectors would drop a remainder.
    /// </summary>
    private const int Block = 32;
    private const int TableBits = 14;
    /// <summary>
    /// As an exponent it means a fall to about a thousandth: e^-6.9 is .001.
    /// </summary>
    private const float Silent = 6.9f;
    /// <summary>
    /// A turn is 2^32 steps, so a uint phase wraps by itself. The top 14 bits are the place in the
    /// sine table: 2^30, a quarter turn, gives 4096, where the sine is 1.
    /// </summary>
    private const double FullTurn = 4294967296.0;
    private static readonly float[] sines =
        [.. Enumerable.Range(0, 1 << TableBits).Select(i => MathF.Sin(MathF.Tau * i / (1 << TableBits)))];

    private readonly Voice voice;
    private readonly float frequency;
    private readonly float length;
    private readonly Stroke stroke;
    /// <summary>
    /// One for each partial; the other waves use only the first.
    /// </summary>
    private readonly uint[] phases;
    private readonly StateFilter[] formants;
    private readonly BlownPipe? pipe;
    private uint modulator;
    private Dice noise;
    private StateFilter low, high, band, knock;
    /// <summary>
    /// The level at the end of the last block. It starts at 0, so even a note without attack rises
    /// over its first block instead of clicking.
    /// </summary>
    private float loudness;

    private NoteRenderer(Voice voice, float frequency, float length, Stroke stroke)
    {
        this.voice = voice;
        this.frequency = frequency;
        this.length = length;
        this.stroke = stroke;
        phases = new uint[voice.Partials.Length];
        formants = new StateFilter[voice.Formants.Length];
        noise = stroke.Noise;
        if (voice.Wave == Wave.Pipe)
            pipe = new BlownPipe(voice, frequency, stroke);
    }

    /// <param name="length">Seconds until the note is let go.</param>
    /// <param name="paper">
    /// What the note is written on. It grows where it has to. Use it again for the next note: a large new array costs more than most notes.
    /// </param>
    public static ReadOnlySpan<float> Render(Voice voice, float frequency, float length, Stroke stroke, ref float[] paper)
    {
        // Cut down to whole blocks, then one more, so that the end is covered: 1000 samples are
        // 31.25 blocks and become 32.
        int blocks = (int)(Seconds(voice, length) * SoundClip.Rate / Block) + 1;
        if (paper.Length < blocks * Block)
            paper = new float[blocks * Block * 2];

        var samples = paper.AsSpan(0, blocks * Block);
        // The sources add to what is there, so the note before must be wiped. The span returned
        // lies on the same paper and holds only until the next note is written.
        samples.Clear();
        new NoteRenderer(voice, frequency, length, stroke).Render(samples);
        return samples;
    }

    /// <summary>How long a note sounds that is held so long.</summary>
    public static float Seconds(Voice voice, float length)
    {
        float seconds = length + voice.Release;
        // A shape that ends at 0 is silent after its last point, so nothing more needs rendering.
        if (voice.Shape is { End: 0 } shape)
            seconds = Math.Min(seconds, shape.Seconds);

        return voice.Ring > 0 ? Math.Min(seconds, voice.Attack + voice.Ring) : seconds;
    }

    private void Render(Span<float> samples)
    {
        if (voice.Wave == Wave.String)
            PluckedString.Render(voice, frequency, stroke, samples);
        else if (voice.Wave == Wave.Struck)
            StruckBody.Render(voice, frequency, stroke, samples);

        for (int i = 0; i < samples.Length; i += Block)
            RenderBlock(samples.Slice(i, Block), i / (float)SoundClip.Rate);
    }

    private void RenderBlock(Span<float> block, float time)
    {
        AddSource(block, time);
        if (voice.Knock[0] > 0)
            AddKnock(block, time);

        Filter(block, time);
        // Pitch and filters are taken at the start of a block, but loudness at its end, because
        // Shape glides there from the end of the block before.
        Shape(block, time + Block / (float)SoundClip.Rate);
    }

    private void AddSource(Span<float> block, float time)
    {
        if (voice.DiesByItself)
            return;

        float pitch = frequency * MathF.Pow(2, HalfTones(time) / 12);
        if (pipe != null)
        {
            // The loudness serves as breath here and so sets the brightness; Shape still applies
            // it to the volume afterwards.
            pipe.Add(block, pitch, LoudnessAt(time), time);
            return;
        }

        if (voice.Wave == Wave.Sine)
            AddPartials(block, pitch, time);
        else if (voice.Wave != Wave.Noise)
            AddWave(block, pitch);

        float breath = voice.Wave == Wave.Noise ? 1 : voice.Breath;
        if (breath > 0)
            AddNoise(block, breath);
    }

    private void AddKnock(Span<float> block, float time)
    {
        float volume = voice.Knock[0] * stroke.Strength * MathF.Exp(-Silent * time / voice.Knock[1]);
        if (volume < 1e-4f)
            return;

        knock.Tune(voice.Knock[2], .8f);
        foreach (ref float sample in block)
            sample += volume * knock.Next(noise.Share() * 2 - 1).Band;
    }

    private float HalfTones(float time)
    {
        float bend = voice.Bend?.At(time) ?? 0;
        // The pipe brings its own vibrato, so the one below must not be added too.
        if (pipe != null)
            return bend + pipe.Stray(time);

        return voice.Vibrato[1] > 0 ? bend + voice.Vibrato[1] * MathF.Sin(MathF.Tau * voice.Vibrato[0] * time) : bend;
    }

    private void AddPartials(Span<float> block, float pitch, float time)
    {
        uint modulatorStep = 0u;
        float strength = 0f;
        if (voice.Fm[1] > 0)
        {
            modulatorStep = Step(pitch * voice.Fm[0]);
            // The depth is given in radians and turned into phase steps here.
            strength = voice.Fm[1] * (voice.Fm[2] > 0 ? MathF.Exp(-Silent * time / voice.Fm[2]) : 1) * (float)(FullTurn / Math.Tau);
        }

        for (int p = 0; p < phases.Length; p++)
        {
            var (volume, ratio) = voice.Partials[p];
            // Above half the sample rate a partial would fold back as a false tone.
            if (pitch * ratio > SoundClip.Rate * .45f)
                continue;

            // Higher partials die sooner: at the end of the ring, with a damp of 1, ratio 2 has
            // lost a further factor of 1000, while ratio 1 loses nothing here. The fall common to
            // all is in LoudnessAt.
            if (voice.Ring > 0)
                volume *= MathF.Exp(-Silent * time / voice.Ring * voice.Damp * (ratio - 1));

            uint phase = phases[p];
            uint step = Step(pitch * ratio);
            uint turn = modulator;
            for (int i = 0; i < block.Length; i++)
            {
                // Going through int keeps a negative shift as its two's complement, so that adding
                // it turns the phase back.
                uint shift = (uint)(int)(strength * sines[turn >> (32 - TableBits)]);
                block[i] += volume * sines[(phase + shift) >> (32 - TableBits)];
                phase += step;
                turn += modulatorStep;
            }

            phases[p] = phase;
        }

        // Moved on once, after all partials, as each of them starts from the same modulator phase.
        modulator += modulatorStep * Block;
    }

    private void AddWave(Span<float> block, float pitch)
    {
        const float turns = 1f / (1 << 24);
        uint step = Step(pitch);
        float width = (float)(step / FullTurn);
        var steps = Vector<uint>.Indices * step;
        foreach (ref var row in MemoryMarshal.Cast<float, Vector<float>>(block))
        {
            // A float holds 24 bits exactly. With all 32, a phase just below a full turn could be
            // rounded up to 1.
            var phase = Vector.ConvertToSingle((new Vector<uint>(phases[0]) + steps) >>> 8) * turns;
            row += voice.Wave switch
            {
                Wave.Triangle => Vector<float>.One - Vector.Abs(phase - new Vector<float>(.5f)) * 4,
                Wave.Saw => phase * 2 - Vector<float>.One - Rounded(phase, width),
                _ => Square(phase, width),
            };
            phases[0] += step * (uint)Vector<float>.Count;
        }
    }

    private static Vector<float> Square(Vector<float> phase, float width)
    {
        var half = new Vector<float>(.5f);
        var isUp = Vector.LessThan(phase, half);
        // The phase seen from the downward jump at half a turn, so that Rounded can serve both
        // jumps.
        var other = Vector.ConditionalSelect(isUp, phase + half, phase - half);
        return Vector.ConditionalSelect(isUp, Vector<float>.One, -Vector<float>.One) + Rounded(phase, width) - Rounded(other, width);
    }

    // Rounds the jump of a wave, which would fold back as false tones.
    private static Vector<float> Rounded(Vector<float> phase, float width)
    {
        // Width is the part of a turn that one sample takes, so only the sample on either side of
        // the jump changes. The correction nears 1 just before it and is -1 at it; taken from a
        // saw, both meet at 0.
        var one = Vector<float>.One;
        var after = phase / width;
        var before = (phase - one) / width;
        var isBefore = Vector.GreaterThan(before, -one);
        return Vector.ConditionalSelect(
            Vector.LessThan(after, one),
            after * 2 - after * after - one,
            Vector.ConditionalSelect(isBefore, before * before + before * 2 + one, Vector<float>.Zero));
    }

    private void AddNoise(Span<float> block, float volume)
    {
        foreach (ref float sample in block)
            sample += volume * (noise.Next() / (float)(FullTurn / 2) - 1);
    }

    private void Filter(Span<float> block, float time)
    {
        if (voice.Low is { } lowPass)
        {
            low.Tune(lowPass.At(time), voice.Resonance);

            // What a loop changes at each sample is faster as its own variable.
            var filter = low;
            foreach (ref float sample in block)
                sample = filter.Next(sample).Low;

            // The filter was copied as a value; without this the next block would go on from an
            // old state.
            low = filter;
        }

        if (voice.High is { } highPass)
        {
            high.Tune(highPass.At(time), voice.Resonance);
            var filter = high;
            foreach (ref float sample in block)
                sample = filter.Next(sample).High;

            high = filter;
        }

        if (voice.Band is { } bandPass)
        {
            band.Tune(bandPass.At(time), voice.Resonance);
            var filter = band;
            foreach (ref float sample in block)
                sample = filter.Next(sample).Band;

            band = filter;
        }

        if (formants.Length > 0)
            FilterThroat(block, time);
    }

    private void FilterThroat(Span<float> block, float time)
    {
        for (int f = 0; f < formants.Length; f++)
            formants[f].Tune(voice.Formants[f].At.At(time), voice.Formants[f].Resonance);

        // The formants stand side by side: each hears the same sample, and their weighted sum
        // replaces it.
        foreach (ref float sample in block)
        {
            float sum = 0f;
            for (int f = 0; f < formants.Length; f++)
                sum += voice.Formants[f].Volume * formants[f].Next(sample).Band;

            sample = sum;
        }
    }

    private void Shape(Span<float> block, float end)
    {
        float target = LoudnessAt(end);
        float step = (target - loudness) / block.Length;
        // The first sample is already one step on, so the last one reaches the target: from 0 to
        // .32 the levels are .01, .02 and so on.
        var level = Vector.CreateSequence(loudness + step, step);
        foreach (ref var row in MemoryMarshal.Cast<float, Vector<float>>(block))
        {
            row *= level;
            level += new Vector<float>(step * Vector<float>.Count);
        }

        loudness = target;
    }

    private float LoudnessAt(float time)
    {
        float level = Math.Min(1, time / Math.Max(voice.Attack, 1e-4f)) * (voice.Shape?.At(time) ?? 1);
        if (voice.Ring > 0)
        {
            // Falls straight to 0 over the last tenth of the ring, since the exponential never
            // gets there. With no attack and a ring of 2 seconds it is 1 until 1.8 and .5 at 1.9.
            float left = Math.Clamp((voice.Attack + voice.Ring - time) / (voice.Ring * .1f), 0, 1);
            level *= voice.DiesByItself ? left : MathF.Exp(-Silent * Math.Max(0, time - voice.Attack) / voice.Ring) * left;
        }

        if (voice.Tremolo[1] > 0)
            level *= 1 - voice.Tremolo[1] * (.5f - .5f * MathF.Cos(MathF.Tau * voice.Tremolo[0] * time));

        // Stays 1 until the note is let go, then falls over the release; squared, it is .25
        // halfway. The lower bound avoids dividing by a release of 0.
        float letGo = Math.Clamp((length + voice.Release - time) / Math.Max(voice.Release, 1e-4f), 0, 1);
        return level * letGo * letGo;
    }

    /// <summary>
    /// The phase steps for one sample: a quarter of the sample rate gives 2^30.
    /// </summary>
    private static uint Step(float frequency) => (uint)(frequency / SoundClip.Rate * FullTurn);
}

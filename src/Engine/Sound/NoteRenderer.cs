namespace Engine;

/// <summary>Renders one note of a voice. Pitch, filters and loudness are set anew for each short block of samples.</summary>
internal sealed class NoteRenderer
{
    private const int Block = 32;
    private const int TableBits = 14;
    private const float Silent = 6.9f;
    private const double FullTurn = 4294967296.0;
    private static readonly float[] sines =
        [.. Enumerable.Range(0, 1 << TableBits).Select(i => MathF.Sin(MathF.Tau * i / (1 << TableBits)))];

    private readonly Voice voice;
    private readonly float frequency;
    private readonly float length;
    private readonly float strength;
    private readonly uint seed;
    private readonly uint[] phases;
    private readonly StateFilter[] formants;
    private readonly BlownPipe? pipe;
    private uint modulator;
    private Dice noise;
    private StateFilter low, high, band, knock;
    private float loudness;

    private NoteRenderer(Voice voice, float frequency, float length, uint seed, float strength)
    {
        this.voice = voice;
        this.frequency = frequency;
        this.length = length;
        this.strength = strength;
        this.seed = seed;
        phases = new uint[voice.Partials.Length];
        formants = new StateFilter[voice.Formants.Length];
        noise = new Dice(seed * 2654435761 | 1);
        if (voice.Wave == Wave.Pipe)
            pipe = new BlownPipe(voice, frequency, strength, seed);
    }

    /// <param name="length">Seconds until the note is let go.</param>
    /// <param name="strength">How hard it is played: 1 as usual. That changes its colour; how loud it is, the caller decides.</param>
    public static float[] Render(Voice voice, float frequency, float length, uint seed, float strength = 1) =>
        new NoteRenderer(voice, frequency, length, seed, strength).Render();

    /// <summary>How long a note sounds that is held so long.</summary>
    public static float Seconds(Voice voice, float length)
    {
        var seconds = length + voice.Release;
        return voice.Ring > 0 ? Math.Min(seconds, voice.Attack + voice.Ring) : seconds;
    }

    private float[] Render()
    {
        var blocks = (int)(Seconds(voice, length) * SoundClip.Rate / Block) + 1;
        var samples = new float[blocks * Block];
        if (voice.Wave == Wave.String)
            PluckedString.Render(voice, frequency, strength, seed, samples);
        else if (voice.Wave == Wave.Struck)
            StruckBody.Render(voice, frequency, strength, samples);

        for (var i = 0; i < blocks; i++)
            RenderBlock(samples.AsSpan(i * Block, Block), i * Block / (float)SoundClip.Rate);

        return samples;
    }

    private void RenderBlock(Span<float> block, float time)
    {
        AddSource(block, time);
        if (voice.Knock[0] > 0)
            AddKnock(block, time);

        Filter(block, time);
        Shape(block, time + Block / (float)SoundClip.Rate);
    }

    private void AddSource(Span<float> block, float time)
    {
        if (voice.DiesByItself)
            return;

        var pitch = frequency * MathF.Pow(2, HalfTones(time) / 12);
        if (pipe != null)
        {
            pipe.Add(block, pitch, LoudnessAt(time), time);
            return;
        }

        if (voice.Wave == Wave.Sine)
            AddPartials(block, pitch, time);
        else if (voice.Wave != Wave.Noise)
            AddWave(block, pitch);

        var breath = voice.Wave == Wave.Noise ? 1 : voice.Breath;
        if (breath > 0)
            AddNoise(block, breath);
    }

    private void AddKnock(Span<float> block, float time)
    {
        var volume = voice.Knock[0] * strength * MathF.Exp(-Silent * time / voice.Knock[1]);
        if (volume < 1e-4f)
            return;

        knock.Tune(voice.Knock[2], .8f);
        foreach (ref var sample in block)
            sample += volume * knock.Next(noise.Share() * 2 - 1).Band;
    }

    private float HalfTones(float time)
    {
        var bend = voice.Bend?.At(time) ?? 0;
        if (pipe != null)
            return bend + pipe.Stray(time);

        return voice.Vibrato[1] > 0 ? bend + voice.Vibrato[1] * MathF.Sin(MathF.Tau * voice.Vibrato[0] * time) : bend;
    }

    private void AddPartials(Span<float> block, float pitch, float time)
    {
        var modulatorStep = 0u;
        var strength = 0f;
        if (voice.Fm[1] > 0)
        {
            modulatorStep = Step(pitch * voice.Fm[0]);
            strength = voice.Fm[1] * (voice.Fm[2] > 0 ? MathF.Exp(-Silent * time / voice.Fm[2]) : 1) * (float)(FullTurn / Math.Tau);
        }

        for (var p = 0; p < phases.Length; p++)
        {
            var (volume, ratio) = voice.Partials[p];
            if (pitch * ratio > SoundClip.Rate * .45f)
                continue;

            if (voice.Ring > 0)
                volume *= MathF.Exp(-Silent * time / voice.Ring * voice.Damp * (ratio - 1));

            var phase = phases[p];
            var step = Step(pitch * ratio);
            var turn = modulator;
            for (var i = 0; i < block.Length; i++)
            {
                var shift = (uint)(int)(strength * sines[turn >> (32 - TableBits)]);
                block[i] += volume * sines[(phase + shift) >> (32 - TableBits)];
                phase += step;
                turn += modulatorStep;
            }

            phases[p] = phase;
        }

        modulator += modulatorStep * Block;
    }

    private void AddWave(Span<float> block, float pitch)
    {
        var step = Step(pitch);
        var width = (float)(step / FullTurn);
        for (var i = 0; i < block.Length; i++)
        {
            var phase = phases[0] * (float)(1 / FullTurn);
            block[i] += voice.Wave switch
            {
                Wave.Triangle => 1 - 4 * MathF.Abs(phase - .5f),
                Wave.Saw => 2 * phase - 1 - Rounded(phase, width),
                _ => (phase < .5f ? 1 : -1) + Rounded(phase, width) - Rounded((phase + .5f) % 1, width),
            };
            phases[0] += step;
        }
    }

    // Rounds the jump of a wave, which would fold back as false tones.
    private static float Rounded(float phase, float width)
    {
        if (phase < width)
        {
            var x = phase / width;
            return 2 * x - x * x - 1;
        }

        if (phase > 1 - width)
        {
            var x = (phase - 1) / width;
            return x * x + 2 * x + 1;
        }

        return 0;
    }

    private void AddNoise(Span<float> block, float volume)
    {
        foreach (ref var sample in block)
            sample += volume * (noise.Next() / (float)(FullTurn / 2) - 1);
    }

    private void Filter(Span<float> block, float time)
    {
        if (voice.Low is { } lowPass)
        {
            low.Tune(lowPass.At(time), voice.Resonance);
            foreach (ref var sample in block)
                sample = low.Next(sample).Low;
        }

        if (voice.High is { } highPass)
        {
            high.Tune(highPass.At(time), voice.Resonance);
            foreach (ref var sample in block)
                sample = high.Next(sample).High;
        }

        if (voice.Band is { } bandPass)
        {
            band.Tune(bandPass.At(time), voice.Resonance);
            foreach (ref var sample in block)
                sample = band.Next(sample).Band;
        }

        if (formants.Length > 0)
            FilterThroat(block, time);
    }

    private void FilterThroat(Span<float> block, float time)
    {
        for (var f = 0; f < formants.Length; f++)
            formants[f].Tune(voice.Formants[f].At.At(time), voice.Formants[f].Resonance);

        foreach (ref var sample in block)
        {
            var sum = 0f;
            for (var f = 0; f < formants.Length; f++)
                sum += voice.Formants[f].Volume * formants[f].Next(sample).Band;

            sample = sum;
        }
    }

    private void Shape(Span<float> block, float end)
    {
        var target = LoudnessAt(end);
        var step = (target - loudness) / block.Length;
        foreach (ref var sample in block)
            sample *= loudness += step;

        loudness = target;
    }

    private float LoudnessAt(float time)
    {
        var level = Math.Min(1, time / Math.Max(voice.Attack, 1e-4f)) * (voice.Shape?.At(time) ?? 1);
        if (voice.Ring > 0)
        {
            var left = Math.Clamp((voice.Attack + voice.Ring - time) / (voice.Ring * .1f), 0, 1);
            level *= voice.DiesByItself ? left : MathF.Exp(-Silent * Math.Max(0, time - voice.Attack) / voice.Ring) * left;
        }

        if (voice.Tremolo[1] > 0)
            level *= 1 - voice.Tremolo[1] * (.5f - .5f * MathF.Cos(MathF.Tau * voice.Tremolo[0] * time));

        var letGo = Math.Clamp((length + voice.Release - time) / Math.Max(voice.Release, 1e-4f), 0, 1);
        return level * letGo * letGo;
    }

    private static uint Step(float frequency) => (uint)(frequency / SoundClip.Rate * FullTurn);
}

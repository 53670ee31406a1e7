namespace Engine;

/// <summary>Measures how loud a clip seems, so that all come out alike and none is cut off at the top.</summary>
internal static class Loudness
{
    public const float Peak = .85f;
    private const float Effect = .14f;
    private const float Bed = .07f;

    /// <summary>The factor that brings samples to the common loudness. Loops lie under everything else, so they are softer.</summary>
    public static float Scale(float[] samples, bool loops)
    {
        var peak = samples.Max(MathF.Abs);
        if (peak == 0)
            return 0;

        return Math.Min(Peak / peak, (loops ? Bed : Effect) / LoudestMoment(samples));
    }

    /// <summary>The highest power of a tenth of a second. Low tones count less, as they do for the ear.</summary>
    private static float LoudestMoment(float[] samples)
    {
        const int moment = SoundClip.Rate / 10 * 2;
        StateFilter left = default, right = default;
        left.Tune(250, .6f);
        right.Tune(250, .6f);
        double loudest = 0, power = 0;
        for (var i = 0; i < samples.Length; i += 2)
        {
            var l = left.Next(samples[i]).High;
            var r = right.Next(samples[i + 1]).High;
            power += l * l + r * r;
            if ((i + 2) % moment == 0 || i + 2 == samples.Length)
            {
                loudest = Math.Max(loudest, power);
                power = 0;
            }
        }

        return (float)Math.Sqrt(loudest / moment) + 1e-6f;
    }
}

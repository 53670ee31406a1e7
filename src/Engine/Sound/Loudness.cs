namespace Engine;

/// <summary>Measures how loud a clip seems, so that all come out alike and none is cut off at the top.</summary>
internal static class Loudness
{
    public const float Peak = .85f;
    private const float Effect = .14f;
    private const float Bed = .07f;
    private const float Tune = .039f;

    /// <summary>The factor that brings samples to the common loudness. Loops lie under everything else, so they are softer.</summary>
    public static float Scale(float[] samples, bool loops) => Scale(samples, loops ? Bed : Effect, Moments(samples).Max());

    /// <summary>The same for music, which seems as loud as it is on the whole: a single drum mustn't make all of it softer.</summary>
    public static float ScaleOfTune(float[] samples) => Scale(samples, Tune, Moments(samples).Average());

    private static float Scale(float[] samples, float wanted, double power)
    {
        float peak = samples.Max(MathF.Abs);
        return peak == 0 ? 0 : Math.Min(Peak / peak, wanted / ((float)Math.Sqrt(power) + 1e-6f));
    }

    /// <summary>The power of each tenth of a second. Low tones count less, as they do for the ear.</summary>
    private static List<double> Moments(float[] samples)
    {
        const int moment = SoundClip.Rate / 10 * 2;
        List<double> moments = [];
        StateFilter left = default, right = default;
        left.Tune(250, .6f);
        right.Tune(250, .6f);
        double power = 0;
        for (int i = 0; i < samples.Length; i += 2)
        {
            float l = left.Next(samples[i]).High;
            float r = right.Next(samples[i + 1]).High;
            power += l * l + r * r;
            if ((i + 2) % moment == 0 || i + 2 == samples.Length)
            {
                moments.Add(power / moment);
                power = 0;
            }
        }

        return moments;
    }
}

namespace Engine;

/// <summary>A resonant filter whose frequency can move without clicks. It gives low, band and high pass at once.</summary>
internal struct StateFilter
{
    private float first, second;
    private float damping, firstKept, secondKept, shared, pushed;

    public void Tune(float frequency, float resonance)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 20, SoundClip.Rate * .45f) / SoundClip.Rate);
        damping = 1 / resonance;
        float a = 2 / (1 + g * (g + damping));
        firstKept = a - 1;
        shared = g * a;
        pushed = g * shared;
        secondKept = 1 - pushed;
    }

    // Both sums are written so that the next sample waits for two steps only.
    public (float Low, float Band, float High) Next(float input)
    {
        float newFirst = float.MultiplyAddEstimate(firstKept, first, float.MultiplyAddEstimate(-shared, second, shared * input));
        float newSecond = float.MultiplyAddEstimate(secondKept, second, float.MultiplyAddEstimate(shared, first, pushed * input));
        float band = damping * .5f * (newFirst + first);
        float low = .5f * (newSecond + second);
        (first, second) = (newFirst, newSecond);
        return (low, band, input - band - low);
    }
}

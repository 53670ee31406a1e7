namespace Engine;

/// <summary>A resonant filter whose frequency can move without clicks. It gives low, band and high pass at once.</summary>
internal struct StateFilter
{
    private float first, second;
    private float damping, a1, a2, a3;

    public void Tune(float frequency, float resonance)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 20, SoundClip.Rate * .45f) / SoundClip.Rate);
        damping = 1 / resonance;
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    public (float Low, float Band, float High) Next(float input)
    {
        var v3 = input - second;
        var v1 = a1 * first + a2 * v3;
        var v2 = second + a2 * first + a3 * v3;
        first = 2 * v1 - first;
        second = 2 * v2 - second;
        return (v2, damping * v1, input - damping * v1 - v2);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>The body that a string or a bar shakes: it answers some pitches more than others, whichever note is played.</summary>
internal sealed class Soundboard
{
    private const float Sharpness = 5;
    private readonly (float Volume, float At)[] resonances;

    /// <param name="resonances">How loud each resonance is beside the direct sound, and its frequency.</param>
    public Soundboard(Contour? resonances) => this.resonances = [.. resonances?.Points ?? []];

    /// <summary>How much louder a steady tone becomes.</summary>
    public float Answer(float frequency)
    {
        var answer = Complex.One;
        foreach (var (volume, at) in resonances)
            answer += volume / new Complex(1, Sharpness * (frequency / at - at / frequency));

        return (float)answer.Magnitude;
    }

    /// <summary>Colours a sound in place.</summary>
    public void Colour(Span<float> samples)
    {
        Span<StateFilter> filters = stackalloc StateFilter[resonances.Length];
        for (var r = 0; r < filters.Length; r++)
            filters[r].Tune(resonances[r].At, Sharpness);

        foreach (ref var sample in samples)
        {
            var direct = sample;
            for (var r = 0; r < filters.Length; r++)
                sample += resonances[r].Volume * filters[r].Next(direct).Band;
        }
    }
}

using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The body that a string or a bar shakes: it answers some pitches more than others, whichever note is played.</summary>
internal sealed class Soundboard
{
    public const int MostResonances = 8;
    private const float Sharpness = 5;
    private readonly (float Volume, float At)[] resonances;

    /// <param name="resonances">How loud each resonance is beside the direct sound, and its frequency.</param>
    public Soundboard(Contour? resonances) => this.resonances = [.. resonances?.Points ?? []];

    public int Resonances => resonances.Length;

    /// <summary>How much louder a steady tone becomes.</summary>
    public float Answer(float frequency)
    {
        var answer = Complex.One;
        foreach (var (volume, at) in resonances)
            answer += volume / new Complex(1, Sharpness * (frequency / at - at / frequency));

        return (float)answer.Magnitude;
    }

    /// <summary>Colours a sound in place. Eight resonances swing side by side, each as a <see cref="StateFilter"/> does.</summary>
    public void Colour(Span<float> samples)
    {
        if (resonances.Length == 0)
            return;

        var g = PerResonance(resonance => MathF.Tan(MathF.PI * Math.Min(.45f, resonance.At / SoundClip.Rate)));
        var damping = Vector256.Create(1 / Sharpness);
        var a1 = Vector256<float>.One / (Vector256<float>.One + g * (g + damping));
        var a2 = g * a1;
        var a3 = g * a2;
        var answers = damping * PerResonance(resonance => resonance.Volume);
        var (first, second) = (Vector256<float>.Zero, Vector256<float>.Zero);
        foreach (ref float sample in samples)
        {
            var pushed = Vector256.Create(sample) - second;
            var band = a1 * first + a2 * pushed;
            var low = second + a2 * first + a3 * pushed;
            first = band * 2 - first;
            second = low * 2 - second;
            sample += Vector256.Dot(answers, band);
        }
    }

    private Vector256<float> PerResonance(Func<(float Volume, float At), float> value)
    {
        Span<float> values = stackalloc float[MostResonances];
        for (int r = 0; r < resonances.Length; r++)
            values[r] = value(resonances[r]);

        return Vector256.Create<float>(values);
    }
}

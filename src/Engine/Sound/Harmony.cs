namespace Engine;

/// <summary>The chords of a piece, "Fmaj7 | Gm7 C7 | ...": a bar may hold several, which share it evenly.</summary>
internal sealed class Harmony
{
    /// <summary>So many bars on each side tell which notes are at home.</summary>
    private const int Near = 2;

    private readonly (int Root, int[] Tones)[][] bars;

    public Harmony(string text) =>
        bars =
        [
            .. text.Split('|').Select(bar => bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(Pitch.Chord).ToArray())
        ];

    public int Bars => bars.Length;

    /// <summary>What is heard at a place, and what is at home there.</summary>
    public Sounding Sounding(double bar)
    {
        var near = Enumerable.Range((int)bar - Near + Bars, 2 * Near + 1).SelectMany(other => bars[other % Bars]);
        return new Sounding(Engine.Sounding.Tones(Notes(At(bar))), Engine.Sounding.Tones(near.SelectMany(Notes)));
    }

    /// <summary>A tone of the chord by its degree: 1, 3, 5, 7, 9, and 8, 10, 12 an octave up.</summary>
    public int Degree(double bar, int degree, int octave)
    {
        var (root, tones) = At(bar);
        var (raised, plain) = degree is 8 or 10 or 12 ? (12, degree - 7) : (0, degree);
        int index = plain / 2;
        int tone = index < tones.Length ? tones[index] : index == 4 ? 14 : 12;
        return Lowered(root) + tone + raised + 12 * (octave - 4);
    }

    /// <summary>The chord without its root, which the bass has, each tone as near to the middle as it can be.</summary>
    public IEnumerable<int> Voicing(double bar, int octave)
    {
        var (root, tones) = At(bar);
        int lowest = 12 * (octave + 1) + 3;
        foreach (int tone in tones.Length > 3 ? tones[1..] : tones)
            yield return lowest + ((root + tone - lowest) % 12 + 12) % 12;
    }

    private static IEnumerable<int> Notes((int Root, int[] Tones) chord) => chord.Tones.Select(tone => chord.Root + tone);

    private (int Root, int[] Tones) At(double bar)
    {
        var chords = bars[(int)bar % bars.Length];
        return chords[(int)((bar - Math.Floor(bar)) * chords.Length)];
    }

    // Roots above F are played in the octave below, so that the bass stays within one.
    private static int Lowered(int root) => root > 65 ? root - 12 : root;
}

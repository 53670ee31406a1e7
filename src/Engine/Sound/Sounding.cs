namespace Engine;

/// <summary>What a tune sounds like at a moment, whichever octave its notes lie in. Each tone is a bit, C being the lowest.</summary>
/// <param name="Chord">The tones of the chord.</param>
/// <param name="Around">Those of the chords just before and after it: what is at home there.</param>
internal readonly record struct Sounding(int Chord, int Around)
{
    private const int Octave = 12;

    /// <summary>How much a note rubs against it: nothing for a tone of the chord, and most for one that is foreign there.</summary>
    public float Rub(int note) =>
        Has(Chord, note) ? 0
        : !Has(Around, note) ? 4
        : Has(Chord, note - 1) ? 1.5f
        : .5f;

    public static int Tones(IEnumerable<int> notes) => notes.Aggregate(0, (tones, note) => tones | Bit(note));

    private static bool Has(int tones, int note) => (tones & Bit(note)) != 0;

    private static int Bit(int note) => 1 << (note % Octave + Octave) % Octave;
}

namespace Engine;

/// <summary>Notes and chords by their names. A note is a number of half-tones, 69 being the A of 440 Hz.</summary>
internal static class Pitch
{
    private static readonly Dictionary<string, int[]> chords = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["m7"] = [0, 3, 7, 10],
        ["9"] = [0, 4, 7, 10, 14],
        ["maj9"] = [0, 4, 7, 11, 14],
        ["m9"] = [0, 3, 7, 10, 14],
        ["add9"] = [0, 4, 7, 14],
        ["13"] = [0, 4, 9, 10, 14],
        ["7b9"] = [0, 4, 7, 10, 13],
        ["sus4"] = [0, 5, 7],
        ["9sus4"] = [0, 5, 7, 10, 14],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim7"] = [0, 3, 6, 9],
    };

    /// <summary>"A4", "F#3", "Bb5"; the octave may be left out of a chord's root.</summary>
    public static int Note(string name)
    {
        int letter = name.Length > 0 ? "C D EF G A B".IndexOf(name[0], StringComparison.Ordinal) : -1;
        if (letter < 0 || name[0] == ' ')
            throw new FormatException($"No such note: {name}");

        var (tone, sign) = Sign(name);
        return letter + tone + 12 * (1 + (name.Length > sign ? (int)Conversion.Number(name[sign..]) : 4));
    }

    /// <summary>The root as a note of the fourth octave, and the chord's tones above it.</summary>
    public static (int Root, int[] Tones) Chord(string name)
    {
        var (_, sign) = Sign(name);
        if (!chords.TryGetValue(name[sign..], out int[]? tones))
            throw new FormatException($"No such chord: {name}");

        return (Note(name[..sign]), tones);
    }

    public static float Frequency(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    private static (int Tone, int Length) Sign(string name) => name.Length < 2 ? (0, 1) : name[1] switch
    {
        '#' => (1, 2),
        'b' => (-1, 2),
        _ => (0, 1),
    };
}

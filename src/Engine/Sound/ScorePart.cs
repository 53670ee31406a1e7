using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// One instrument's line: a token a step. "E5" or "C4+E4" plays notes, "1" to "12" a degree of the chord, "*" the whole chord,
/// "a" the half-tone below the next root, "x" a drum; "~" holds on, "-" rests, "!" after a note is loud and "?" soft.
/// </summary>
internal sealed partial class ScorePart
{
    private readonly RecipeElement part;
    private readonly Harmony harmony;
    private readonly int octave;
    private readonly int stepsPerBar;
    private readonly string[] tokens;

    /// <param name="line">The tokens, of this part or of the one whose line it plays.</param>
    public ScorePart(RecipeElement part, string line, Harmony harmony, int meter, int steps)
    {
        this.part = part;
        this.harmony = harmony;
        octave = (int)part.Number("octave", 4);
        stepsPerBar = meter * (int)part.Number("steps", steps);
        string[][] bars = line.Split('|').Select(bar => bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)).ToArray();
        if (Array.FindIndex(bars, bar => bar.Length != stepsPerBar) is var wrong and >= 0)
            throw part.Fault($"Bar {wrong + 1} has {bars[wrong].Length} steps, not {stepsPerBar}");

        tokens = [.. bars.SelectMany(bar => bar)];
    }

    /// <summary>All notes of the piece, in bars; the line starts over as often as there is room.</summary>
    public IEnumerable<(int Pitch, double At, double Length, float Volume)> Notes()
    {
        foreach (var (first, last) in Ranges())
        {
            for (int step = 0; step < (last - first + 1) * stepsPerBar; step++)
            {
                string token = tokens[step % tokens.Length];
                if (token is "-" or "~")
                    continue;

                int held = 1;
                while (held < tokens.Length && tokens[(step + held) % tokens.Length] == "~")
                    held++;

                double bar = first - 1 + step / (double)stepsPerBar;
                float volume = token[^1] switch { '!' => 1.3f, '?' => .6f, _ => 1 };
                double length = held / (double)stepsPerBar;
                foreach (int pitch in Pitches(token.TrimEnd('!', '?'), bar, bar + length))
                    yield return (pitch, bar, length, volume);
            }
        }
    }

    private IEnumerable<int> Pitches(string token, double bar, double end) => token switch
    {
        "x" => [12 * (octave + 1)],
        "*" => harmony.Voicing(bar, octave),
        "a" => [harmony.Degree(end + .001, 1, octave) - 1],
        _ when int.TryParse(token, out int degree) => [harmony.Degree(bar, degree, octave)],
        _ when NoteNames().IsMatch(token) => token.Split('+').Select(Pitch.Note),
        _ => throw part.Fault($"Not a note: {token}"),
    };

    private IEnumerable<(int First, int Last)> Ranges()
    {
        foreach (string range in (part.Text("bars") ?? $"1-{harmony.Bars}").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] ends = range.Split('-');
            if (!int.TryParse(ends[0], out int first) || !int.TryParse(ends[^1], out int last) || first < 1 || last > harmony.Bars)
                throw part.Fault($"No such bars: {range}");

            yield return (first, last);
        }
    }

    [GeneratedRegex(@"^[A-G][#b]?\d(\+[A-G][#b]?\d)*$")]
    private static partial Regex NoteNames();
}

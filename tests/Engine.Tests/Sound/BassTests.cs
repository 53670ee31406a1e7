using System.Globalization;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>The bass decides which chord is heard. The instruments above it may leave the root out.</summary>
public sealed class BassTests
{
    [Fact]
    public void EveryNewChordHasItsRootInTheBass()
    {
        string[] rootless = [.. MelodyTests.Tunes().SelectMany(Rootless)];
        Assert.Empty(rootless);
    }

    private static IEnumerable<string> Rootless(XElement tune)
    {
        int Number(string name, int missing) => int.Parse(tune.Attribute(name)?.Value ?? $"{missing}", CultureInfo.InvariantCulture);
        string written = tune.Attribute("chords")!.Value;
        var harmony = new Harmony(written);
        string[][] bars = [.. written.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        string line = "";
        foreach (var part in tune.Elements())
        {
            line = string.IsNullOrWhiteSpace(part.Value) ? line : part.Value;
            if (part.Attribute("voice")!.Value != "Bass")
                continue;

            // Soft notes may be left out.
            var notes = new ScorePart(new RecipeElement(part), line, harmony, Number("meter", 4), Number("steps", 2)).Notes()
                .Where(note => note.Volume >= 1).ToArray();
            string before = "";
            foreach (int bar in notes.Select(note => (int)note.At).Distinct())
            {
                for (int chord = 0; chord < bars[bar].Length; chord++)
                {
                    string name = bars[bar][chord];
                    double start = bar + chord / (double)bars[bar].Length;
                    double end = start + 1.0 / bars[bar].Length;
                    int root = Pitch.Chord(name).Root;
                    var sounding = notes.Where(note => note.At < end && note.At + note.Length > start);
                    if (name != before && sounding.All(note => (note.Pitch - root) % 12 != 0))
                        yield return $"{tune.Attribute("name")!.Value}: {name} in bar {bar + 1}";

                    before = name;
                }
            }
        }
    }
}

/*
 * Checks the written bass of the tunes against their chords and melodies, without rendering sound.
 * Tunes, parts and the rounds in which a part plays come from MelodyTests. Positions and lengths
 * are counted in bars from the start of the tune, so the whole part of a note's At is its bar.
 * Rootless and Along yield one readable line per finding, and the tests expect none.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>The bass decides which chord is heard. The instruments above it may leave the root out.</summary>
public sealed class BassTests
{
    /// <summary>
    /// Three octave matches in a row pass, and the fourth is reported.
    /// </summary>
    private const int LongestRun = 3;

    [Fact]
    public void EveryNewChordHasItsRootInTheBass()
    {
        string[] rootless = [.. MelodyTests.Tunes().SelectMany(Rootless)];
        Assert.Empty(rootless);
    }

    /// <summary>Two voices that move in octaves are heard as one.</summary>
    [Fact]
    public void NoMelodyRunsAlongWithTheBass()
    {
        string[] along = [.. MelodyTests.Tunes().SelectMany(Along)];
        Assert.Empty(along);
    }

    private static IEnumerable<(XElement Part, (int Pitch, double At, double Length, float Volume)[] Notes)> Basses(XElement tune) =>
        MelodyTests.Parts(tune)
            .Where(part => part.Part.Attribute("voice")!.Value == "Bass")
            // Soft notes may be left out.
            .Select(part => (part.Part, part.Score.Notes().Where(note => note.Volume >= 1).ToArray()));

    private static IEnumerable<string> Along(XElement tune)
    {
        // Half a beat as a share of a bar, with a little added for rounding: in 4/4 it is .126, so
        // a melody note exactly .125 away still counts.
        double halfBeat = .5 / int.Parse(tune.Attribute("meter")?.Value ?? "4", CultureInfo.InvariantCulture) + .001;
        var melodies = MelodyTests.Parts(tune).Where(part => part.Sings).ToArray();
        foreach (var (bass, steps) in Basses(tune))
        {
            // A bass and a melody that share no round are never heard together, so such pairs are
            // skipped.
            foreach (var (melody, score, _) in melodies.Where(other => Enumerable.Range(0, MelodyTests.Rounds).Any(round =>
                MelodyTests.Plays(bass, round) && MelodyTests.Plays(other.Part, round))))
            {
                var notes = score.Notes().ToArray();
                int run = 0;
                int before = -1;
                foreach (var (pitch, at, _, _) in steps)
                {
                    // A bass note that repeats the pitch class before it isn't a move, so it sets
                    // the run back to 0 even if the melody matches it.
                    bool same = pitch % 12 != before
                        && notes.Any(note => Math.Abs(note.At - at) < halfBeat && (note.Pitch - pitch) % 12 == 0);
                    run = same ? run + 1 : 0;
                    before = pitch % 12;
                    if (run > LongestRun)
                        yield return $"{tune.Attribute("name")!.Value}: {melody.Attribute("voice")!.Value} in bar {(int)at + 1}";
                }
            }
        }
    }

    private static IEnumerable<string> Rootless(XElement tune)
    {
        string written = tune.Attribute("chords")!.Value;
        string[][] bars = [.. written.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        foreach (var (_, notes) in Basses(tune))
        {
            string before = "";
            // Bars in which no bass note begins are not looked at, and the chord remembered in
            // before is carried across them.
            foreach (int bar in notes.Select(note => (int)note.At).Distinct())
            {
                for (int chord = 0; chord < bars[bar].Length; chord++)
                {
                    string name = bars[bar][chord];
                    // The chords of a bar share it evenly: the second of two in the bar with index
                    // 3 lasts from 3.5 to 4.
                    double start = bar + chord / (double)bars[bar].Length;
                    double end = start + 1.0 / bars[bar].Length;
                    int root = Pitch.Chord(name).Root;
                    var sounding = notes.Where(note => note.At < end && note.At + note.Length > start);
                    // All is true for an empty sequence, so a new chord under which no bass note
                    // sounds is reported too. A chord that merely goes on needs no new root.
                    if (name != before && sounding.All(note => (note.Pitch - root) % 12 != 0))
                        yield return $"{tune.Attribute("name")!.Value}: {name} in bar {bar + 1}";

                    before = name;
                }
            }
        }
    }
}

/*
 * Reads the tunes as written and checks that their melodies don't tire, clash or resemble each
 * other from place to place. Tunes loads the recipes, Parts turns one into scores, and Plays tells
 * in which rounds a part is heard. The private methods walk through a fixed number of rounds and
 * yield findings or measures for the tests to judge. Scores count time in bars, and LengthOf gives
 * the factor that turns bars into seconds. BassTests uses Tunes, Parts, Plays and Rounds as well.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>Who leaves the music on notices one thing first: the same melody again.</summary>
public sealed partial class MelodyTests
{
    private const int PhraseBars = 4;
    /// <summary>
    /// How many rounds are looked at. Two parts with patterns of 7 and 9 rounds go through all
    /// their combinations in 63, so longer patterns are not seen to their end.
    /// </summary>
    internal const int Rounds = 60;
    private const int SecondsApart = 90;
    /// <summary>
    /// The silence in seconds that counts as a rest. Shorter gaps belong to the melody.
    /// </summary>
    private const double Breath = .9;

    /// <summary>The share of a tune's melodies that its leading voice has at least.</summary>
    private const double LeastLead = .28;
    /// <summary>
    /// Voices whose notes are left out when clashes of pitch are sought.
    /// </summary>
    private static readonly HashSet<string> drums = ["Kick", "Brush", "BrushTap", "Hat", "Shaker", "HandDrum", "Block"];

    [Fact]
    public void NoMelodyComesBackWithinAMinuteAndAHalf()
    {
        // Sorts the places of each melody by time and pairs each with the next. Two players who
        // begin it together are 0 s apart, which is allowed: for 10, 10 and 95 the pair 10 and 95
        // is reported.
        var early = Tunes().SelectMany(tune => Phrases(tune)
            .GroupBy(phrase => phrase.Melody)
            .SelectMany(same => same.OrderBy(phrase => phrase.At).Zip(same.OrderBy(phrase => phrase.At).Skip(1)))
            .Where(pair => pair.Second.At - pair.First.At is > 0 and < SecondsApart)
            .Select(pair => $"{tune.Attribute("name")!.Value}: {pair.First.Player} at {pair.First.At:0} s, again at {pair.Second.At:0} s")
            .Take(1));
        Assert.Empty(early);
    }

    /// <summary>Another player isn't enough: somebody has to come with a melody of their own.</summary>
    [Fact]
    public void NoTuneStartsOverWithinNineMinutes()
    {
        var sounds = new SoundLibrary(ContentIndex.Locate());
        // The first word of the name attribute is the name under which the library finds the clip.
        // Its length is compared in seconds, so the limit is 540.
        var early = Tunes().Select(tune => tune.Attribute("name")!.Value.Split(' ')[0]).Where(name => sounds.Find(name)!.Length < 9 * 60);
        Assert.Empty(early);
    }

    /// <summary>A melody that never rests tires whoever leaves the game open.</summary>
    [Fact]
    public void EveryMelodyBreathesWithinAMinute()
    {
        var breathless = Tunes().Select(tune => (Name: tune.Attribute("name")!.Value, Seconds: LongestWithoutBreath(tune)))
            .Where(tune => tune.Seconds > 60);
        Assert.Empty(breathless);
    }

    /// <summary>Two notes side by side, in whichever octaves, may pass. Held for a beat they hurt.</summary>
    [Fact]
    public void NoTwoPlayersRubForABeat()
    {
        string[] rubbing = [.. Tunes().SelectMany(Rubbing).Distinct()];
        Assert.Empty(rubbing);
    }

    /// <summary>One band for all places makes them alike. Whoever hears a tune is to know where they are.</summary>
    [Fact]
    public void EachPlaceHasALeadingVoiceOfItsOwn()
    {
        var leaders = Tunes().Select(tune => (Tune: tune.Attribute("name")!.Value, Leader: Leader(tune))).ToArray();
        Assert.All(leaders, tune => Assert.True(tune.Leader.Share >= LeastLead, $"{tune.Tune}: {tune.Leader.Voice} leads too seldom"));
        // Grouping by leading voice must give groups of one, so a new tune needs a leader that no
        // other tune has.
        Assert.All(leaders.GroupBy(tune => tune.Leader.Voice), places => Assert.Single(places));
    }

    internal static XElement[] Tunes()
    {
        var content = ContentIndex.Locate();
        XElement[] tunes =
        [
            .. content.All(ContentKind.Sound)
                .Select(path => content.ReadXml(content.Find(path, ContentKind.Sound)!)!)
                .Where(recipe => recipe.Name == "Music")
        ];
        // Most checks expect an empty list of findings, and would pass unnoticed if no tune were
        // found.
        Assert.NotEmpty(tunes);
        return tunes;
    }

    /// <summary>All parts of a tune, and whether they have a melody.</summary>
    internal static IEnumerable<(XElement Part, ScorePart Score, bool Sings)> Parts(XElement tune)
    {
        int Number(string name, int missing) => int.Parse(tune.Attribute(name)?.Value ?? $"{missing}", CultureInfo.InvariantCulture);
        var harmony = new Harmony(tune.Attribute("chords")!.Value);
        string line = "";
        foreach (var part in tune.Elements())
        {
            // A part without text plays the line of the nearest part above that has one, so the
            // order of the parts matters.
            line = string.IsNullOrWhiteSpace(part.Value) ? line : part.Value;
            // A melody has named notes and at least five bars of its own line. A shorter pattern
            // that repeats is accompaniment, and so is the bass.
            bool sings = part.Attribute("voice")!.Value != "Bass" && NoteName().IsMatch(line) && line.Split('|').Length > PhraseBars;
            yield return (part, new ScorePart(new RecipeElement(part), line, harmony, Number("meter", 4), Number("steps", 2)), sings);
        }
    }

    /// <summary>
    /// The pattern repeats from its start: with "x--" a part plays in rounds 0, 3 and 6. A part
    /// without one plays in all rounds.
    /// </summary>
    internal static bool Plays(XElement part, int round) =>
        part.Attribute("rounds")?.Value is not { } rounds || rounds[round % rounds.Length] == 'x';

    /// <summary>Who has the melody most often, and in which share of the bars that have one.</summary>
    private static (string Voice, double Share) Leader(XElement tune)
    {
        // Second voices are written after all melodies.
        Dictionary<(int Round, int Bar), string> leads = [];
        foreach (var (part, score, _) in Parts(tune).Where(part => part.Sings))
        {
            foreach (int bar in score.Notes().Select(note => (int)note.At).Distinct())
            {
                // TryAdd keeps the voice that came first, so a later part counts as leader only in
                // bars where those above it are silent.
                foreach (int round in Enumerable.Range(0, Rounds).Where(round => Plays(part, round)))
                    leads.TryAdd((round, bar), part.Attribute("voice")!.Value);
            }
        }

        // The share is taken of the bars with a melody, not of all bars. A tune in which no part
        // sings makes MaxBy throw.
        var (voice, bars) = leads.Values.CountBy(voice => voice).MaxBy(voice => voice.Value);
        return (voice, bars / (double)leads.Count);
    }

    private static IEnumerable<string> Rubbing(XElement tune)
    {
        // A beat as a share of a bar, slightly shortened so that an overlap of exactly one beat
        // isn't lost to rounding: in 4/4 it is .2475.
        double beat = .99 / int.Parse(tune.Attribute("meter")?.Value ?? "4", CultureInfo.InvariantCulture);
        var players = Parts(tune).Where(part => !drums.Contains(part.Part.Attribute("voice")!.Value))
            .Select(part => (part.Part, Held: float.Parse(part.Part.Attribute("held")?.Value ?? "1", CultureInfo.InvariantCulture),
                Notes: part.Score.Notes().ToArray()))
            .ToArray();

        foreach (var upper in players)
        {
            // A part is also compared with itself, as notes within one part can clash too.
            foreach (var lower in players.Where(other => Enumerable.Range(0, Rounds).Any(round =>
                Plays(upper.Part, round) && Plays(other.Part, round))))
            {
                foreach (var high in upper.Notes)
                {
                    foreach (var low in lower.Notes)
                    {
                        double start = Math.Max(high.At, low.At);
                        double end = Math.Min(high.At + high.Length * upper.Held, low.At + low.Length * lower.Held);
                        // A remainder of 1 is a half-tone, with any number of octaves between: 61
                        // or 73 over 60. Asking for the higher note first keeps a pair from being
                        // reported twice.
                        if (end - start >= beat && high.Pitch > low.Pitch && (high.Pitch - low.Pitch) % 12 == 1)
                            yield return $"{tune.Attribute("name")!.Value}: {upper.Part.Attribute("voice")!.Value} in bar {(int)start + 1}";
                    }
                }
            }
        }
    }

    private static (int Bars, float BarSeconds) LengthOf(XElement tune)
    {
        float Number(string name, float missing) => float.Parse(tune.Attribute(name)?.Value ?? $"{missing}", CultureInfo.InvariantCulture);
        // The chords set the number of bars. With the defaults a bar lasts 4 * 60 / 100 = 2.4 s.
        return (tune.Attribute("chords")!.Value.Split('|').Length, Number("meter", 4) * 60 / Number("tempo", 100));
    }

    private static double LongestWithoutBreath(XElement tune)
    {
        var (bars, barSeconds) = LengthOf(tune);
        // The notes of all singing parts go into one row, since a rest is heard only when all of
        // them are silent. The loop below needs them in order of time.
        var notes = Parts(tune).Where(part => part.Sings)
            .SelectMany(part => Enumerable.Range(0, Rounds).Where(round => Plays(part.Part, round))
                .SelectMany(round => part.Score.Notes().Select(note => (At: (round * bars + note.At) * barSeconds, note.Length))))
            .OrderBy(note => note.At);
        double longest = 0;
        double begin = 0;
        double end = 0;
        foreach (var (at, length) in notes)
        {
            // A new stretch begins after a long enough gap: notes at 0 to 2, 2.5 to 4 and 5 to 6 s
            // make one stretch of 4 s and one of 1 s.
            begin = at - end >= Breath ? at : begin;
            // An earlier long note may outlast this one, so the end never moves back.
            end = Math.Max(end, at + length * barSeconds);
            longest = Math.Max(longest, end - begin);
        }

        return longest;
    }

    /// <summary>All four bars of melody that follow each other in any round, in whichever octave they are played.</summary>
    private static IEnumerable<(string Melody, double At, string Player)> Phrases(XElement tune)
    {
        var (bars, barSeconds) = LengthOf(tune);
        string[] line = [];
        foreach (var part in tune.Elements())
        {
            // As in Parts, a part without text takes over the line above, so a melody passed to
            // another player is still recognised.
            if (!string.IsNullOrWhiteSpace(part.Value))
                line = [.. part.Value.Split('|').Select(Onsets)];

            string player = part.Attribute("voice")!.Value;
            foreach (string range in (part.Attribute("bars")?.Value ?? $"1-{bars}").Split(' '))
            {
                // Ranges count from 1, bars here from 0. The line is laid down anew at the start
                // of each range, so "1-8 17-24" places it at bars 0 and 16.
                int first = int.Parse(range.Split('-')[0], CultureInfo.InvariantCulture) - 1;
                // The window moves by one bar, so a line of eight bars gives five phrases that
                // overlap. One of fewer than four gives none.
                for (int bar = 0; bar + PhraseBars <= line.Length; bar++)
                {
                    string[] phrase = line[bar..(bar + PhraseBars)];
                    // At most one of the four bars may be without a note. Emptier phrases would
                    // match each other without being a melody.
                    if (phrase.Count(NoteName().IsMatch) < PhraseBars - 1)
                        continue;

                    for (int round = 0; round < Rounds; round++)
                    {
                        if (Plays(part, round))
                            yield return (string.Join('|', phrase), (round * bars + first + bar) * barSeconds, player);
                    }
                }
            }
        }
    }

    /// <summary>Where notes begin in a bar, and which. How long, how loud and in which octave doesn't make it another melody.</summary>
    private static string Onsets(string bar) =>
        string.Join(' ', Details().Replace(bar, "").Replace('~', '-').Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    [GeneratedRegex("[A-G]")]
    private static partial Regex NoteName();

    /// <summary>
    /// Matches the octave digit after a note name and the marks for loudness. With them gone and ~
    /// read as -, "C#5! ~ D4?" becomes "C# - D".
    /// </summary>
    [GeneratedRegex(@"(?<=[A-G][#b]?)\d|[!?]")]
    private static partial Regex Details();
}

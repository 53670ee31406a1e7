using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>Who leaves the music on notices one thing first: the same melody again.</summary>
public sealed partial class MelodyTests
{
    private const int PhraseBars = 4;
    private const int Rounds = 60;
    private const int SecondsApart = 90;

    [Fact]
    public void NoMelodyComesBackWithinAMinuteAndAHalf()
    {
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
        var early = Tunes().Select(tune => tune.Attribute("name")!.Value.Split(' ')[0]).Where(name => sounds.Find(name)!.Length < 9 * 60);
        Assert.Empty(early);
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
        Assert.NotEmpty(tunes);
        return tunes;
    }

    /// <summary>All four bars of melody that follow each other in any round, in whichever octave they are played.</summary>
    private static IEnumerable<(string Melody, double At, string Player)> Phrases(XElement tune)
    {
        float Number(string name, float missing) => float.Parse(tune.Attribute(name)?.Value ?? $"{missing}", CultureInfo.InvariantCulture);
        int bars = tune.Attribute("chords")!.Value.Split('|').Length;
        float barSeconds = Number("meter", 4) * 60 / Number("tempo", 100);
        string[] line = [];
        foreach (var part in tune.Elements())
        {
            if (!string.IsNullOrWhiteSpace(part.Value))
                line = [.. part.Value.Split('|').Select(Onsets)];

            string player = part.Attribute("voice")!.Value;
            string rounds = part.Attribute("rounds")?.Value ?? "x";
            foreach (string range in (part.Attribute("bars")?.Value ?? $"1-{bars}").Split(' '))
            {
                int first = int.Parse(range.Split('-')[0], CultureInfo.InvariantCulture) - 1;
                for (int bar = 0; bar + PhraseBars <= line.Length; bar++)
                {
                    string[] phrase = line[bar..(bar + PhraseBars)];
                    if (phrase.Count(NoteName().IsMatch) < PhraseBars - 1)
                        continue;

                    for (int round = 0; round < Rounds; round++)
                    {
                        if (rounds[round % rounds.Length] == 'x')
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

    [GeneratedRegex(@"(?<=[A-G][#b]?)\d|[!?]")]
    private static partial Regex Details();
}

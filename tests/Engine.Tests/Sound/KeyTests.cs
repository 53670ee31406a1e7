using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>Effects ring over whatever tune plays. A wrong note in one that is heard all day spoils it.</summary>
public sealed partial class KeyTests
{
    /// <summary>From how many half-tones on a stray note is noise.</summary>
    private const double Noise = 1;

    /// <summary>The cafe plays in F, boards and kitchens in C. These notes belong to both.</summary>
    private static readonly HashSet<string> shared = ["C", "D", "E", "F", "G", "A"];

    private static readonly HashSet<string> ringing = ["Bell", "Coin", "Celesta", "Glass", "Vibes", "Marimba"];

    [Theory]
    [InlineData("Interface")]
    [InlineData("Life")]
    [InlineData("Cafe")]
    [InlineData("Cats")]
    [InlineData("Cooking")]
    [InlineData("Board")]
    public void WhatRingsFitsTheTunes(string book)
    {
        var sounds = XDocument.Load(Path.Combine(ContentIndex.Locate().Folder, "Sounds", book + ".sound.xml")).Root!.Elements("Sound");

        // A sound that leads makes the music step back, and one that strays far has no note that could be wrong.
        string[] wrong =
        [
            .. from sound in sounds
               where sound.Attribute("leads") == null
               from tone in sound.Elements("Tone")
               where ringing.Contains(tone.Attribute("voice")?.Value ?? "") && ((double?)tone.Attribute("spread") ?? 0) < Noise
               from Match note in NoteName().Matches(tone.Attribute("notes")?.Value ?? "")
               where !shared.Contains(note.Value)
               select $"{sound.Attribute("name")!.Value}: {note.Value}",
        ];
        Assert.Empty(wrong);
    }

    [GeneratedRegex("[A-G][#b]?")]
    private static partial Regex NoteName();
}

using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>Effects ring over whatever tune plays. A wrong note in one that is heard all day spoils it.</summary>
public sealed class KeyTests
{
    /// <summary>A few fall between two chords.</summary>
    private const double MostForeign = .05;

    private const float Foreign = 4;

    private static readonly SoundClip[] clips = ReadClips();

    public static TheoryData<string> Tunes => [.. clips.Where(clip => clip.Harmony != null).Select(clip => clip.Name)];

    [Theory]
    [MemberData(nameof(Tunes))]
    public void WhatRingsFitsEveryTune(string name)
    {
        var tune = clips.First(clip => clip.Name == name);

        // For a fanfare the tune steps back.
        var ringing = clips.Where(clip => clip is { Notes.Count: > 0, Leads: 0 }).ToArray();
        Assert.NotEmpty(ringing);

        int notes = 0;
        int foreign = 0;
        for (double now = .1; now < Math.Min(tune.Length, 180); now += .7)
        {
            foreach (var effect in ringing)
            {
                Sounding Heard(float later) => tune.Harmony!(now + later);
                float moved = 12 * MathF.Log2(Tuning.Fit(effect.Notes, pitch: 1, Heard));
                notes += effect.Notes.Count;
                foreign += effect.Notes.Count(note => Heard(note.At).Rub((int)MathF.Round(note.Pitch + moved)) >= Foreign);
            }
        }

        Assert.InRange(foreign / (double)notes, 0, MostForeign);
    }

    [Fact]
    public void ABellFollowsTheTuneAndStaysWhereItFits()
    {
        Assert.Equal("C5 F5", Heard("C5 F5", "Fmaj7"));
        Assert.Equal("D5 G5", Heard("C5 F5", "G"));
        Assert.Equal("F#5", Heard("F5", "D"));

        // A coin that is picked up a little later is a step higher, and one that isn't quite in tune is brought there.
        Assert.Equal("Eb5", Heard("C5", "Cm7", pitch: MathF.Pow(2, 4 / 12f)));
        Assert.Equal("C5", Heard("C5", "C", pitch: 1.03f));
    }

    private static string Heard(string notes, string chord, float pitch = 1)
    {
        var bell = new SoundRecipes().Read("bell", XElement.Parse($"<Sound><Tone ring='1' length='1' notes='{notes}'/></Sound>"));
        var tune = new SoundRecipes().Read("tune", XElement.Parse($"<Music chords='{chord}'><Part>x - - - - - - -</Part></Music>"));
        float played = 12 * MathF.Log2(pitch * Tuning.Fit(bell.Notes, pitch, later => tune.Harmony!(later)));
        string[] names = ["C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];
        var heard = bell.Notes.Select(note => (int)MathF.Round(note.Pitch + played));
        return string.Join(' ', heard.Select(note => $"{names[note % 12]}{note / 12 - 1}"));
    }

    private static SoundClip[] ReadClips()
    {
        var library = new SoundLibrary(ContentIndex.Locate());
        return [.. library.Paths.Select(library.Find).OfType<SoundClip>().DistinctBy(clip => clip.Take)];
    }
}

/*
 * Renders notes and short tunes and measures the samples, so that a change to a voice that spoils
 * its sound fails here. Play renders a single note directly, while Hear lays a whole tune on a
 * tape as the game's recipes do. Brightness, Decibels and Loudness turn the samples into numbers
 * to compare. The limits in the tests are ratios and differences for the most part, so they don't
 * depend on how loud a voice is overall.
 */
using System.Xml.Linq;

namespace Engine.Tests;

public sealed class InstrumentTests
{
    private const float A4 = 440;
    /// <summary>
    /// Read once and shared by the tests. If the voices can't be read, the static initializer
    /// throws and no test of the class can run.
    /// </summary>
    private static readonly VoiceBook instruments = ReadVoices();

    [Theory]
    [InlineData("Piano")]
    [InlineData("Vibes")]
    [InlineData("Marimba")]
    [InlineData("Celesta")]
    [InlineData("Guitar")]
    [InlineData("Ukulele")]
    [InlineData("Bass")]
    [InlineData("Flute")]
    [InlineData("Clarinet")]
    [InlineData("Cello")]
    [InlineData("Violin")]
    [InlineData("Oboe")]
    [InlineData("Bassoon")]
    [InlineData("Trumpet")]
    [InlineData("Banjo")]
    [InlineData("Pizzicato")]
    [InlineData("Xylophone")]
    [InlineData("Kalimba")]
    [InlineData("SteelDrum")]
    public void AStrongNoteIsBrighterAndAllAreInTune(string instrument)
    {
        float[] strong = Play(instrument, strength: 1.3f);
        float[] soft = Play(instrument, strength: .6f);
        Assert.True(Brightness(strong, at: .01f) > 1.1f * Brightness(soft, at: .01f));

        // A twentieth of a half-tone beside it on either side is softer.
        double tuned = Loudness(strong, A4, from: .1f, seconds: .8f);
        // The neighbours lie near 442.6 and 437.4 Hz. Over .8 s they drift about two whole turns
        // from 440 Hz, so a steady tone that is in tune nearly cancels out there.
        Assert.True(tuned > Loudness(strong, A4 * 1.006f, from: .1f, seconds: .8f));
        Assert.True(tuned > Loudness(strong, A4 / 1.006f, from: .1f, seconds: .8f));
    }

    [Theory]
    [InlineData("Piano")]
    [InlineData("Vibes")]
    [InlineData("Guitar")]
    [InlineData("Bass")]
    public void BrightnessDiesFirst(string instrument)
    {
        float[] note = Play(instrument, strength: 1);
        Assert.True(Brightness(note, at: .6f) < .7f * Brightness(note, at: .01f));
    }

    [Theory]
    [InlineData("Guitar", 52, 84)]
    [InlineData("Ukulele", 60, 86)]
    [InlineData("Banjo", 60, 86)]
    [InlineData("Pizzicato", 60, 86)]
    [InlineData("Bass", 36, 53)]
    public void NoNoteSticksOutOfAScale(string instrument, int lowest, int highest)
    {
        float[] scale = [.. Enumerable.Range(lowest, highest - lowest + 1).Select(pitch => Decibels(Play(instrument, 1, pitch)))];
        // Each note is held against the mean of its two neighbours, so a scale that grows steadily
        // louder passes: -20, -19, -18 gives 0, but -20, -17, -20 gives 3 and fails. The outermost
        // notes lack a neighbour and serve only as one.
        for (int i = 1; i < scale.Length - 1; i++)
            Assert.InRange(scale[i] - (scale[i - 1] + scale[i + 1]) / 2, -2, 2);
    }

    [Theory]
    [InlineData("Piano")]
    [InlineData("Marimba")]
    [InlineData("Guitar")]
    [InlineData("Bass")]
    [InlineData("Flute")]
    [InlineData("Shaker")]
    public void ARepeatedNoteIsPlayedAnewButTheSameWayWheneverTheTuneIs(string instrument)
    {
        // At tempo 60 with one step to a beat each note takes a second, so note i begins at sample
        // i * Rate.
        var tune = XElement.Parse($"<Music tempo='60' meter='4' steps='1'><Part voice='{instrument}'>C4 C4 C4 C4</Part></Music>");
        float[] heard = Hear(tune);
        Assert.Equal(heard, Hear(tune));

        float[][] notes = [.. Enumerable.Range(0, 4).Select(i => heard.AsSpan(i * SoundClip.Rate, SoundClip.Rate).ToArray())];
        float[] brightness = notes.Select(note => Brightness(note, at: .01f)).ToArray();
        float[] loudness = notes.Select(Decibels).ToArray();
        // The lower limits demand that repeated notes differ, the upper ones that they still sound
        // like the same instrument.
        Assert.InRange(brightness.Max() / brightness.Min(), 1.01f, 2);
        Assert.InRange(loudness.Max() - loudness.Min(), .2f, 4);
    }

    [Fact]
    public void ALoosePlayerLeavesOutSoftNotesAndOtherOnesInEachBar()
    {
        var tune = XElement.Parse("""
            <Music tempo='60' steps='1' chords='C | C | C | C | C | C | C | C'><Part voice='Block' loose='.5'>x x? x? x?</Part></Music>
            """);
        // Eight bars of four beats fill the 32 seconds, so a chunk of one second is one beat. Of
        // the 32 beats 24 are soft, and between 6 and 18 of them must be missing.
        var beats = Hear(tune, seconds: 32).Chunk(SoundClip.Rate).Select(beat => beat.Max() > .01f ? 'x' : '-');
        string[] bars = [.. beats.Chunk(4).Select(bar => new string(bar))];
        Assert.All(bars, bar => Assert.StartsWith("x", bar));
        Assert.InRange(string.Concat(bars).Count(beat => beat == '-'), 6, 18);
        Assert.InRange(bars.Distinct().Count(), 4, 8);
    }

    [Fact]
    public void ARoundMaySlowDownBeforeTheNextBeginsInTime()
    {
        var tune = XElement.Parse("""
            <Music tempo='60' meter='1' steps='1' slowing='.4' chords='C | C | C | C'><Part voice='Block'>x</Part></Music>
            """);
        float[] heard = Hear(tune, seconds: 9);
        float Loudest(float from) => heard.Skip((int)(from * SoundClip.Rate)).Take(SoundClip.Rate / 25).Max();
        // The fourth blow comes .1 s late and the next round begins .4 s late, at 4.4. From there
        // the pattern repeats: 4.4 + 3.1 = 7.5. The window of .04 s that starts .05 s before a
        // blow must be silent, which catches one that comes too early.
        Assert.All([1, 2, 3.1f, 4.4f, 5.4f, 6.4f, 7.5f], blow => Assert.True(Loudest(blow - .05f) < .001f && Loudest(blow) > .01f));
    }

    private static float[] Hear(XElement tune, int seconds = 4)
    {
        var tape = new Tape(seconds * SoundClip.Rate, loops: false);
        new ScoreRecipe(new RecipeElement(tune), instruments).Lay(tape);
        // Keeps every other sample, one side of the interleaved pair, so that Rate entries make
        // one second.
        return [.. tape.Samples.Where((_, i) => i % 2 == 0)];
    }

    private static float[] Play(string instrument, float strength, int pitch = 69)
    {
        var part = XElement.Parse($"<Part voice='{instrument}'/>");
        float[] paper = [];
        var stroke = new Stroke((uint)pitch, strength);
        return NoteRenderer.Render(new Voice(instruments.Based(part)), Pitch.Frequency(pitch), length: 1, stroke, ref paper).ToArray();
    }

    /// <summary>
    /// The mean power of the first third of a second. Half the amplitude is about 6 dB less.
    /// </summary>
    private static float Decibels(float[] note) => 10 * MathF.Log10(note.Take(SoundClip.Rate / 3).Average(sample => sample * sample));

    /// <summary>How much of a tenth of a second lies high: the bends between samples, compared with the samples.</summary>
    private static float Brightness(float[] note, float at)
    {
        var moment = note.AsSpan((int)(at * SoundClip.Rate), SoundClip.Rate / 10);
        float bends = 0, all = 0;
        for (int i = 2; i < moment.Length; i++)
        {
            // The bend is 0 on a straight line and largest when samples flip: 1, -1, 1 gives 4.
            // Dividing by the power of the samples takes loudness out of the result. The moment
            // must not be silent, as 0 / 0 is NaN and fails every comparison.
            bends += MathF.Pow(moment[i] - 2 * moment[i - 1] + moment[i - 2], 2);
            all += moment[i] * moment[i];
        }

        return MathF.Sqrt(bends / all);
    }

    /// <summary>
    /// Turns each sample by the phase of the given frequency and adds them up. What swings at that
    /// frequency adds up, the rest mostly cancels. The sum grows with the number of samples, so
    /// compare only results for equally long moments.
    /// </summary>
    private static double Loudness(float[] note, float frequency, float from, float seconds)
    {
        var sum = System.Numerics.Complex.Zero;
        var moment = note.AsSpan((int)(from * SoundClip.Rate), (int)(seconds * SoundClip.Rate));
        for (int i = 0; i < moment.Length; i++)
            sum += System.Numerics.Complex.FromPolarCoordinates(moment[i], Math.Tau * frequency * i / SoundClip.Rate);

        return sum.Magnitude;
    }

    private static VoiceBook ReadVoices()
    {
        var content = ContentIndex.Locate();
        var books = content.All(ContentKind.Sound).Select(path => content.ReadXml(content.Find(path, ContentKind.Sound)!));
        return new VoiceBook(books.First(book => book?.Name == "Voices"));
    }
}

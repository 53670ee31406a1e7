/*
 * Checks what a SoundMixer puts out by drawing frames from it by hand and looking at the samples.
 * Most tests attach a silent device, start clips made of plain numbers, pull blocks with Hear and
 * compare loudness, position or the step from frame to frame. Time in the mixer moves on only as
 * far as frames are drawn, so the order of Play, Hear and the change under test matters. Two tests
 * go through a World instead, for panning by camera and for sources without a device. xUnit builds
 * a new instance for each test, so no mixer is shared.
 */
namespace Engine.Tests;

public sealed class MixerTests
{
    /// <summary>
    /// The pool gets a function that runs a job at once on the thread that calls it, so tests
    /// needn't wait for a clip to be rendered.
    /// </summary>
    private readonly SoundMixer mixer = new(new WorkerPool(run => run()));

    /// <summary>
    /// Says that it has started but never draws, which leaves Hear as the only one to pull frames.
    /// </summary>
    private sealed class Speaker : ISoundDevice
    {
        public bool Start(SoundMixer mixer) => true;

        public void Dispose() { }
    }

    /// <summary>
    /// The whole-number division gives both channels of a frame the same value: with 100 frames,
    /// samples 100 and 101 are both .5. A sample thus tells which frame of the clip is heard.
    /// </summary>
    private static SoundClip Ramp(int frames) =>
        new("ramp", frames, () => [.. Enumerable.Range(0, frames * 2).Select(i => i / 2 / (float)frames)]);

    /// <summary>
    /// Two samples make a frame, left and right by turns, so frame n starts at index n * 2. Each
    /// call carries on where the last one ended.
    /// </summary>
    private float[] Hear(int frames)
    {
        float[] buffer = new float[frames * 2];
        mixer.Fill(buffer);
        return buffer;
    }

    [Fact]
    public void ALoopGoesOnWithoutAGapAndAPitchChangesItsSpeed()
    {
        mixer.HearThrough(new Speaker());
        var playing = mixer.Play(Ramp(100), loop: true, volume: .5f);
        float[] heard = Hear(250);
        // Frame 50 of the ramp is .5, at half volume .25.
        Assert.Equal(.25f, heard[50 * 2], .01f);
        // Frame 220 is frame 20 of the third round, so a frame lost or doubled at either seam
        // would shift it.
        Assert.Equal(heard[20 * 2], heard[220 * 2], .001f);

        playing.Pitch = 2;
        float before = playing.Time;
        Hear(10);
        // Ten frames at double speed use up 20 of the clip. They run from about frame 50 to 70, so
        // no seam falls between the two readings.
        Assert.Equal(20f / SoundClip.Rate, playing.Time - before, 1e-5f);
    }

    [Fact]
    public void StoppingFadesInsteadOfClicking()
    {
        mixer.HearThrough(new Speaker());
        var playing = mixer.Play(new SoundClip("flat", 10000, () => [.. Enumerable.Repeat(.5f, 20000)]));
        Hear(100);
        playing.Stop();
        float[] heard = Hear(1000);
        // Skipping two samples pairs each one with the same channel a frame earlier. A hard cut
        // from .5 would be a step of .5, fifty times the limit.
        Assert.All(heard.Skip(2).Zip(heard), pair => Assert.True(MathF.Abs(pair.First - pair.Second) < .01f));
        Assert.Equal(0, heard[^1]);
        Assert.Equal(0, mixer.Playing);
    }

    [Fact]
    public void APauseAndANewVolumeFadeInsteadOfClicking()
    {
        mixer.HearThrough(new Speaker());
        var playing = mixer.Play(new SoundClip("flat", 10000, () => [.. Enumerable.Repeat(.5f, 20000)]));
        // The blocks are joined in one list so that a jump at the border of two blocks is found as
        // well.
        List<float> heard = [.. Hear(1000)];
        mixer.IsPaused = true;
        heard.AddRange(Hear(1000));
        // Read only after the fade has run out, since the clip may still move while it fades. From
        // here on it has to stand still.
        float time = playing.Time;
        Assert.Equal(0, heard[^1]);
        Assert.Equal(0, Hear(1000).Max());
        Assert.Equal(time, playing.Time);

        mixer.IsPaused = false;
        heard.AddRange(Hear(1000));
        Assert.Equal(.5f, heard[^1], .001f);
        playing.Volume = .1f;
        heard.AddRange(Hear(1000));
        Assert.Equal(.05f, heard[^1], .001f);
        Assert.All(heard.Skip(2).Zip(heard), pair => Assert.True(MathF.Abs(pair.First - pair.Second) < .01f));
    }

    /// <summary>
    /// The fanfare itself is silent, so all that is heard is the tune and how far it is held down.
    /// </summary>
    [Fact]
    public void MusicStepsBackForAFanfareAndReturns()
    {
        mixer.HearThrough(new Speaker());
        mixer.Play(new SoundClip("tune", 30 * SoundClip.Rate, () => [.. Enumerable.Repeat(.4f, 60 * SoundClip.Rate)]), loop: true);
        Hear(1000);
        mixer.Play(new SoundClip("fanfare", 100, () => new float[200]) { Leads = 1 }.Named("won"));

        // A device draws a fiftieth of a second at a time.
        float[] heard = [.. Enumerable.Range(0, 150).SelectMany(_ => Hear(SoundClip.Rate / 50))];
        // This index is half a second in, as a second has twice as many samples as frames. The
        // fanfare's 100 frames are long over, yet the tune is still at half of its .4. After three
        // seconds it is back.
        Assert.Equal(.2f, heard[SoundClip.Rate], .001f);
        Assert.Equal(.4f, heard[^1], .001f);
        Assert.All(heard.Skip(2).Zip(heard), pair => Assert.True(MathF.Abs(pair.First - pair.Second) < .01f));
    }

    [Fact]
    public void ABellRingsInTheKeyOfTheTuneThatIsHeard()
    {
        mixer.HearThrough(new Speaker());
        var bell = new SoundClip("bell", SoundClip.Rate, () => new float[2 * SoundClip.Rate]) { Notes = [(72, 0)] }.Named("coin");
        // At normal speed 4410 frames move the clip on by .1 seconds, so the position divided by
        // .1 is the speed it was played at.
        float Played()
        {
            var playing = mixer.Play(bell);
            Hear(4410);
            return playing.Time / .1f;
        }

        Assert.Equal(1, Played(), .001f);

        var inD = new SoundClip("tune", 30 * SoundClip.Rate, () => new float[60 * SoundClip.Rate])
        {
            Harmony = _ => new Sounding(Sounding.Tones([62, 66, 69]), Sounding.Tones([62, 66, 69])),
        };
        var tune = mixer.Play(inD, loop: true);
        // The bell's note 72 goes up two semitones to 74, an octave above the tune's 62, which
        // makes it 2^(2/12) or about 1.12 times as fast.
        Assert.Equal(MathF.Pow(2, 2 / 12f), Played(), .001f);

        // A paused tune isn't heard and no longer sets the key.
        tune.Pause();
        Assert.Equal(1, Played(), .001f);
    }

    [Fact]
    public void NoNoiseIsTheSameTwice()
    {
        mixer.HearThrough(new Speaker());
        var noise = new SoundClip("swish", SoundClip.Rate, () => new float[2 * SoundClip.Rate]) { IsNoise = true };
        var takes = Enumerable.Range(0, 8).Select(_ => mixer.Play(noise)).ToArray();
        Hear(4410);
        // The takes may stray by about three hundredths from the plain .1 seconds, but no two may
        // stand at the same place.
        Assert.All(takes, take => Assert.InRange(take.Time, .097f, .103f));
        Assert.Equal(takes.Length, takes.DistinctBy(take => take.Time).Count());
    }

    [Fact]
    public void OnlyTheLastTunesStayRendered()
    {
        mixer.HearThrough(new Speaker());
        int[] rendered = new int[5];
        var tunes = Enumerable.Range(0, 5).Select(i => new SoundClip($"{i}", 30 * SoundClip.Rate, () =>
        {
            rendered[i]++;
            return new float[60 * SoundClip.Rate];
        })).ToArray();
        var kept = mixer.Play(tunes[0], loop: true);
        kept.Pause();

        foreach (var tune in tunes[1..])
        {
            mixer.Play(tune, loop: true).Stop();
            // Gives the stopped tune time to fade out before the next one starts.
            Hear(1000);
        }

        // The first is only paused, and of the others the last two are left.
        foreach (var tune in tunes.Reverse())
            mixer.Play(tune);

        // Tunes 4 and 3 are still held when they are played again, 2 and 1 have to be rendered a
        // second time, and 0 was kept because it was only paused.
        Assert.Equal([1, 2, 2, 1, 1], rendered);
    }

    [Fact]
    public void ATuneGoesOnOverItsPagesAndLeavesAnInstrumentOutInSomeRounds()
    {
        mixer.HearThrough(new Speaker());
        // Half a beat at tempo 16 lasts 1.875 seconds, so the eight steps of a round take 15 and
        // the two rounds 30. The first part sounds from 0 to 15, the second from 26.25 to the end.
        var rounds = System.Xml.Linq.XElement.Parse("""
            <Music tempo="16" chords="C">
              <Part rounds="x-">A4 ~ ~ ~ ~ ~ ~ ~</Part>
              <Part rounds="-x">- - - - - - A4 ~</Part>
            </Music>
            """);
        var tune = new SoundRecipes().Read("tune", rounds);
        Assert.Equal(30, tune.Length, .01f);

        // The first note lies over the border of two pages, the second over the end of the piece.
        mixer.Play(tune, loop: true, start: 9);
        float[] heard = Hear(25 * SoundClip.Rate);
        float[] steps = heard.Skip(2).Zip(heard, (next, last) => MathF.Abs(next - last)).ToArray();
        // The lower bound makes sure that there is sound at all, the upper one that nothing
        // clicks.
        Assert.InRange(steps.Max(), .001f, .02f);

        // Second n of what is heard is second 9 + n of the tune: 1 lies in the first note, 8 at 17
        // in the silence, 19 at 28 in the second note, and 22 at 31, in the next time around.
        float Loudest(int second) => heard.AsSpan(second * SoundClip.Rate * 2, SoundClip.Rate * 2).ToArray().Max();
        Assert.InRange(Loudest(1), .05f, 1);
        Assert.Equal(0, Loudest(8));
        Assert.InRange(Loudest(19), .05f, 1);
        Assert.InRange(Loudest(22), .05f, 1);
    }

    [Fact]
    public void AThingOfTheSceneIsHeardFromWhereItsOwnCameraSeesIt()
    {
        using var world = new World { Strict = true };
        var eye = new SceneObject("eye").Add<Camera>();
        eye.Orthographic = false;
        eye.Object.LocalPosition = new(0, 0, -50);
        // A camera for canvases only, put far to the side. If sounds were placed by it, the thing
        // in the middle wouldn't have a pan of exactly 0.
        var screen = new SceneObject("screen").Add<Camera>();
        screen.OnlyCanvases = true;
        screen.Depth = 5;
        screen.Object.LocalPosition = new(400, 0, -50);
        var thing = new SceneObject("thing");
        Assert.Equal(0, world.PlaySound(Ramp(100), thing).Pan);
        thing.LocalPosition = new(-3, 0, 0);
        Assert.InRange(world.PlaySound(Ramp(100), thing).Pan, -.5f, -.05f);
        thing.LocalPosition = new(60, 0, 0);
        Assert.InRange(world.PlaySound(Ramp(100), thing).Volume, 0, .3f);
    }

    [Fact]
    public void ManySoundsAtOnceAreNotCutOff()
    {
        mixer.HearThrough(new Speaker());
        for (int i = 0; i < 60; i++)
            mixer.Play(Ramp(100));

        // Simply added up, sixty ramps would come to about 59 at their end.
        Assert.All(Hear(100), sample => Assert.InRange(sample, 0, 1));
    }

    [Fact]
    public void WithoutADeviceSourcesEndInTimeAndNothingIsRendered()
    {
        using var world = new World { Strict = true };
        var source = new SceneObject("bell").Add<SoundSource>();
        // Rendering throws, so the test fails if the clip's samples are ever asked for.
        source.Clip = new SoundClip("bell", SoundClip.Rate, () => throw new InvalidOperationException("rendered"));
        source.Play();
        world.Advance(.5);
        Assert.Equal(.5f, source.Time, .02f);

        source.Pause();
        // Two seconds are longer than the clip, so a pause that let time run on would have ended
        // it. After the resume, .5 and .6 seconds pass its end at 1.
        world.Advance(2);
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.True(source.IsPlaying);
        world.Advance(.6);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        world.Advance(5);
        Assert.True(source.IsPlaying);
        source.Object.Destroy();
        world.Advance(.1);
        Assert.Equal(0, world.Mixer.Playing);
    }
}

/*
 * Checks sound effects and music: lookup by id, volumes and on/off settings, fades, and tunes that
 * resume where they stopped. The constructor sets up a Hub whose table maps ids to clip names, and
 * AudioMgr holds the settings that players follow. Tests start sounds through AudioComponent,
 * AudioManager or GlobalAudioManager, advance the world, and then read the mixer's count or a
 * source's time and volume. Setting changes go out as messages, so they also reach players that
 * are already sounding.
 */
using Engine;
using QVFW;

namespace Game.Tests.Framework;

public sealed class SoundTests : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();
    /// <summary>
    /// Tap is an id for the clip Click, so the two names tell apart lookups by id and by clip. Song
    /// and Other name one and the same sound, which the tests on resuming rely on.
    /// </summary>
    private readonly FormStage stage = new(
        ("Hub/Config/AudioConfigInfo.json", FormStage.Table(("Tap", "Click"), ("Song", "Song"))),
        ("Sounds/All.sound.xml", """
            <Sounds folders=". Audio/Music/System Audio/Sound/Yard">
              <Sound name="Click"><Tone notes="C5" length="0.1"/></Sound>
              <Sound name="Song Other" loop="4"><Tone notes="C4" length="1"/></Sound>
            </Sounds>
            """));
    private readonly AudioMgr settings;

    /// <summary>
    /// The UI manager is initialised with Hub, the folder that holds the audio table. Music and
    /// sound get different volumes so that mixing them up would show.
    /// </summary>
    public SoundTests()
    {
        UIManager.GetInstance().InitUIManager("Hub");
        settings = AudioMgr.GetInstance();
        settings.MusicVolume = 0.5f;
        settings.SoundVolume = 0.8f;
    }

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    /// <summary>
    /// A repeat after 0.1 seconds sounds higher; after a further second of quiet the note is back
    /// at the first.
    /// </summary>
    [Fact]
    public void A_sound_that_comes_again_at_once_gets_another_note()
    {
        var click = settings.GetAudio("Tap")!;
        float first = settings.NoteOf(click);
        stage.World.Advance(0.1);
        Assert.True(settings.NoteOf(click) > first);
        stage.World.Advance(1);
        Assert.Equal(first, settings.NoteOf(click));
    }

    [Fact]
    public void Sounds_are_played_by_their_ids_while_the_player_wants_them()
    {
        AudioComponent.PlayClipAtPoint("Tap");
        Assert.Equal(1, stage.World.Mixer.Playing);
        // An unknown id logs one error and plays nothing.
        AudioComponent.PlayClipAtPoint("Nobody");
        Assert.Single(log.Errors);
        // With sound off, both ways of playing stay silent, so the count remains at the one sound
        // begun earlier.
        settings.SoundOn = false;
        AudioComponent.PlayClipAtPoint("Tap");
        AudioManager.Instance.PlaySound("Click");
        Assert.Equal(1, stage.World.Mixer.Playing);
    }

    /// <summary>
    /// Tap and Click lead to the same clip, so the second request in a tick is swallowed although
    /// it comes by another route. After a tick the clip may start again beside the first.
    /// </summary>
    [Fact]
    public void The_same_sound_twice_in_one_tick_is_heard_once()
    {
        AudioComponent.PlayClipAtPoint("Tap");
        AudioManager.Instance.PlaySound("Click");
        Assert.Equal(1, stage.World.Mixer.Playing);
        stage.World.Tick();
        AudioComponent.PlayClipAtPoint("Tap");
        Assert.Equal(2, stage.World.Mixer.Playing);
    }

    [Fact]
    public void Players_follow_the_settings_of_their_own_kind()
    {
        var singer = new SceneObject("singer").Add<AudioComponent>();
        singer.PlayAudio(SoundTypeEnum.Music, settings.GetAudio("Song")!, AudioLoopEnum.Loop, AudioAnimateEnum.PlayWithAudioSource);
        var source = singer.Get<SoundSource>()!;
        // Changes the volume of sounds, which a music player must ignore: it stays at 0.5.
        Change(AudioMgr.ModifySoundVolume, 0.1f);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.5f, source.Volume);
        // The new volume stays in force while music is off, so switching it on again resumes at
        // 0.3.
        Change(AudioMgr.ModifyMusicVolume, 0.3f);
        Change(AudioMgr.ModifyMusicOnOff, false);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.3f, source.Volume);
        Change(AudioMgr.ModifyMusicOnOff, true);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Music_goes_on_when_it_is_asked_for_again_and_fades_out()
    {
        var player = AudioManager.Instance;
        player.PlayMusic("Song");
        stage.World.Advance(1);
        var source = player.Get<SoundSource>()!;
        // Asking for the running tune with isContinue keeps its position of one second but applies
        // the new volume at once; without it the tune starts over.
        player.PlayMusic("Song", isContinue: true, volume: 1);
        Assert.Equal(1f, source.Time, tolerance: 0.05f);
        Assert.Equal(1f, source.Volume);
        player.PlayMusic("Song", isContinue: false);
        Assert.Equal(0, source.Time);
        player.StopMusic();
        // Switching music on starts the stopped source again, which gives the fade something to
        // work on.
        Change(AudioMgr.ModifyMusicOnOff, true);
        Assert.True(source.IsPlaying);
        // After one second the volume is near 0.5, and after 2.1 seconds the source has stopped.
        player.MusicFadeOut(1, 0, 1, 2);
        stage.World.Advance(1);
        Assert.Equal(0.5f, source.Volume, 0.05f);
        stage.World.Advance(1.1);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData("Song", true, 2)]
    [InlineData("Song", false, 0)]
    [InlineData("Other", true, 2)]
    public void Music_goes_on_where_the_last_scene_left_it(string next, bool isContinue, float from)
    {
        AudioManager.Instance.PlayMusic("Song");
        stage.World.Advance(2);
        // Destroying the object stands for leaving a scene; the next use of Instance creates a new
        // player, so the position must be kept outside it. Other resumes at two seconds because it
        // is the same sound as Song.
        AudioManager.Instance.Object.DestroyNow();
        AudioManager.Instance.PlayMusic(next, isContinue);
        Assert.Equal(from, AudioManager.Instance.Get<SoundSource>()!.Time, tolerance: 0.05f);
    }

    [Fact]
    public void Each_place_of_a_scene_goes_on_with_its_own_tune()
    {
        var music = new SceneObject("music").Add<GlobalAudioManager>();
        var source = music.Object.Add<SoundSource>();
        source.Loop = true;
        SoundClip inside = stage.World.Sounds.Find("Song")!, outside = stage.World.Sounds.Find("Click")!;
        source.Clip = inside;
        music.PlayMusic();
        stage.World.Advance(2);

        // The last tune is still heard while it fades.
        music.ChangeTune(outside);
        stage.World.Tick();
        Assert.Equal(2, stage.World.Mixer.Playing);
        stage.World.Advance(1);
        Assert.Equal(1, stage.World.Mixer.Playing);
        Assert.Equal(settings.MusicVolume, source.Volume, 0.01f);

        // Song was left at two seconds and resumes there, not at the start.
        music.ChangeTune(inside);
        Assert.Equal(2f, source.Time, tolerance: 0.05f);

        // A player who has switched the music off may go to another place, too.
        music.PauseMusic();
        // Changing the tune while paused swaps the clip without starting it; UnPauseMusic then
        // plays the new one.
        music.ChangeTune(outside);
        Assert.False(source.IsPlaying);
        music.UnPauseMusic();
        Assert.True(source.IsPlaying);
        Assert.Same(outside, source.Clip);
        music.ChangeTune(inside);
        Assert.Equal(2f, source.Time, tolerance: 0.05f);
    }

    /// <summary>
    /// Begin builds a fresh player for each scene, so the position has to outlive the destroyed
    /// object. It belongs to the sound and not to the name: Other goes on at two seconds, Click
    /// starts at zero.
    /// </summary>
    [Theory]
    [InlineData("Other", 2)]
    [InlineData("Click", 0)]
    public void A_tune_goes_on_in_the_next_scene_under_whatever_name(string next, float from)
    {
        Begin("Song").World.Advance(2);
        stage.World.Find("music")!.DestroyNow();
        Assert.Equal(from, Begin(next).Time, tolerance: 0.02f);

        SoundSource Begin(string tune)
        {
            var player = new SceneObject("music").Add<GlobalAudioManager>();
            var source = player.Object.Add<SoundSource>();
            source.Clip = stage.World.Sounds.Find(tune);
            source.Loop = true;
            player.PlayMusic();
            return source;
        }
    }

    /// <summary>
    /// The value is boxed, so pass a float for volumes and a bool for on/off keys.
    /// </summary>
    private static void Change(string key, object value) =>
        MessageCenter.SendMessage(AudioMgr.ModifyAudio, new KeyValuesUpdate(key, value));
}

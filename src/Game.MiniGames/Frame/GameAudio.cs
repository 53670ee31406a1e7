using Engine;
using QVFW;

namespace MiniGames;

/// <summary>Base of a game's sound player, a component of its root. It follows the player's settings and ends with the game.</summary>
/// <remarks>Clips are named by their ids in the hub's AudioConfigInfo.</remarks>
public abstract class GameAudio<T> : SingletonMono<T> where T : GameAudio<T>, new()
{
    protected SoundSource bgAudio = null!;
    protected SoundSource soundAudio = null!;

    private SoundSource? sliderAudio;

    private static AudioMgr Settings => AudioMgr.GetInstance();

    public void InitAudio()
    {
        bgAudio ??= Object.Add<SoundSource>();
        soundAudio ??= Object.Add<SoundSource>();
        bgAudio.Volume = Settings.MusicVolume;
        soundAudio.Volume = Settings.SoundVolume;
    }

    public void StopBgMusic()
    {
        if (bgAudio == null)
            return;

        LoadingTune.Leave(bgAudio);
        bgAudio.Stop();
    }

    public virtual void StopSlide() => sliderAudio?.Stop();

    /// <summary>Starts the music where it was heard last, unless it is playing.</summary>
    protected void PlayLoop(string id)
    {
        InitAudio();
        if (!Settings.MusicOn || bgAudio.IsPlaying || Settings.GetAudio(id) is not { } tune)
            return;

        bgAudio.Clip = tune;
        bgAudio.Loop = true;
        bgAudio.Time = SceneManager.Tune.HandOver(tune);
        bgAudio.Play();
    }

    /// <param name="pitch">Without one, a sound that comes again at once gets the next note of a scale.</param>
    protected void PlayEffect(string id, float? pitch = null, float volume = 1)
    {
        InitAudio();
        if (!Settings.SoundOn || Settings.GetAudio(id) is not { } clip)
            return;

        soundAudio.Pitch = pitch ?? Settings.NoteOf(clip);
        soundAudio.PlayOnce(clip, volume);
    }

    /// <summary>Plays on the slide's own source, and only while that is silent: such sounds never overlap.</summary>
    protected void PlayAlone(string id)
    {
        sliderAudio ??= Object.Add<SoundSource>();
        if (!Settings.SoundOn || sliderAudio.IsPlaying)
            return;

        sliderAudio.Clip = Settings.GetAudio(id);
        sliderAudio.Volume = Settings.SoundVolume;
        sliderAudio.Play();
    }

    protected override void Disabled()
    {
        if (bgAudio.Alive() is { } music)
            LoadingTune.LeaveScene(music);
    }
}

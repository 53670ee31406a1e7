using Engine;

namespace QVFW;

/// <summary>The background music of a scene, which stands on the source of its object.</summary>
public sealed partial class GlobalAudioManager : SingletonMono<GlobalAudioManager>
{
    private const float ChangeSeconds = 0.8f;

    private static AudioMgr SoundSettings => AudioMgr.GetInstance();

    private SoundSource? Source => Get<SoundSource>();

    public bool IsPlaying => Source is { IsPlaying: true };

    /// <summary>Plays the scene's tune. It goes on where it was when it was heard last.</summary>
    public void PlayMusic()
    {
        if (Source is not { } source)
            return;

        source.Volume = SoundSettings.MusicVolume;

        if (!SoundSettings.MusicOn || source.IsPlaying)
            return;

        if (source.Clip is { } tune)
            source.Time = SceneManager.Tune.HandOver(tune);

        source.Play();
    }

    /// <summary>
    /// Gives the scene another tune, as where the player has gone to another place. The last one fades away, and goes on from there
    /// when it comes back. While the music is silent or paused, it goes on with that tune.
    /// </summary>
    public void ChangeTune(SoundClip tune)
    {
        if (Source is not { } source || source.Clip?.SoundsLike(tune) == true)
            return;

        LoadingTune.Leave(source);
        if (!source.IsPlaying)
        {
            source.Stop();
            source.Clip = tune;
            return;
        }

        SceneManager.Tune.TakeOver(source);
        source.Stop();
        source.Clip = tune;
        PlayMusic();
        source.Volume = 0;
        source.VolumeTo(SoundSettings.MusicVolume, ChangeSeconds);
    }

    public void StopMusic()
    {
        if (Source is not { } source)
            return;

        LoadingTune.Leave(source);
        source.Stop();
    }

    public void PauseMusic() => Source?.Pause();

    public void UnPauseMusic()
    {
        if (Source is { IsPaused: true } paused)
            paused.Resume();
        else
            PlayMusic();
    }

    protected override void Created() => MessageCenter.AddMsgListener(AudioMgr.ModifyAudio, Follow);

    protected override void Disabled()
    {
        if (Source is { } source)
            LoadingTune.LeaveScene(source);
    }

    protected override void Destroyed() => MessageCenter.RemoveMsgListener(AudioMgr.ModifyAudio, Follow);

    private void Follow(KeyValuesUpdate change)
    {
        switch (change)
        {
            case { Key: AudioMgr.ModifyMusicVolume, Values: float volume }:
                Source?.Volume = volume;
                break;
            case { Key: AudioMgr.ModifyMusicOnOff, Values: true }:
                UnPauseMusic();
                break;
            case { Key: AudioMgr.ModifyMusicOnOff, Values: false }:
                PauseMusic();
                break;
        }
    }
}

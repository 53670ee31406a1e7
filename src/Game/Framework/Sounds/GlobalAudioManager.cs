using Engine;

namespace QVFW;

/// <summary>The background music of a scene, which stands on the source of its object.</summary>
public sealed class GlobalAudioManager : SingletonMono<GlobalAudioManager>
{
    /// <summary>What the last scene played at its end, and how far it was.</summary>
    private static readonly PerWorld<(SoundClip? Tune, float Time)> LastHeard = new(() => default);

    private static AudioMgr SoundSettings => AudioMgr.GetInstance();

    private SoundSource? Source => Get<SoundSource>();

    public bool IsPlaying => Source is { IsPlaying: true };

    /// <summary>Plays the scene's tune. Where the last scene had the same one, it goes on.</summary>
    public void PlayMusic()
    {
        if (Source is not { } source)
            return;

        source.Volume = SoundSettings.MusicVolume;

        if (!SoundSettings.MusicOn)
            return;

        if (source.Clip is { } tune && LastHeard.Value.Tune?.SoundsLike(tune) == true)
            source.Time = LastHeard.Value.Time;

        LastHeard.Value = default;
        source.Play();
    }

    public void StopMusic() => Source?.Stop();

    public void PauseMusic() => Source?.Pause();

    public void UnPauseMusic()
    {
        if (Source is { IsPaused: true } paused)
            paused.Resume();
        else if (Source is { IsPlaying: false } silent)
            silent.Play();
    }

    [PublicAPI]
    public void PlaySound(string name) => AudioComponent.PlayClipAtPoint(name, SoundTypeEnum.Sound);

    protected override void Created() => MessageCenter.AddMsgListener(AudioMgr.ModifyAudio, Follow);

    protected override void Disabled()
    {
        if (Source is { IsPlaying: true } source)
            LastHeard.Value = (source.Clip, source.Time);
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

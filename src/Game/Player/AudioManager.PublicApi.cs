using Engine;

public sealed partial class AudioManager
{
    /// <summary>Stops the music for good, after some seconds if the delay is above 0.</summary>
    [PublicAPI]
    public void StopMusic(float delayTime)
    {
        if (delayTime > 0)
            After(delayTime, StopForGood);
        else
            StopForGood();
    }

    [PublicAPI]
    private void StopForGood()
    {
        currentMusic = "";
        StopMusic();
    }

    [PublicAPI]
    public void SetPlayMusicPitch(float speed) => SetPlayPitch(music, speed);

    [PublicAPI]
    public void RevertPlayMusicPitch() => RevertPlayPitch(music);

    [PublicAPI]
    public static void SetPlayPitch(SoundSource? source, float speed) => source?.Pitch = speed;

    [PublicAPI]
    public static void RevertPlayPitch(SoundSource? source) => SetPlayPitch(source, 1);

    [PublicAPI]
    public float GetSoundVolume() => sound.Volume;

    /// <summary>Lets the music grow by a volume each duration, up to the last one.</summary>
    [PublicAPI]
    public void MusicFadeIn(float m_initVolume, float finallyVolume, float m_volumeAdd, float m_durationTime) =>
        Fade(m_initVolume, finallyVolume, m_volumeAdd / m_durationTime);
}

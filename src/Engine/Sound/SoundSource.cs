using System.Numerics;

namespace Engine;

/// <summary>Plays a clip for its object, and falls silent with it. An object may carry several.</summary>
public sealed class SoundSource : Component
{
    private static readonly Channel volumeChannel =
        new(1, static s => new Vector4(((SoundSource)s).Volume), static (s, v) => ((SoundSource)s).Volume = v.X);

    private SoundPlayback? playback;
    private float start;

    public SoundClip? Clip { get; set; }

    /// <summary>Plays as soon as the object is shown.</summary>
    public bool PlayOnShow { get; set; }

    public bool Loop
    {
        get;
        set
        {
            field = value;
            if (playback != null)
                playback.Loop = value;
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (playback != null)
                playback.Volume = field;
        }
    } = 1;

    public float Pitch
    {
        get;
        set
        {
            field = value;
            if (playback != null)
                playback.Pitch = value;
        }
    } = 1;

    /// <summary>Where the clip stands, in seconds; set it before playing to start there.</summary>
    [NotASetting]
    public float Time
    {
        get => playback?.Time ?? start;
        set
        {
            start = value;
            if (playback is { Alive: true, Paused: false })
                Play();
        }
    }

    public bool IsPlaying => playback is { Alive: true, Paused: false };

    public bool IsPaused => playback is { Alive: true, Paused: true };

    /// <summary>Starts the clip, anew when it is playing already.</summary>
    public void Play()
    {
        playback?.Stop();
        playback = Clip != null && IsRunning ? World.Mixer.Play(Clip, Volume, Loop, start, Pitch) : null;
        start = 0;
    }

    public void Pause() => playback?.Pause();

    public void Resume() => playback?.Resume();

    public void Stop()
    {
        playback?.Stop();
        playback = null;
    }

    /// <summary>Plays a clip once beside the source's own.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1) => World.Mixer.Play(clip, Volume * volume, pitch: Pitch);

    /// <summary>Brings the volume to a value. The tween ends with the object.</summary>
    public Tween VolumeTo(float volume, float seconds) => World.Tweens.Start(Object, this, volumeChannel, new Vector4(volume), seconds);

    protected override void Enabled()
    {
        if (PlayOnShow)
            Play();
    }

    protected override void Disabled() => Stop();
}

namespace Engine;

/// <summary>Adds up all that plays. A device draws from it; without one, <see cref="Skip"/> lets the time of the sounds go on.</summary>
public sealed class SoundMixer(WorkerPool workers)
{
    private const int MaxPlaying = 48;
    private readonly Lock gate = new();
    private readonly List<SoundPlayback> playing = [];

    public float Volume { get; set; } = 1;

    /// <summary>While it is on, all is silent, and afterwards every sound goes on where it was.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Whether a device draws from the mixer. Only then clips are rendered.</summary>
    public bool Heard { get; private set; }

    public int Playing
    {
        get
        {
            lock (gate)
                return playing.Count;
        }
    }

    /// <summary>Hands the sound to a device. Without one the game runs on silently.</summary>
    public void HearThrough(ISoundDevice device)
    {
        Heard = device.Start(this);
        if (!Heard) return;
        lock (gate)
        {
            foreach (var playback in playing)
                playback.Clip.Prepare(workers);
        }
    }

    /// <param name="start">Where in the clip to begin, in seconds.</param>
    public SoundPlayback Play(SoundClip clip, float volume = 1, bool loop = false, float start = 0, float pitch = 1, float pan = 0)
    {
        if (Heard) clip.Prepare(workers);
        var playback = new SoundPlayback(clip, start) { Volume = volume, Loop = loop, Pitch = pitch, Pan = pan };
        lock (gate)
        {
            // When many short sounds play at once, the end of the oldest isn't missed.
            if (playing.Count >= MaxPlaying && playing.Find(other => !other.Loop && other.Alive) is { } oldest)
                oldest.Stop();
            playing.Add(playback);
        }
        return playback;
    }

    /// <summary>Fills a stereo buffer with the next moment of sound. Called on the device's thread.</summary>
    public void Fill(Span<float> buffer)
    {
        buffer.Clear();
        if (IsPaused) return;
        lock (gate)
        {
            for (var i = playing.Count - 1; i >= 0; i--)
            {
                if (!playing[i].Mix(buffer, Volume)) playing.RemoveAt(i);
            }
        }
        foreach (ref var sample in buffer)
            sample = Limited(sample);
    }

    /// <summary>Lets sounds go on without a device.</summary>
    public void Skip(double seconds)
    {
        lock (gate)
        {
            for (var i = playing.Count - 1; i >= 0; i--)
            {
                if (!playing[i].Skip(seconds * SoundClip.Rate)) playing.RemoveAt(i);
            }
        }
    }

    // Many sounds at once are pressed together instead of being cut off.
    private static float Limited(float sample)
    {
        const float free = .7f;
        var size = MathF.Abs(sample);
        return size <= free ? sample : MathF.CopySign(free + (1 - free) * MathF.Tanh((size - free) / (1 - free)), sample);
    }
}

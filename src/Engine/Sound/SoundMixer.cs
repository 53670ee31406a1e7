namespace Engine;

/// <summary>Adds up all that plays. A device draws from it; without one, <see cref="Skip"/> lets the time of the sounds go on.</summary>
public sealed class SoundMixer(WorkerPool workers)
{
    private const int MaxPlaying = 48;

    /// <summary>The frames in which everything fades for a pause and comes back after it.</summary>
    private const int Fade = 256;

    /// <summary>
    /// Clips of so many seconds are tunes. A minute takes ten megabytes, so only the last ones stay rendered: those of the scenes between
    /// which the player goes to and fro.
    /// </summary>
    private const float Tune = 25;
    private const int KeptTunes = 3;

    /// <summary>How loud tunes are while a fanfare leads, and the seconds in which they step back and return.</summary>
    private const float Bowed = .5f, BowSeconds = .1f, ReturnSeconds = .8f;

    /// <summary>By which share a noise is faster or slower than written. No hand makes the same one twice.</summary>
    private const float Uneven = .025f;

    private readonly Lock gate = new();
    private readonly List<SoundPlayback> playing = [];
    private readonly List<Recording> tunes = [];
    private float heard = 1;
    private float tuneVolume = 1;
    private Dice hand = new(1);

    /// <summary>The frames for which a fanfare still leads.</summary>
    private int ledFrames;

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
        if (!Heard)
            return;

        lock (gate)
        {
            foreach (var playback in playing)
                playback.Clip.Prepare(workers, playback.Time);
        }
    }

    /// <param name="start">Where in the clip to begin, in seconds.</param>
    public SoundPlayback Play(SoundClip clip, float volume = 1, bool loop = false, float start = 0, float pitch = 1, float pan = 0)
    {
        if (Heard)
            clip.Prepare(workers, start);

        float tuning = clip.IsNoise ? 1 + hand.Between(-Uneven, Uneven) : 1;
        var playback = new SoundPlayback(clip, start, tuning) { Volume = volume, Loop = loop, Pitch = pitch, Pan = pan };
        lock (gate)
        {
            // When many short sounds play at once, the end of the oldest isn't missed.
            if (playing.Count >= MaxPlaying && playing.Find(other => !other.Loop && other.Alive) is { } oldest)
                oldest.Stop();

            playing.Add(playback);
            if (volume > 0)
                ledFrames = Math.Max(ledFrames, (int)(clip.Leads * SoundClip.Rate));

            if (IsTune(clip))
                Keep(clip.Take);
        }

        return playback;
    }

    /// <summary>Fills a stereo buffer with the next moment of sound. Called on the device's thread.</summary>
    public void Fill(Span<float> buffer)
    {
        buffer.Clear();
        bool pauses = IsPaused;
        if (pauses)
        {
            if (heard == 0)
                return;

            // No more is played than the fade needs, so that nothing is missed afterwards.
            buffer = buffer[..Math.Min(buffer.Length, 2 * Fade)];
        }

        lock (gate)
        {
            LetFanfaresLead(buffer.Length / 2);
            var tune = playing.FindLast(other => other.Clip.Harmony != null && other is { Alive: true, Paused: false, Volume: > 0 });
            for (int i = playing.Count - 1; i >= 0; i--)
            {
                if (!playing[i].Mix(buffer, IsTune(playing[i].Clip) ? Volume * tuneVolume : Volume, tune))
                    playing.RemoveAt(i);
            }
        }

        for (int i = 0; i < buffer.Length; i += 2)
        {
            heard = Math.Clamp(heard + (pauses ? -1f : 1f) / Fade, 0, 1);
            buffer[i] = heard * Limited(buffer[i]);
            buffer[i + 1] = heard * Limited(buffer[i + 1]);
        }
    }

    /// <summary>Lets sounds go on without a device.</summary>
    public void Skip(double seconds)
    {
        lock (gate)
        {
            for (int i = playing.Count - 1; i >= 0; i--)
            {
                if (!playing[i].Skip(seconds * SoundClip.Rate))
                    playing.RemoveAt(i);
            }
        }
    }

    private static bool IsTune(SoundClip clip) => clip.Length >= Tune;

    private void LetFanfaresLead(int frames)
    {
        float seconds = frames / (float)SoundClip.Rate;
        tuneVolume = ledFrames > 0
            ? Math.Max(Bowed, tuneVolume - (1 - Bowed) * seconds / BowSeconds)
            : Math.Min(1, tuneVolume + (1 - Bowed) * seconds / ReturnSeconds);
        ledFrames = Math.Max(0, ledFrames - frames);
    }

    /// <summary>Lets go of the tune that was played longest ago, unless it is still heard or only paused.</summary>
    private void Keep(Recording tune)
    {
        tunes.Remove(tune);
        tunes.Add(tune);
        if (tunes.Count <= KeptTunes || tunes.Find(old => !playing.Exists(other => other.Clip.Take == old)) is not { } unheard)
            return;

        unheard.Release();
        tunes.Remove(unheard);
    }

    // Many sounds at once are pressed together instead of being cut off.
    private static float Limited(float sample)
    {
        const float free = .7f;
        float size = MathF.Abs(sample);
        return size <= free ? sample : MathF.CopySign(free + (1 - free) * MathF.Tanh((size - free) / (1 - free)), sample);
    }
}

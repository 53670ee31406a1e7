namespace Engine;

/// <summary>What a timeline does once it has come to its end.</summary>
public enum TimelineEnd { Hold, Loop, Rewind, Hide, Destroy }

/// <summary>
/// Plays the timelines of a content file on its object and those below. Its clock can be read as a result and set like a slider.
/// </summary>
public sealed class Timeline : Component, IMovement
{
    private MotionSet? set;
    private Motion? motion;
    private float time;
    private bool hasBegun;

    /// <summary>The file, such as <c>Effects/Gain</c>.</summary>
    public string Source
    {
        get;
        set
        {
            field = value;
            set = null;
            motion = null;
        }
    } = "";

    /// <summary>Which of the file's timelines is played; empty for the first.</summary>
    public string Motion
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            motion = null;
        }
    } = "";

    /// <summary>Plays from the start whenever the object is shown.</summary>
    public bool PlayOnShow { get; set; } = true;

    public TimelineEnd AtEnd { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    public float Duration => Current?.Length ?? 0;

    /// <summary>Seconds from the start. Setting it shows that moment at once, also while the timeline rests.</summary>
    [NotASetting]
    public float Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Duration);
            hasBegun = time > 0;
            Evaluate();
        }
    }

    /// <summary>Raised at the end, and at the end of each round.</summary>
    public event Action? Ended;

    private Motion? Current => motion ??= Motion.Length == 0 ? Set.First : Set.Find(Motion);

    private MotionSet Set => set ??= new MotionSet(Object, Source);

    /// <summary>Plays on from where it stands; from the start when it has come to its end.</summary>
    public void Play()
    {
        if (Current == null)
            return;

        if (!IsPlaying && time >= Duration)
            time = 0;

        if (time <= 0)
        {
            hasBegun = false;
            Set.Settle();
        }

        IsPlaying = true;
        Evaluate();
    }

    /// <summary>Plays one of the file's timelines from the start.</summary>
    public void Play(string name)
    {
        Motion = name;
        Replay();
    }

    public void Replay()
    {
        time = 0;
        IsPlaying = false;
        Play();
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Ends it and sets the clock back. What it moved stays where it is.</summary>
    public void Stop()
    {
        IsPlaying = false;
        time = 0;
    }

    /// <summary>A track by its name, in the timeline that is chosen; null when there is none.</summary>
    public TrackPlayer? Track(string name) => Current is { } now ? Array.Find(Set.TracksOf(now), t => t.Name == name) : null;

    protected override void Enabled()
    {
        World.Movements.Add(this);
        if (PlayOnShow && Source.Length > 0)
            Replay();
    }

    protected override void Disabled()
    {
        World.Movements.Remove(this);
        if (PlayOnShow)
            Stop();
    }

    void IMovement.Move(float seconds)
    {
        if (!IsPlaying || Current is not { } now)
            return;

        // Whoever made the object may have placed it since.
        if (!hasBegun)
            Set.Settle();

        float before = hasBegun ? time : -1;
        hasBegun = true;
        time += seconds * Speed;
        bool loops = AtEnd == TimelineEnd.Loop || now.Loops;
        bool isOver = time >= now.Length - (loops ? 0 : 1e-4f);
        if (isOver && !loops)
            time = now.Length;

        float reached = time;
        if (loops)
            time %= now.Length;

        Evaluate();
        Set.Pass(now, before, reached, loops);
        if (isOver)
            Finish(loops);
    }

    private void Finish(bool loops)
    {
        if (!loops)
        {
            IsPlaying = false;
            if (AtEnd == TimelineEnd.Rewind)
                Time = 0;
            if (AtEnd == TimelineEnd.Hide)
                Object.ActiveSelf = false;
            if (AtEnd == TimelineEnd.Destroy)
                Object.Destroy();
        }

        Ended?.Invoke();
    }

    private void Evaluate()
    {
        if (Current is { } now)
            Set.Show(now, time);
    }
}

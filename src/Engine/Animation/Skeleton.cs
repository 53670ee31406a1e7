using SkiaSharp;

namespace Engine;

/// <summary>
/// Moves a flat figure whose joints are the objects below this one. Several tracks play at once; a higher one wins where two
/// move the same joint.
/// </summary>
public sealed class Skeleton : Component, IMovement
{
    private readonly List<Track?> tracks = [];
    private MotionSet? set;

    /// <summary>The timeline file that holds the figure's clips. It can be swapped at any time.</summary>
    public string Source
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;

            if (set != null)
                foreach (var track in set.AllTracks)
                    track.Rest();

            set = null;
            tracks.Clear();
        }
    } = "";

    /// <summary>The clip that loops on track 0 from the start.</summary>
    public string Start { get; set; } = "";

    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds in which one clip passes into the next.</summary>
    public float Mix { get; set; } = 0.15f;

    /// <summary>Raised with track and clip, when a clip has run through once.</summary>
    public event Action<int, string>? Ended;

    private MotionSet Set => set ??= new MotionSet(Object, Source);

    /// <summary>Plays a clip at once, in place of all that the track holds. False when the figure has no such clip.</summary>
    public bool Play(int track, string clip, bool loop = true)
    {
        if (Set.Find(clip) is not { } motion)
            return false;

        while (tracks.Count <= track)
            tracks.Add(null);

        var old = tracks[track]?.Now;
        tracks[track] = new Track(new Entry(motion, loop, 0)) { Before = old };
        return true;
    }

    /// <summary>Plays a clip after those before it: when they have run through, or some seconds after the last of them began.</summary>
    public bool Queue(int track, string clip, bool loop = true, float delay = 0)
    {
        if (track >= tracks.Count || tracks[track] is not { } busy)
            return Play(track, clip, loop);
        if (Set.Find(clip) is not { } motion)
            return false;

        busy.Waiting.Enqueue(new Entry(motion, loop, delay));
        return true;
    }

    /// <summary>Ends a track and lets its joints go back to rest.</summary>
    public void Clear(int track)
    {
        if (track >= tracks.Count || tracks[track] is not { } ended)
            return;

        foreach (var moved in Set.TracksOf(ended.Now.Motion))
            moved.Rest();

        tracks[track] = null;
    }

    public void ClearAll()
    {
        for (int i = 0; i < tracks.Count; i++)
            Clear(i);
    }

    /// <summary>The clip that a track plays, or null.</summary>
    public string? Playing(int track) => track < tracks.Count ? tracks[track]?.Now.Motion.Name : null;

    /// <summary>The joint of a name, on which other things can hang.</summary>
    public SceneObject? Joint(string name) => Object.FindDeep(name);

    /// <summary>Colours what a joint shows.</summary>
    public void Tint(string joint, SKColor color)
    {
        if (Joint(joint)?.Get<Visual>() is { } visual)
            visual.Tint = color;
    }

    protected override void Enabled()
    {
        World.Movements.Add(this);
        if (tracks.Count == 0 && Start.Length > 0)
            Play(0, Start);
    }

    protected override void Disabled() => World.Movements.Remove(this);

    void IMovement.Move(float seconds)
    {
        seconds *= TimeScale;
        foreach (var track in tracks)
            if (track != null)
                Release(track);

        for (int i = 0; i < tracks.Count; i++)
            if (tracks[i] is { } track)
                Advance(i, track, seconds);
    }

    private void Release(Track track)
    {
        foreach (var moved in Set.TracksOf(track.Now.Motion))
            moved.Rest();
        if (track.Before == null)
            return;

        foreach (var moved in Set.TracksOf(track.Before.Motion))
            moved.Rest();
    }

    private void Advance(int number, Track track, float seconds)
    {
        var now = track.Now;
        float before = now.Time;
        now.Time = (before < 0 ? 0 : before) + seconds;
        float weight = Mix <= 0 ? 1 : Math.Min(now.Time / Mix, 1);
        if (track.Before is { } old)
        {
            old.Time += seconds;
            Set.Show(old.Motion, old.Place);
            if (weight >= 1)
                track.Before = null;
        }

        Set.Show(now.Motion, now.Place, track.Before == null ? 1 : weight);
        Set.Pass(now.Motion, before, now.Time, now.Loops);
        if (tracks.ElementAtOrDefault(number) != track)
            return;

        if (now.Rounds(now.Time) > now.Rounds(before))
            Ended?.Invoke(number, now.Motion.Name);

        if (track.Waiting.TryPeek(out var next) && now.Time >= (next.Delay > 0 ? next.Delay : now.Motion.Length))
        {
            track.Before = now;
            track.Now = track.Waiting.Dequeue();
        }
    }

    private sealed class Entry(Motion motion, bool loops, float delay)
    {
        public Motion Motion => motion;

        public bool Loops => loops;

        public float Delay => delay;

        /// <summary>Below 0 until the first tick, so that what happens at 0 happens.</summary>
        public float Time { get; set; } = -1;

        public int Rounds(float time) => (int)(Math.Max(time, 0) / motion.Length);

        public float Place => loops ? Math.Max(Time, 0) % motion.Length : Math.Clamp(Time, 0, motion.Length);
    }

    private sealed class Track(Entry first)
    {
        public Entry Now { get; set; } = first;

        /// <summary>The clip that fades out.</summary>
        public Entry? Before { get; set; }

        public Queue<Entry> Waiting { get; } = new();
    }
}

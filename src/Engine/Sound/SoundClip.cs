namespace Engine;

/// <summary>
/// A sound or a piece of music. Its length is known at once; the samples are rendered when it is first to be heard,
/// so that silent machines and tests never pay for them.
/// </summary>
public sealed class SoundClip
{
    /// <summary>Frames a second of every clip and of the mixer.</summary>
    public const int Rate = 44100;
    internal const float FullScale = 32767;

    /// <param name="render">Gives all frames, from -1 to 1, left and right in turn. May run on another thread.</param>
    public SoundClip(string name, int frames, Func<float[]> render)
        : this(name, frames, new Recording(frames, frames, _ => render()))
    {
    }

    /// <summary>A long clip, which is rendered page by page while it is heard.</summary>
    internal SoundClip(string name, int frames, int pageFrames, Func<int, float[]> render)
        : this(name, frames, new Recording(frames, pageFrames, render))
    {
    }

    private SoundClip(string name, int frames, Recording recording)
    {
        Name = name;
        Frames = frames;
        Take = recording;
    }

    public string Name { get; }

    public int Frames { get; }

    /// <summary>In seconds.</summary>
    public float Length => Frames / (float)Rate;

    /// <summary>For how many seconds music is softer, so that a fanfare in another key has the word.</summary>
    public float Leads { get; init; }

    /// <summary>What rings in an effect, and the second at which each note begins. These notes follow the tune that plays.</summary>
    internal IReadOnlyList<(float Pitch, float At)> Notes { get; init; } = [];

    /// <summary>Whether it is a noise without a note that could be wrong. Each time it is played a little differently.</summary>
    internal bool IsNoise { get; init; }

    /// <summary>What a tune sounds like so many seconds after its start. Null for all that isn't one.</summary>
    internal Func<double, Sounding>? Harmony { get; init; }

    internal Recording Take { get; }

    /// <summary>The samples from the start on: all of a short clip, the first page of a long one. Null until rendered.</summary>
    internal short[]? Samples => Take.Read(0, out _);

    /// <summary>The same sound under another name.</summary>
    public SoundClip Named(string name) => new(name, Frames, Take) { Leads = Leads, Notes = Notes, IsNoise = IsNoise, Harmony = Harmony };

    /// <summary>Whether both are the same sound, under whatever names.</summary>
    public bool SoundsLike(SoundClip other) => Take == other.Take;

    /// <summary>Has the samples made from a place on, in seconds, once, by the given workers.</summary>
    public void Prepare(WorkerPool workers, float from = 0) => Take.Prepare(workers, (int)(from * Rate));

    public override string ToString() => Name;
}

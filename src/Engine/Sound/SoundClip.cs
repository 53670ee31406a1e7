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
        : this(name, frames, new Recording(frames, render))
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

    /// <summary>Null until rendered.</summary>
    internal short[]? Samples => Take.Samples;

    internal Recording Take { get; }

    /// <summary>The same sound under another name.</summary>
    public SoundClip Named(string name) => new(name, Frames, Take);

    /// <summary>Whether both are the same sound, under whatever names.</summary>
    public bool SoundsLike(SoundClip other) => Take == other.Take;

    /// <summary>Has the samples made, once, by the given workers.</summary>
    public void Prepare(WorkerPool workers) => Take.Prepare(workers);

    public override string ToString() => Name;

    internal sealed class Recording(int frames, Func<float[]> render)
    {
        private volatile short[]? samples;
        private int asked;

        public short[]? Samples => samples;

        public void Prepare(WorkerPool workers)
        {
            if (Interlocked.Exchange(ref asked, 1) == 0)
                workers.Run(Render);
        }

        /// <summary>Frees the samples. They are made again when the sound is next played.</summary>
        public void Release()
        {
            samples = null;
            asked = 0;
        }

        private void Render()
        {
            var rendered = render();
            var made = new short[frames * 2];
            for (var i = 0; i < made.Length; i++)
                made[i] = (short)(Math.Clamp(rendered[i], -1, 1) * FullScale);

            samples = made;
        }
    }
}

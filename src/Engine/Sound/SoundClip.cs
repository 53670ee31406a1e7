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

    private readonly Func<float[]> render;
    private volatile short[]? samples;
    private int asked;

    /// <param name="render">Gives all frames, from -1 to 1, left and right in turn. May run on another thread.</param>
    public SoundClip(string name, int frames, Func<float[]> render)
    {
        Name = name;
        Frames = frames;
        this.render = render;
    }

    public string Name { get; }

    public int Frames { get; }

    /// <summary>In seconds.</summary>
    public float Length => Frames / (float)Rate;

    /// <summary>Null until rendered.</summary>
    internal short[]? Samples => samples;

    /// <summary>Has the samples made, once, by the given workers.</summary>
    public void Prepare(WorkerPool workers)
    {
        if (Interlocked.Exchange(ref asked, 1) == 0)
            workers.Run(Render);
    }

    public override string ToString() => Name;

    private void Render()
    {
        var rendered = render();
        var made = new short[Frames * 2];
        for (var i = 0; i < made.Length; i++)
            made[i] = (short)(Math.Clamp(rendered[i], -1, 1) * FullScale);
        samples = made;
    }
}

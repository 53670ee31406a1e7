namespace Engine;

/// <summary>
/// The rendered samples of a clip. Short clips are a single page. Of a long one only the pages around the place that is heard are kept,
/// so that a tune may go on for an hour.
/// </summary>
/// <param name="render">Gives all frames of a page, from -1 to 1, left and right in turn. Runs on a worker.</param>
internal sealed class Recording(int frames, int pageFrames, Func<int, float[]> render)
{
    /// <summary>As many as hold the longest tune that is the same in each round, so that it is rendered only once.</summary>
    private const int KeptPages = 8;

    /// <summary>How many pages are rendered before they are heard. Others may keep the workers busy for some seconds.</summary>
    private const int PagesAhead = 2;

    private readonly Lock gate = new();
    private readonly short[]?[] pages = new short[]?[Math.Max(1, (frames + pageFrames - 1) / Math.Max(1, pageFrames))];
    private readonly List<int> asked = [];
    private WorkerPool? workers;

    /// <summary>Has the samples around a place made by the given workers, if they aren't there.</summary>
    public void Prepare(WorkerPool by, int frame)
    {
        workers = by;
        Ask(PageOf(frame));
    }

    /// <summary>The page with a frame, and the frame at which it begins. Null until it is rendered.</summary>
    public short[]? Read(int frame, out int first)
    {
        int page = PageOf(frame);
        first = page * pageFrames;
        Ask(page);
        return Volatile.Read(ref pages[page]);
    }

    /// <summary>Frees the samples. They are made again when the sound is next played.</summary>
    public void Release()
    {
        lock (gate)
        {
            asked.Clear();
            Array.Clear(pages);
        }
    }

    private int PageOf(int frame) => Math.Clamp(frame / Math.Max(1, pageFrames), 0, pages.Length - 1);

    private void Ask(int page)
    {
        if (workers == null)
            return;

        lock (gate)
        {
            for (int ahead = 0; ahead <= PagesAhead; ahead++)
                AskFor((page + ahead) % pages.Length);
        }
    }

    private void AskFor(int page)
    {
        if (asked.Contains(page))
            return;

        asked.Add(page);
        if (asked.Count > KeptPages)
        {
            pages[asked[0]] = null;
            asked.RemoveAt(0);
        }

        workers!.Run(() => Render(page));
    }

    private void Render(int page)
    {
        float[] rendered = render(page);
        short[] made = new short[rendered.Length];
        for (int i = 0; i < made.Length; i++)
            made[i] = (short)(Math.Clamp(rendered[i], -1, 1) * SoundClip.FullScale);

        lock (gate)
        {
            if (asked.Contains(page))
                pages[page] = made;
        }
    }
}

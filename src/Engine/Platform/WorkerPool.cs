namespace Engine;

/// <summary>Runs work beside the main thread, some pieces at once; more of them wait their turn.</summary>
public sealed class WorkerPool
{
    private readonly Lock gate = new();
    private readonly Queue<Action> waiting = new();
    private readonly Action<Action> start;
    private int runs;

    /// <param name="start">How a run is started; tests may run it on the spot.</param>
    public WorkerPool(Action<Action>? start = null) =>
        this.start = start ?? (run => ThreadPool.QueueUserWorkItem(static run => run(), run, preferLocal: false));

    /// <summary>How many pieces of work run at once.</summary>
    public int MaxRuns { get; set; } = 8;

    /// <summary>Where workers hand their results back.</summary>
    public MainThreadQueue MainThread { get; } = new();

    public void Run(Action work)
    {
        lock (gate)
        {
            if (runs >= MaxRuns)
            {
                waiting.Enqueue(work);
                return;
            }

            runs++;
        }

        start(() => RunAction(work));
    }

    private void RunAction(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure)
        {
            Log.Error("Work beside the main thread failed", failure);
        }

        Action? next;
        lock (gate)
        {
            if (!waiting.TryDequeue(out next))
                runs--;
        }

        if (next != null)
            start(() => RunAction(next));
    }
}

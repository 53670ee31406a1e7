namespace MatchBoard;

/// <summary>Runs the timed routines of the rules. A routine yields the seconds that it waits; 0 is the next tick.</summary>
internal sealed class Schedule
{
    private const int TicksPerSecond = 60;

    private readonly PriorityQueue<IEnumerator<float>, long> waiting = new();
    private uint turn;

    /// <summary>Ticks since the beginning.</summary>
    public int Now { get; private set; }

    public bool IsIdle => waiting.Count == 0;

    /// <summary>Runs a routine at once, up to its first wait.</summary>
    public void Run(IEnumerator<float> routine)
    {
        if (!routine.MoveNext())
            return;

        long due = Now + Math.Max(1, (int)MathF.Ceiling((routine.Current * TicksPerSecond) - .01f));

        // Routines that are due in the same tick go on in the order in which they began to wait.
        waiting.Enqueue(routine, (due << 32) | turn++);
    }

    public void After(float seconds, Action action)
    {
        static IEnumerator<float> Steps(float seconds, Action action)
        {
            yield return seconds;
            action();
        }

        Run(Steps(seconds, action));
    }

    public void Tick()
    {
        Now++;
        while (waiting.TryPeek(out _, out long due) && due >> 32 <= Now)
            Run(waiting.Dequeue());
    }
}

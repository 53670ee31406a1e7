namespace Engine;

/// <summary>
/// Work that other threads, or later ticks, hand to the main thread. Each pump runs the immediate actions, then the delayed ones
/// that are due, both in the order they were queued. What an immediate action queues waits for the next pump.
/// </summary>
public sealed class MainThreadQueue
{
    private readonly Lock gate = new();
    private readonly List<Action> runningNow = [];
    private readonly List<Action> runningLate = [];
    private readonly List<DelayedQueueItem> delayed = [];
    private readonly List<Action> immediate = [];
    private double time;

    public void Post(Action action)
    {
        lock (gate)
            immediate.Add(action);
    }

    /// <summary>Runs the action once the game's clock has gone on by this many seconds.</summary>
    public void Post(Action action, double delay)
    {
        lock (gate)
            delayed.Add(new DelayedQueueItem(time + delay, action));
    }

    /// <summary>Called once in every tick, on the main thread, with the game's time in seconds.</summary>
    public void Pump(double now)
    {
        lock (gate)
        {
            time = now;
            runningNow.AddRange(immediate);
            immediate.Clear();
        }

        RunAll(runningNow);

        lock (gate)
        {
            for (int i = 0; i < delayed.Count; i++)
            {
                if (delayed[i].time > now)
                    continue;

                runningLate.Add(delayed[i].action);
                delayed.RemoveAt(i--);
            }
        }

        RunAll(runningLate);
    }

    private static void RunAll(List<Action> actions)
    {
        foreach (var action in actions)
        {
            try
            {
                action();
            }
            catch (Exception failure)
            {
                Log.Error("An action queued to the main thread failed", failure);
            }
        }

        actions.Clear();
    }

    /// <param name="time">The game's time from which on the action is due.</param>
    private readonly record struct DelayedQueueItem(double time, Action action);
}

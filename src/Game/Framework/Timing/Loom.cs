using Engine;

namespace QVFW;

/// <summary>Work beside the main thread, and the way back to it.</summary>
public static class Loom
{
    private static WorkerPool Workers => World.Current.Platform.Workers;

    public static void RunAsync(Action a) => Workers.Run(a);

    /// <summary>Runs the action in the next frame.</summary>
    public static void QueueOnMainThread(Action action) => Workers.MainThread.Post(action);

    /// <summary>Runs the action after some seconds of game time.</summary>
    public static void QueueOnMainThread(Action action, float time)
    {
        if (time == 0)
        {
            QueueOnMainThread(action);
        }
        else
        {
            Workers.MainThread.Post(action, time);
        }
    }
}

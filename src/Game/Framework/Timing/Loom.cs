using System.Numerics;
using Engine;

namespace QVFW;

/// <summary>Work beside the main thread, and the way back to it.</summary>
public sealed class Loom : Component
{
    private static readonly PerWorld<Loom?> known = new(() => null);

    /// <summary>The most pieces of work that run at once; others wait for their turn.</summary>
    public static int maxThreads
    {
        get => Workers.MaxRuns;
        set => Workers.MaxRuns = value;
    }

    /// <summary>The scene's component, which outlives the scene.</summary>
    public static Loom Current
    {
        get
        {
            Initialize();
            return known.Value!;
        }
    }

    private static WorkerPool Workers => Engine.World.Current.Platform.Workers;

    public static void Initialize()
    {
        if (known.Value.Alive() == null)
        {
            var carrier = new SceneObject(nameof(Loom));
            carrier.KeepAcrossScenes();
            carrier.Add<Loom>();
        }
    }

    public static void RunAsync(Action a) => Workers.Run(a);

    /// <summary>Runs the action in the next frame.</summary>
    public static void QueueOnMainThread(Action action) => Workers.MainThread.Post(action);

    /// <summary>Runs the action after some seconds of game time.</summary>
    public static void QueueOnMainThread(Action action, float time)
    {
        if (time == 0)
            QueueOnMainThread(action);
        else
            Workers.MainThread.Post(action, time);
    }

    /// <summary>An example of the way to a worker and back: after a second it makes an empty object in the scene.</summary>
    public void test() => RunAsync(() => QueueOnMainThread(() => new SceneObject("GameObject") { Position = Vector3.Zero }, 1));

    protected override void Created() => known.Value = this;
}

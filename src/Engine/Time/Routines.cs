using System.Collections;

namespace Engine;

/// <summary>What a routine can wait for, besides null for the next tick, a routine, an iterator, a tween or a scene load.</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new FrameEnd();

    public static Wait Seconds(float seconds) => new Time(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    internal virtual void Begin(World world) { }

    internal abstract bool IsOver(World world);

    private sealed class FrameEnd : Wait
    {
        internal override bool IsOver(World world) => true;
    }

    private sealed class Time(float seconds) : Wait
    {
        private double end;

        internal override void Begin(World world) => end = world.Time.Now + seconds - 1e-6;

        internal override bool IsOver(World world) => world.Time.Now >= end;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(World world) => condition();
    }
}

/// <summary>Steps that run over several ticks.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private object? waitingFor;

    internal Routine(IEnumerator first, Component? owner)
    {
        steps.Push(first);
        Owner = owner;
    }

    internal Component? Owner { get; }

    public bool IsDone { get; private set; }

    internal bool WaitsForFrameEnd => waitingFor == Wait.EndOfFrame;

    /// <summary>Ends the routine; called from inside, it runs on to its next wait.</summary>
    public void Stop() => IsDone = true;

    internal void Step(World world)
    {
        if (IsDone || !IsWaitOver(world)) return;
        waitingFor = null;
        while (!IsDone && steps.TryPeek(out var at))
        {
            if (!at.MoveNext())
            {
                steps.Pop();
                continue;
            }
            if (at.Current is IEnumerator inner)
            {
                steps.Push(inner);
                continue;
            }
            waitingFor = at.Current;
            (waitingFor as Wait)?.Begin(world);
            return;
        }
        IsDone = true;
    }

    private bool IsWaitOver(World world) => waitingFor switch
    {
        null => true,
        Wait wait => wait.IsOver(world),
        Routine other => other.IsDone,
        SceneLoad load => load.IsDone,
        Tween tween => !tween.IsRunning,
        _ => true,
    };
}

public sealed class Routines
{
    private readonly World world;
    private readonly List<Routine> running = [];

    internal Routines(World world) => this.world = world;

    /// <summary>Runs steps at once up to their first wait. Without an owner they live as long as the world.</summary>
    public Routine Run(IEnumerator steps, Component? owner = null)
    {
        var routine = new Routine(steps, owner);
        Step(routine);
        if (!routine.IsDone) running.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner) routine.Stop();
    }

    internal void Step()
    {
        // Routines started during the walk have just run their first steps.
        for (int i = 0, count = running.Count; i < count; i++)
            if (!running[i].WaitsForFrameEnd) Step(running[i]);
        running.RemoveAll(static r => r.IsDone);
    }

    internal void EndFrame()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].WaitsForFrameEnd) Step(running[i]);
    }

    private void Step(Routine routine)
    {
        try
        {
            routine.Step(world);
        }
        catch (Exception e) when (world.CatchFailure(e))
        {
            routine.Stop();
            world.Report($"Routine of {routine.Owner?.GetType().Name ?? "the world"}", e);
        }
    }
}

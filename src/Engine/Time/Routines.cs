using System.Collections;

namespace Engine;

/// <summary>Runs methods that take longer than a tick, and wait between their steps.</summary>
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
        if (!routine.IsDone)
            running.Add(routine);

        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();
    }

    internal void Step()
    {
        // Routines started during the walk have just run their first steps.
        for (int i = 0, count = running.Count; i < count; i++)
            if (!running[i].WaitsForFrameEnd)
                Step(running[i]);

        running.RemoveAll(static r => r.IsDone);
    }

    internal void EndFrame()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].WaitsForFrameEnd)
                Step(running[i]);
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

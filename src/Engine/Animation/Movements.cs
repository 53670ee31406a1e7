namespace Engine;

/// <summary>Something that moves by itself in each tick, after all scripts, routines and tweens.</summary>
internal interface IMovement
{
    void Move(float seconds);
}

/// <summary>The running timelines, skeletons and animators. They may start and end while the list is being gone through.</summary>
internal sealed class Movements(World world)
{
    private readonly List<IMovement?> all = [];

    public void Add(IMovement movement) => all.Add(movement);

    public void Remove(IMovement movement)
    {
        int at = all.IndexOf(movement);
        if (at >= 0)
            all[at] = null;
    }

    public void Step()
    {
        for (int i = 0, count = all.Count; i < count; i++)
        {
            if (all[i] is not { } movement)
                continue;

            try
            {
                movement.Move(world.Time.Delta);
            }
            catch (Exception e) when (world.CatchFailure(e))
            {
                world.Report($"{movement.GetType().Name} of \"{((Component)movement).Object.FullPath}\"", e);
            }
        }

        all.RemoveAll(static m => m == null);
    }
}

public sealed partial class World
{
    internal Movements Movements => field ??= new Movements(this);
}

namespace Engine;

/// <summary>What is to be destroyed at the end of a tick.</summary>
internal sealed class Graveyard(World world)
{
    private readonly List<(IMortal What, double When)> waiting = [];

    public void Add(IMortal what, double when = 0) => waiting.Add((what, when));

    public void Bury()
    {
        // Teardown steps may send more here; those go in the same tick, as they are already out of use.
        for (int i = 0; i < waiting.Count; i++)
        {
            var (what, when) = waiting[i];
            if (when > world.Time.Now)
                continue;

            waiting.RemoveAt(i--);

            if (what is SceneObject o)
                o.DestroyNow();
            else if (what is Component c)
                c.DestroyNow();
        }
    }
}

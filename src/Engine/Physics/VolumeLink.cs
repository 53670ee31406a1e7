/*
 * Copies layer and placement from scene objects to their volumes, and passes the volumes' overlap
 * events on to the objects' components. The constructor hooks BringToVolumes into
 * VolumeWorld.BeforeUse, so it runs ahead of each ray and overlap check. Handlers are searched for
 * only after the tree's version has changed or a collider was added.
 */
namespace Engine;

/// <summary>Keeps the 3D colliders' volumes where their objects are.</summary>
internal sealed class VolumeLink
{
    private readonly World game;
    private readonly List<Collider> colliders = [];
    private int treeVersion = -1;

    public VolumeLink(World game, VolumeWorld volumes)
    {
        this.game = game;
        volumes.BeforeUse = BringToVolumes;
    }

    public void Add(Collider collider)
    {
        colliders.Add(collider);
        treeVersion = -1;
    }

    public void Remove(Collider collider) => colliders.Remove(collider);

    private void BringToVolumes()
    {
        if (treeVersion != game.TreeVersion)
        {
            treeVersion = game.TreeVersion;
            FindListeners();
        }

        foreach (var collider in colliders)
        {
            var volume = collider.Volume!;
            var at = collider.Object;
            volume.Layer = at.Layer;
            // Moves is compared first, so the matrix is read and set only for objects that have
            // moved.
            if (collider.SeenMoves != at.Moves)
            {
                collider.SeenMoves = at.Moves;
                volume.Placement = at.Matrix;
            }
        }
    }

    private void FindListeners()
    {
        foreach (var collider in colliders)
        {
            // Listens prevents a second subscription, which would report each overlap twice.
            // Without a handler the volume stays unwatched by this class, and VolumeWorld skips
            // pairs that nobody watches.
            if (!collider.Listens && collider.Object.Get<IOverlapHandler>() != null)
                Listen(collider);
        }
    }

    // Apart from the loop, which would allocate the handlers' closure for every collider at each change of the tree.
    private void Listen(Collider collider)
    {
        collider.Listens = true;
        collider.Volume!.Entered += other => Tell(collider, other, true);
        collider.Volume!.Left += other => Tell(collider, other, false);
    }

    private void Tell(Collider receiver, Volume other, bool entered)
    {
        var components = receiver.Object.Components;
        // Goes by index, since a handler may change the components while the loop runs, which
        // would break an enumerator.
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not IOverlapHandler handler || !components[i].IsRunning)
                continue;

            // If CatchFailure accepts the exception, it is reported and the next handler still
            // runs; otherwise it leaves through the volume's event.
            try
            {
                if (entered)
                {
                    handler.OverlapEntered(other.Collider!);
                }
                else
                {
                    handler.OverlapLeft(other.Collider!);
                }
            }
            catch (Exception e) when (game.CatchFailure(e))
            {
                game.Report($"{handler.GetType().Name} of \"{receiver.Object.FullPath}\"", e);
            }
        }
    }
}

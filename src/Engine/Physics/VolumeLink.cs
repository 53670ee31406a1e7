namespace Engine;

/// <summary>Keeps the 3D colliders' volumes where their objects are.</summary>
internal sealed class VolumeLink
{
    private readonly World _game;
    private readonly List<Collider> _colliders = [];
    private int _treeVersion = -1;

    public VolumeLink(World game, VolumeWorld volumes)
    {
        _game = game;
        volumes.BeforeUse = BringToVolumes;
    }

    public void Add(Collider collider)
    {
        _colliders.Add(collider);
        _treeVersion = -1;
    }

    public void Remove(Collider collider) => _colliders.Remove(collider);

    private void BringToVolumes()
    {
        if (_treeVersion != _game.TreeVersion)
        {
            _treeVersion = _game.TreeVersion;
            FindListeners();
        }
        foreach (var collider in _colliders)
        {
            var (volume, at) = (collider.Volume!, collider.Object);
            volume.Layer = at.Layer;
            if (collider.SeenMoves != at.Moves)
            {
                collider.SeenMoves = at.Moves;
                volume.Placement = at.Matrix;
            }
        }
    }

    private void FindListeners()
    {
        foreach (var collider in _colliders)
        {
            if (!collider.Listens && collider.Object.Get<IOverlapHandler>() != null)
            {
                collider.Listens = true;
                collider.Volume!.Entered += other => Tell(collider, other, true);
                collider.Volume!.Left += other => Tell(collider, other, false);
            }
        }
    }

    private void Tell(Collider receiver, Volume other, bool entered)
    {
        var components = receiver.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not IOverlapHandler handler || !components[i].IsRunning)
            {
                continue;
            }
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
            catch (Exception e) when (_game.CatchFailure(e))
            {
                _game.Report($"{handler.GetType().Name} of \"{receiver.Object.FullPath}\"", e);
            }
        }
    }
}

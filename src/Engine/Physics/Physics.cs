using System.Numerics;
using System.Text.Json;

namespace Engine;

public sealed partial class World
{
    /// <summary>The 2D physics and the 3D volumes of the scenes.</summary>
    public Physics Physics => field ??= new Physics(this);
}

/// <summary>All physics of a running game: the shared 2D world, those of the games that have their own, and the 3D volumes.</summary>
public sealed class Physics
{
    private static readonly Comparison<PhysicsShape> FrontFirst = PhysicsWorld.CompareFront;

    private readonly World _game;
    private readonly List<PhysicsLink> _links = [];
    private readonly VolumeLink _volumes;
    private readonly List<PhysicsShape> _found = [];
    private readonly Dictionary<string, PhysicsMaterial> _materials = [];

    internal Physics(World game)
    {
        _game = game;
        _volumes = new VolumeLink(game, Volumes);
        AddLink(Shared);
        game.PhysicsStep += Step;
    }

    /// <summary>For bodies and colliders that have no <see cref="PhysicsRoot"/> above them.</summary>
    public PhysicsWorld Shared { get; } = new();

    public VolumeWorld Volumes { get; } = new();

    /// <summary>The 2D world to which an object belongs.</summary>
    public PhysicsWorld WorldOf(SceneObject at) => at.GetAbove<PhysicsRoot>()?.Physics ?? Shared;

    /// <summary>The front collider at a point, whichever 2D world it lives in.</summary>
    public Collider2D? FirstAt(Vector2 point, uint layers = PhysicsWorld.AllLayers)
    {
        PhysicsShape? first = null;
        foreach (var link in _links)
        {
            var found = link.Physics.FirstAt(point, layers);
            first = first == null || (found != null && FrontFirst(found, first) < 0) ? found : first;
        }
        return first?.Collider;
    }

    /// <summary>All colliders at a point, the front one first. The caller's list is emptied first.</summary>
    public int AllAt(Vector2 point, List<Collider2D> colliders, uint layers = PhysicsWorld.AllLayers)
    {
        colliders.Clear();
        foreach (var link in _links)
        {
            link.Physics.AllAt(point, _found, layers);
            foreach (var shape in _found)
            {
                var at = colliders.Count;
                while (at > 0 && FrontFirst(shape, colliders[at - 1].Shape!) < 0)
                {
                    at--;
                }
                colliders.Insert(at, shape.Collider!);
            }
        }
        return colliders.Count;
    }

    /// <summary>A material of the content folder. All who name it share it, so that a game can make every block slippery at once.</summary>
    public PhysicsMaterial Material(string path)
    {
        var key = ContentIndex.Normalize(path);
        if (!_materials.TryGetValue(key, out var material))
        {
            _materials[key] = material = ReadMaterial(path);
        }
        return material;
    }

    internal PhysicsLink LinkOf(SceneObject at)
    {
        var physics = WorldOf(at);
        foreach (var link in _links)
        {
            if (link.Physics == physics)
            {
                return link;
            }
        }
        return AddLink(physics);
    }

    internal void Drop(PhysicsWorld physics) => _links.RemoveAll(l => l.Physics == physics);

    internal VolumeLink VolumeLink => _volumes;

    private PhysicsMaterial ReadMaterial(string path)
    {
        try
        {
            if (_game.Content.ReadText(path) is { } text)
            {
                return JsonSerializer.Deserialize<PhysicsMaterial>(text, JsonSerializerOptions.Web)!;
            }
            _game.Content.Tell(new ContentProblem(path, 0, "There is no such physics material"));
        }
        catch (JsonException e)
        {
            _game.Content.Tell(new ContentProblem(path + ".json", (int)(e.LineNumber ?? 0) + 1, e.Message));
        }
        return new PhysicsMaterial();
    }

    private PhysicsLink AddLink(PhysicsWorld physics)
    {
        var link = new PhysicsLink(_game, physics);
        _links.Add(link);
        return link;
    }

    private void Step()
    {
        for (var i = 0; i < _links.Count; i++)
        {
            if (_links[i].Physics.Automatic)
            {
                _links[i].Physics.Step(_game.Time.Delta);
            }
        }
        Volumes.TellOverlaps();
    }
}

using System.Numerics;

namespace Engine;

public sealed partial class World
{
    /// <summary>The 2D physics and the 3D volumes of the scenes.</summary>
    public Physics Physics => field ??= new Physics(this);
}

/// <summary>All physics of a running game: the shared 2D world, those of the games that have their own, and the 3D volumes.</summary>
public sealed class Physics
{
    private static readonly Comparison<PhysicsShape> frontFirst = PhysicsWorld.CompareFront;

    private readonly World game;
    private readonly List<PhysicsLink> links = [];
    private readonly VolumeLink volumes;
    private readonly List<PhysicsShape> shapes = [];
    private readonly Dictionary<string, PhysicsMaterial> materials = [];

    internal Physics(World game)
    {
        this.game = game;
        volumes = new VolumeLink(game, Volumes);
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
        foreach (var link in links)
        {
            var found = link.Physics.FirstAt(point, layers);
            first = first == null || (found != null && frontFirst(found, first) < 0) ? found : first;
        }

        return first?.Collider;
    }

    /// <summary>All colliders at a point, the front one first. The caller's list is emptied first.</summary>
    public int AllAt(Vector2 point, List<Collider2D> colliders, uint layers = PhysicsWorld.AllLayers)
    {
        colliders.Clear();
        foreach (var link in links)
        {
            link.Physics.AllAt(point, shapes, layers);
            foreach (var shape in shapes)
            {
                int at = colliders.Count;
                while (at > 0 && frontFirst(shape, colliders[at - 1].Shape!) < 0)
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
        string key = ContentIndex.Normalize(path);
        if (!materials.TryGetValue(key, out var material))
            materials[key] = material = ReadMaterial(path);

        return material;
    }

    internal PhysicsLink LinkOf(SceneObject at)
    {
        var physics = WorldOf(at);
        foreach (var link in links)
        {
            if (link.Physics == physics)
                return link;
        }

        return AddLink(physics);
    }

    internal void Drop(PhysicsWorld physics) => links.RemoveAll(l => l.Physics == physics);

    internal VolumeLink VolumeLink => volumes;

    private PhysicsMaterial ReadMaterial(string path)
    {
        var material = new PhysicsMaterial();
        try
        {
            if (game.Content.ReadText(path) is { } text)
            {
                var written = ObjectJson.ReadTree(text);
                material.Friction = Number("friction", material.Friction);
                material.Bounce = Number("bounce", material.Bounce);

                float Number(string name, float missing) => (float)(written[name]?.AsDouble(missing) ?? missing);
            }
            else
            {
                game.Content.Tell(new ContentProblem(path, 0, "There is no such physics material"));
            }
        }
        catch (JsonTextException e)
        {
            game.Content.Tell(new ContentProblem(path + ".json", e.Line, e.Message));
        }

        return material;
    }

    private PhysicsLink AddLink(PhysicsWorld physics)
    {
        var link = new PhysicsLink(game, physics);
        links.Add(link);
        return link;
    }

    private void Step()
    {
        for (int i = 0; i < links.Count; i++)
        {
            if (links[i].Physics.Automatic)
                links[i].Physics.Step(game.Time.Delta);
        }

        Volumes.TellOverlaps();
    }
}

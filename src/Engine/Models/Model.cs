using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A named place of a model that can move and carry things.</summary>
/// <param name="Parent">Number of the joint it hangs on; -1 for the root.</param>
/// <param name="Position">Place at rest, relative to the parent.</param>
public sealed record ModelJoint(string Name, int Parent, Vector3 Position, Quaternion Rotation)
{
    /// <summary>Whose place it takes, as closed eyes take that of open ones; null for most joints.</summary>
    public Stand? Instead { get; init; }
}

/// <summary>Tells when one joint is shown in place of another: while that one is lower than this share of its full height.</summary>
public sealed record Stand(int Joint, float Below);

/// <summary>The triangles of a model that share one material.</summary>
public sealed record ModelSurface(Mesh Mesh, Material Material);

/// <summary>A thing of the 3D world: joints, and surfaces that follow them. Parents come before their children.</summary>
public sealed class Model
{
    private readonly Dictionary<string, int> numbers = [];
    private readonly ConditionalWeakTable<Clip, int[]> clipJoints = [];
    private readonly Matrix4x4[] towardsJoint;

    internal Model(string path, ModelJoint[] joints, ModelSurface[] surfaces, int[] movers, Matrix4x4[] rest)
    {
        Path = path;
        Joints = joints;
        Surfaces = surfaces;
        Movers = movers;
        towardsJoint = [.. movers.Select(joint => Matrix4x4.Invert(rest[joint], out var inverse) ? inverse : Matrix4x4.Identity)];
        Bounds = surfaces.Aggregate(Bounds.None, (all, surface) => all.With(surface.Mesh.Bounds));
        for (int i = 0; i < joints.Length; i++)
            numbers.TryAdd(joints[i].Name, i);

        StandIns = [.. Enumerable.Range(0, joints.Length).Where(i => joints[i].Instead != null)];
    }

    public string Path { get; }

    public ModelJoint[] Joints { get; }

    public ModelSurface[] Surfaces { get; }

    /// <summary>The joints that are shown in place of others.</summary>
    public int[] StandIns { get; }

    /// <summary>The joints that move corners, in the order that the corners number them.</summary>
    public int[] Movers { get; }

    /// <summary>The box around the model at rest.</summary>
    public Bounds Bounds { get; }

    /// <summary>The number of a joint, or -1.</summary>
    public int Find(string joint) => numbers.GetValueOrDefault(joint, -1);

    /// <summary>The joint of each track of a clip, or -1 where this model has none of that name.</summary>
    internal int[] JointsOf(Clip clip)
    {
        if (!clipJoints.TryGetValue(clip, out int[]? joints))
            clipJoints.Add(clip, joints = [.. clip.Tracks.Select(track => Find(track.Joint))]);

        return joints;
    }

    /// <summary>What brings the corners of the given mover from their place at rest to where its joint is now.</summary>
    public Matrix4x4 Move(int mover, in Matrix4x4 joint) => towardsJoint[mover] * joint;
}

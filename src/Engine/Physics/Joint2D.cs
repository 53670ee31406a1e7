using System.Numerics;

namespace Engine;

/// <summary>Ties the body of its object to another one as long as both are shown.</summary>
public abstract class Joint2D : Component
{
    private PhysicsLink? link;

    public Body2D? Other { get; set; }

    /// <summary>Where it holds the own body, from the body's middle.</summary>
    public Vector2 Anchor { get; set; }

    public Vector2 OtherAnchor { get; set; }

    /// <summary>Whether the two bodies touch each other all the same.</summary>
    public bool BodiesTouch { get; set; }

    /// <summary>The joint in the physics; null while one of the bodies is hidden.</summary>
    public PhysicsJoint? Joint { get; private set; }

    protected override void Enabled()
    {
        link = World.Physics.LinkOf(Object);
        link.Add(this);
    }

    protected override void Disabled()
    {
        link!.Remove(this);
        Joint?.Destroy();
        Joint = null;
    }

    internal void MakeIfMissing()
    {
        if (Joint is not { IsDestroyed: false } && Object.Get<Body2D>()?.Body is { } own && Other.Alive()?.Body is { } other)
        {
            Joint = Make(own, other);
        }
    }

    protected abstract PhysicsJoint Make(PhysicsBody own, PhysicsBody other);
}

/// <summary>Keeps two bodies at one distance, like a thread or a spring.</summary>
public sealed class DistanceJoint2D : Joint2D
{
    /// <summary>0 keeps the distance that the bodies have at first.</summary>
    public float Length { get; set; }

    /// <inheritdoc cref="DistanceJoint.Frequency"/>
    public float Frequency { get; set; }

    /// <inheritdoc cref="DistanceJoint.DampingRatio"/>
    public float DampingRatio { get; set; }

    protected override PhysicsJoint Make(PhysicsBody own, PhysicsBody other)
    {
        var joint = new DistanceJoint(own, other, Anchor, OtherAnchor, BodiesTouch) { Frequency = Frequency, DampingRatio = DampingRatio };
        joint.Length = Length > 0 ? Length : joint.Length;
        return joint;
    }
}

/// <summary>Pins two bodies together at one point, like the links of a chain.</summary>
public sealed class HingeJoint2D : Joint2D
{
    /// <summary>The lowest and highest angle between the two; equal ones mean no limit.</summary>
    public Vector2 Limits { get; set; }

    protected override PhysicsJoint Make(PhysicsBody own, PhysicsBody other)
    {
        var joint = new HingeJoint(own, other, Anchor, OtherAnchor, BodiesTouch);
        if (Limits.X != Limits.Y)
            joint.Limit(Limits.X, Limits.Y);

        return joint;
    }
}

using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Ties bodies together until it is destroyed or one of them is.</summary>
public abstract class PhysicsJoint
{
    private readonly Joint solver;
    private bool isDestroyed;

    private protected PhysicsJoint(PhysicsBody body, PhysicsBody? other, Joint solver, bool touch)
    {
        Body = body;
        Other = other;
        this.solver = solver;
        solver.CollideConnected = touch;
        body.World.Add(solver);
        body.IsAwake = true;
    }

    public PhysicsBody Body { get; }

    public PhysicsBody? Other { get; }

    public bool IsDestroyed => isDestroyed || Body.IsDestroyed || Other is { IsDestroyed: true };

    public void Destroy()
    {
        if (!IsDestroyed)
        {
            isDestroyed = true;
            Body.World.Remove(solver);
        }
    }
}

/// <summary>Keeps two points of two bodies at one distance, stiff or like a spring. Anchors are on the bodies.</summary>
public sealed class DistanceJoint : PhysicsJoint
{
    private readonly nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint solver;

    public DistanceJoint(PhysicsBody body, PhysicsBody other, Vector2 anchor = default, Vector2 otherAnchor = default, bool touch = false)
        : this(body, other, new(body.Solver, other.Solver, anchor.ToSolver(), otherAnchor.ToSolver()), touch)
    {
    }

    private DistanceJoint(PhysicsBody body, PhysicsBody other, nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint solver, bool touch)
        : base(body, other, solver, touch) => this.solver = solver;

    /// <summary>At first the distance that the two points have.</summary>
    public float Length
    {
        get => solver.Length;
        set => solver.Length = value;
    }

    /// <summary>Swings a second; 0 is stiff.</summary>
    public float Frequency
    {
        get => solver.Frequency;
        set => solver.Frequency = value;
    }

    /// <summary>0 swings for ever, 1 not at all.</summary>
    public float DampingRatio
    {
        get => solver.DampingRatio;
        set => solver.DampingRatio = value;
    }
}

/// <summary>Pins a point of one body to a point of another, like links of a chain. Anchors are on the bodies.</summary>
public sealed class HingeJoint : PhysicsJoint
{
    private readonly RevoluteJoint solver;

    public HingeJoint(PhysicsBody body, PhysicsBody other, Vector2 anchor, Vector2 otherAnchor, bool touch = false)
        : this(body, other, new(body.Solver, other.Solver, anchor.ToSolver(), otherAnchor.ToSolver()), touch)
    {
    }

    private HingeJoint(PhysicsBody body, PhysicsBody other, RevoluteJoint solver, bool touch)
        : base(body, other, solver, touch) => this.solver = solver;

    /// <summary>How far the other may turn against this body, in degrees.</summary>
    public void Limit(float lowest, float highest)
    {
        solver.SetLimits(float.DegreesToRadians(lowest), float.DegreesToRadians(highest));
        solver.LimitEnabled = true;
    }
}

/// <summary>Pulls a body, at the point where it was grabbed, towards a target.</summary>
public sealed class MouseJoint : PhysicsJoint
{
    private readonly FixedMouseJoint solver;

    public MouseJoint(PhysicsBody body, Vector2 grabbedAt)
        : this(body, new FixedMouseJoint(body.Solver, grabbedAt.ToSolver()))
    {
    }

    private MouseJoint(PhysicsBody body, FixedMouseJoint solver)
        : base(body, null, solver, true) => this.solver = solver;

    public Vector2 Target
    {
        get => solver.WorldAnchorB.ToNumerics();
        set => solver.WorldAnchorB = value.ToSolver();
    }

    public float MaxForce
    {
        get => solver.MaxForce;
        set => solver.MaxForce = value;
    }
}

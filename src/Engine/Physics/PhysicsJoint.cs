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

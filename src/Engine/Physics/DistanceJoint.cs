using System.Numerics;

namespace Engine;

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

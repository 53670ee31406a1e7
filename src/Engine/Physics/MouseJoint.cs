/*
 * Wraps the solver's mouse joint, which the public constructor makes and the private one passes to
 * the base, where it joins the body's world; the properties read and write it directly.
 */
using System.Numerics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Pulls a body, at the point where it was grabbed, towards a target.</summary>
public sealed class MouseJoint : PhysicsJoint
{
    private readonly FixedMouseJoint solver;

    public MouseJoint(PhysicsBody body, Vector2 grabbedAt)
        : this(body, new FixedMouseJoint(body.Solver, grabbedAt.ToSolver()))
    {
    }

    /// <summary>
    /// Without a second body, the joint lasts until Destroy or the end of this body.
    /// </summary>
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

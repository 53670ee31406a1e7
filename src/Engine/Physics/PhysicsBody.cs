using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

public enum BodyKind
{
    /// <summary>Moved by forces and contacts.</summary>
    Dynamic,

    /// <summary>Moved by its velocity or by hand; nothing pushes it.</summary>
    Kinematic,

    /// <summary>Stands still.</summary>
    Static,
}

/// <summary>
/// A thing that the physics moves, made of shapes. Angles are in degrees. Everything may be changed at any time;
/// changes of kind, place and presence made inside a step take effect at its end.
/// </summary>
public sealed class PhysicsBody
{
    private readonly List<PhysicsShape> shapes = [];
    private (Vector2 Position, float Angle)? newPlace;
    private bool hasNewMass;

    internal PhysicsBody(PhysicsWorld world, Body solver, BodyKind kind)
    {
        World = world;
        Solver = solver;
        Kind = kind;
    }

    /// <summary>Raised after the step, with the velocities that the step left.</summary>
    public event ContactHandler? Entered;

    public event ContactHandler? Stayed;

    public event ContactHandler? Left;

    /// <summary>Asked inside the step when a touch begins; any false refuses it for this step.</summary>
    public event ContactFilter? Touching;

    public PhysicsWorld World { get; }

    /// <summary>The component that stands for this body in the scene.</summary>
    public Body2D? Component { get; internal set; }

    public IReadOnlyList<PhysicsShape> Shapes => shapes;

    public bool IsDestroyed { get; private set; }

    public BodyKind Kind
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Change();
            }
        }
    }

    /// <summary>When this is off, the body neither moves nor touches anything, and no query finds it.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Change();
            }
        }
    } = true;

    public Vector2 Position
    {
        get => newPlace?.Position ?? Solver.Position.ToNumerics();
        set => Place(value, Angle);
    }

    public float Angle
    {
        get => newPlace?.Angle ?? float.RadiansToDegrees(Solver.Rotation);
        set => Place(Position, value);
    }

    public Vector2 Velocity
    {
        get => Solver.LinearVelocity.ToNumerics();
        set => Solver.LinearVelocity = value.ToSolver();
    }

    /// <summary>Degrees a second.</summary>
    public float Spin
    {
        get => float.RadiansToDegrees(Solver.AngularVelocity);
        set => Solver.AngularVelocity = float.DegreesToRadians(value);
    }

    public float Mass
    {
        get;
        set
        {
            field = value;
            ApplyMass();
        }
    } = 1;

    public float GravityScale { get; set; } = 1;

    /// <summary>The part of its speed that it loses in a second.</summary>
    public float Damping
    {
        get => Solver.LinearDamping;
        set => Solver.LinearDamping = value;
    }

    public float SpinDamping
    {
        get => Solver.AngularDamping;
        set => Solver.AngularDamping = value;
    }

    public bool FixedRotation
    {
        get => Solver.FixedRotation;
        set
        {
            Solver.FixedRotation = value;
            ApplyMass();
        }
    }

    /// <summary>Stops at solid walls even when one step would carry it through.</summary>
    public bool StopsAtWalls
    {
        get => !Solver.IgnoreCCD;
        set => Solver.IgnoreCCD = !value;
    }

    public bool IsAwake
    {
        get => Solver.Awake;
        set => Solver.Awake = value;
    }

    internal Body Solver { get; }

    internal bool IsInWorld => Enabled && !IsDestroyed;

    internal bool WantsStay => Stayed != null;

    public PhysicsShape AddCircle(float radius, Vector2 centre = default) => Add([centre], radius);

    public void Place(Vector2 position, float angle)
    {
        newPlace = (position, angle);
        Change();
    }

    public void AddForce(Vector2 force) => Solver.ApplyForce(force.ToSolver());

    public void Destroy()
    {
        if (!IsDestroyed)
        {
            IsDestroyed = true;
            Change();
        }
    }

    internal void Remove(PhysicsShape shape)
    {
        shape.Enabled = false;
        if (!World.IsStepping)
            shapes.Remove(shape);
    }

    /// <summary>Brings the solver's body in line with what was asked of this one.</summary>
    internal void Apply()
    {
        if (IsDestroyed)
        {
            World.Forget(this);
            return;
        }

        var kind = ToSolver(Kind);
        if (Solver.BodyType != kind || hasNewMass)
        {
            Solver.BodyType = kind;
            ApplyMass();
        }

        if (newPlace is { } place)
        {
            Solver.SetTransform(place.Position.ToSolver(), float.DegreesToRadians(place.Angle));
            newPlace = null;
            IsAwake = true;
        }

        if (Solver.Enabled != Enabled)
            Solver.Enabled = Enabled;

        for (int i = shapes.Count - 1; i >= 0; i--)
        {
            shapes[i].RebuildIfStale();
            if (shapes[i].IsDestroyed)
                shapes.RemoveAt(i);
        }
    }

    /// <summary>Gives the body its wanted mass. The solver would weigh its shapes by their area.</summary>
    internal void ApplyMass()
    {
        hasNewMass = World.IsStepping;
        if (hasNewMass)
            World.ChangeAfterStep(this);
        if (Kind != BodyKind.Dynamic || hasNewMass || IsDestroyed)
            return;

        Solver.ResetMassData();
        float share = Mass / Solver.Mass;
        float inertia = Solver.Inertia;
        Solver.Mass = Mass;
        if (inertia > 0)
            Solver.Inertia = inertia * share;
    }

    internal bool Accepts(in Contact contact)
    {
        bool accepted = true;
        foreach (var filter in Delegate.EnumerateInvocationList(Touching))
        {
            accepted &= filter(contact);
        }

        return accepted;
    }

    internal void Tell(ContactPhase phase, in Contact contact)
    {
        var handler = phase switch { ContactPhase.Enter => Entered, ContactPhase.Stay => Stayed, _ => Left };
        handler?.Invoke(contact);
    }

    internal static BodyType ToSolver(BodyKind kind) => kind switch
    {
        BodyKind.Dynamic => BodyType.Dynamic,
        BodyKind.Kinematic => BodyType.Kinematic,
        _ => BodyType.Static,
    };

    private PhysicsShape Add(Vector2[] outline, float radius)
    {
        var shape = new PhysicsShape(this, World.NextShapeId(), outline, radius);
        shapes.Add(shape);
        return shape;
    }

    private void Change()
    {
        if (World.IsStepping)
        {
            World.ChangeAfterStep(this);
        }
        else
        {
            Apply();
        }
    }
}

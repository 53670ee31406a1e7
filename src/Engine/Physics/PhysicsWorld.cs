using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
using SolverJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;
using SolverWorld = nkast.Aether.Physics2D.Dynamics.World;

namespace Engine;

/// <summary>
/// A 2D world with its own settings, so that a mini-game can stop or change its physics while the rest goes on.
/// </summary>
public sealed partial class PhysicsWorld
{
    private const float SolverAngularTolerance = 2;

    private readonly SolverWorld solverWorld;
    private readonly List<PhysicsBody> bodies = [];
    private readonly List<PhysicsBody> changed = [];
    private readonly List<Action> waiting = [];
    private readonly ContactQueue contacts = new();
    private readonly List<SlowBounce> slowBounces = [];
    private int lastShapeId;

    public PhysicsWorld()
    {
        solverWorld = new SolverWorld(new Vector2(0, -9.81f).ToSolver());
        solverWorld.ContactManager.BeginContact = OnBegin;
        solverWorld.ContactManager.EndContact = contact => contacts.End(ShapeOf(contact.FixtureA), ShapeOf(contact.FixtureB));
        solverWorld.ContactManager.PreSolve = OnPreSolve;
        collect = Collect;
        Layers.Changed += ApplyLayers;
    }

    public Vector2 Gravity
    {
        get => solverWorld.Gravity.ToNumerics();
        set => solverWorld.Gravity = value.ToSolver();
    }

    public LayerMatrix Layers { get; } = new();

    /// <summary>When this is off, nothing moves, not even by hand. Queries still answer.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Whether every tick makes one step. Off for games that step by hand.</summary>
    public bool Automatic { get; set; } = true;

    /// <summary>The length of a step that is made by hand.</summary>
    public float FixedStep { get; set; } = 1f / 60;

    /// <summary>Degrees a second, at most 2. Bodies that turn faster stay awake.</summary>
    public float AngularSleepTolerance { get; set; } = SolverAngularTolerance;

    /// <summary>Bodies that meet slower than this don't bounce. At most 1; lower it where balls graze walls.</summary>
    public float SlowestBounce { get; set; } = 1;

    public IReadOnlyList<PhysicsBody> Bodies => bodies;

    internal bool IsStepping { get; private set; }

    /// <summary>Brings moves of scene objects to the bodies; runs before every step and query.</summary>
    internal Action? BeforeUse { get; set; }

    /// <summary>Called before contacts are delivered, to move the scene objects with their bodies.</summary>
    internal Action? Moved { get; set; }

    /// <summary>
    /// Makes a few steps in a world of its own. The runtime compiles parts of the solver when they are first called, which would hold up
    /// the first game with physics. Any thread may call it.
    /// </summary>
    public static void Rehearse()
    {
        const int Balls = 20;
        var world = new PhysicsWorld();
        var balls = Enumerable.Range(0, Balls).Select(i => world.CreateBody(BodyKind.Dynamic, new Vector2(i * .1f, 0))).ToList();
        balls.ForEach(ball => ball.AddCircle(1));
        world.Step();
        balls.ForEach(ball => ball.Destroy());
        world.Step();
    }

    public PhysicsBody CreateBody(BodyKind kind, Vector2 position = default, float angle = 0)
    {
        var solver = new SolverBody
        {
            Position = position.ToSolver(),
            Rotation = float.DegreesToRadians(angle),
            BodyType = PhysicsBody.ToSolver(kind),
        };
        var body = new PhysicsBody(this, solver, kind);
        bodies.Add(body);
        WhenIdle(() => solverWorld.Add(solver));
        return body;
    }

    /// <summary>Makes one step of the fixed length, then delivers the contacts.</summary>
    public void Step() => Step(FixedStep);

    public void Step(float seconds)
    {
        if (!Enabled || IsStepping)
            return;

        PrepareUse();
        PrepareBodies();
        contacts.BeginStep();
        IsStepping = true;
        solverWorld.Step(seconds);
        IsStepping = false;
        FinishSlowBounces();
        ApplyChanges();
        FindTriggersOfKinematicBodies();
        contacts.EndStep();
        Moved?.Invoke();
        contacts.Deliver();
    }

    internal void Add(SolverJoint joint) => WhenIdle(() => solverWorld.Add(joint));

    internal void Remove(SolverJoint joint) => WhenIdle(() =>
    {
        if (joint.World == solverWorld)
            solverWorld.Remove(joint);
    });

    private void PrepareUse()
    {
        if (!IsStepping)
            BeforeUse?.Invoke();
    }

    internal int NextShapeId() => ++lastShapeId;

    internal void ChangeAfterStep(PhysicsBody body)
    {
        if (!changed.Contains(body))
            changed.Add(body);
    }

    internal void Forget(PhysicsBody body)
    {
        if (bodies.Remove(body))
            solverWorld.Remove(body.Solver);
    }

    /// <summary>
    /// Runs an action now or, within a step, at the end of it: the solver allows no additions and removals during its step.
    /// </summary>
    private void WhenIdle(Action action)
    {
        if (IsStepping)
        {
            waiting.Add(action);
        }
        else
        {
            action();
        }
    }

    private static PhysicsShape ShapeOf(Fixture fixture) => (PhysicsShape)fixture.Tag;

    private void PrepareBodies()
    {
        foreach (var body in bodies)
        {
            var solver = body.Solver;
            if (body.Kind != BodyKind.Dynamic || !solver.Awake)
                continue;

            solver.IgnoreGravity = body.GravityScale != 1;
            if (solver.IgnoreGravity && body.GravityScale != 0)
            {
                solver.ApplyForce((Gravity * body.GravityScale * body.Mass).ToSolver());
            }

            if (AngularSleepTolerance < SolverAngularTolerance)
            {
                solver.SleepingAllowed = MathF.Abs(body.Spin) <= AngularSleepTolerance;
            }
        }
    }

    private void ApplyChanges()
    {
        foreach (var action in waiting)
        {
            action();
        }

        waiting.Clear();

        foreach (var body in changed)
        {
            body.Apply();
        }

        changed.Clear();
    }

    private void ApplyLayers()
    {
        foreach (var body in bodies)
        {
            foreach (var shape in body.Shapes)
            {
                shape.ApplyLayer();
            }
        }
    }

    private bool OnBegin(SolverContact touch)
    {
        var a = ShapeOf(touch.FixtureA);
        var b = ShapeOf(touch.FixtureB);
        bool isTrigger = a.IsTrigger || b.IsTrigger;
        var point = a.Body.Position;
        var normal = Vector2.Zero;
        if (!isTrigger)
        {
            touch.GetWorldManifold(out var towardsB, out var points);
            point = points[0].ToNumerics();
            normal = -towardsB.ToNumerics();
        }

        var speed = a.Body.Solver.GetLinearVelocityFromWorldPoint(point.ToSolver())
            - b.Body.Solver.GetLinearVelocityFromWorldPoint(point.ToSolver());
        var contact = new Contact(a, b, isTrigger, point, normal, speed.ToNumerics());
        if (!(a.Body.Accepts(contact) & b.Body.Accepts(contact.Mirrored())))
            return false;

        contacts.Begin(contact);
        RememberSlowBounce(contact);
        return true;
    }

    /// <summary>Materials may change during play, while the solver only reads them when two shapes first come near.</summary>
    private static void OnPreSolve(SolverContact touch, ref nkast.Aether.Physics2D.Collision.Manifold oldManifold)
    {
        var a = ShapeOf(touch.FixtureA).Material;
        var b = ShapeOf(touch.FixtureB).Material;
        touch.Friction = MathF.Sqrt(a.Friction * b.Friction);
        touch.Restitution = MathF.Max(a.Bounce, b.Bounce);
    }

    private void FindTriggersOfKinematicBodies()
    {
        foreach (var body in bodies)
        {
            if (body.Kind != BodyKind.Kinematic || !body.IsInWorld)
                continue;

            foreach (var shape in body.Shapes)
            {
                FindOverlaps(shape);
                foreach (var other in overlaps)
                {
                    if (other.Body.Kind != BodyKind.Dynamic && (shape.IsTrigger || other.IsTrigger)
                        && Layers.Touch(shape.Layer, other.Layer))
                    {
                        contacts.Overlap(shape, other);
                    }
                }
            }
        }
    }

    /// <summary>
    /// The solver lets bodies that meet slowly stick together, whatever their material. This notes such meetings, so that the bodies get
    /// their rebound after the step.
    /// </summary>
    private void RememberSlowBounce(in Contact contact)
    {
        float speed = -Vector2.Dot(contact.Approach, contact.Normal);
        float bounce = MathF.Max(contact.Self.Material.Bounce, contact.Other.Material.Bounce);
        if (!contact.IsTrigger && bounce > 0 && speed > SlowestBounce && speed <= 1)
        {
            slowBounces.Add(new SlowBounce(contact.Self.Body, contact.Other.Body, contact.Normal, speed * bounce));
        }
    }

    private void FinishSlowBounces()
    {
        foreach (var (a, b, normal, wanted) in slowBounces)
        {
            float lightnessA = Lightness(a);
            float lightnessB = Lightness(b);
            float missing = wanted - Vector2.Dot(a.Velocity - b.Velocity, normal);
            if (missing > 0 && lightnessA + lightnessB > 0)
            {
                var push = normal * (missing / (lightnessA + lightnessB));
                a.Velocity += push * lightnessA;
                b.Velocity -= push * lightnessB;
            }
        }

        slowBounces.Clear();
    }

    private static float Lightness(PhysicsBody body) => body.Kind == BodyKind.Dynamic ? 1 / body.Mass : 0;

    private readonly record struct SlowBounce(PhysicsBody A, PhysicsBody B, Vector2 Normal, float Speed);
}

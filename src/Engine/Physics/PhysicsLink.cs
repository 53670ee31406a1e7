/*
 * Keeps scene objects and one PhysicsWorld in step through two callbacks: BeforeUse runs
 * BringToPhysics ahead of a step or query, and Moved runs BringToScene after a step, before
 * contacts are delivered. The Add overloads only register components; shapes are made later, when
 * BringToPhysics finds treeVersion out of date and calls FollowTree. That pass orders the bodies,
 * finds the body each collider belongs to and attaches or moves its shape. Contacts travel the
 * other way, from a body's events through the Tell overloads to the handlers on the scene objects.
 */
using System.Numerics;

namespace Engine;

/// <summary>Keeps the scene's objects and one 2D physics world in step, and carries contacts to the components.</summary>
internal sealed class PhysicsLink
{
    private static readonly Comparison<BodyPlace> parentsFirst = (a, b) => a.Depth.CompareTo(b.Depth);

    private readonly World game;
    private readonly List<BodyPlace> bodies = [];
    private readonly List<Collider2D> colliders = [];
    private readonly List<Joint2D> joints = [];
    /// <summary>
    /// Setting this to -1 makes the next BringToPhysics run FollowTree even though the scene tree
    /// itself is unchanged.
    /// </summary>
    private int treeVersion = -1;

    public PhysicsLink(World game, PhysicsWorld physics)
    {
        this.game = game;
        Physics = physics;
        physics.BeforeUse = BringToPhysics;
        physics.Moved = BringToScene;
    }

    public PhysicsWorld Physics { get; }

    /// <summary>
    /// The component's Body must exist by now. Resetting the version lets colliders that are
    /// already registered below this object move over to the new body.
    /// </summary>
    public void Add(Body2D body)
    {
        bodies.Add(new BodyPlace(body));
        Listen(body.Body!);
        body.Body!.Touching += (in Contact contact) => Ask(body, contact);
        treeVersion = -1;
    }

    public void Remove(Body2D body)
    {
        bodies.RemoveAll(b => b.Component == body);
        treeVersion = -1;
    }

    public void Add(Collider2D collider)
    {
        colliders.Add(collider);
        treeVersion = -1;
    }

    /// <summary>
    /// The shape goes at once instead of waiting for FollowTree, which would no longer find the
    /// collider in its list.
    /// </summary>
    public void Remove(Collider2D collider)
    {
        colliders.Remove(collider);
        Detach(collider);
    }

    public void Add(Joint2D joint)
    {
        joints.Add(joint);
        treeVersion = -1;
    }

    public void Remove(Joint2D joint) => joints.Remove(joint);

    /// <summary>Moves, new parents and other changes made by code reach the physics here, whoever made them.</summary>
    private void BringToPhysics()
    {
        // This has to come first: the loops below need the bodies sorted and a shape on each
        // collider.
        if (treeVersion != game.TreeVersion)
        {
            treeVersion = game.TreeVersion;
            FollowTree();
        }

        foreach (var body in bodies)
        {
            body.BringToPhysics();
        }

        foreach (var collider in colliders)
        {
            var shape = collider.Shape!;
            var at = collider.Object;
            // Attach stores the same counter, so a collider that was just attached isn't placed
            // twice.
            if (collider.SeenMoves != at.Moves)
            {
                collider.SeenMoves = at.Moves;
                Place(shape, at);
            }

            // The Layer setter writes to each fixture even when the value is the same, so the
            // comparison here saves that work.
            if (shape.Layer != at.Layer)
                shape.Layer = at.Layer;

            shape.SortingOrder = collider.Visual?.Order ?? 0;
        }
    }

    private void BringToScene()
    {
        foreach (var body in bodies)
        {
            body.BringToScene();
        }
    }

    private void FollowTree()
    {
        // Depths are measured before the sort, because the comparison reads them and a new parent
        // may have changed them.
        foreach (var body in bodies)
        {
            body.MeasureDepth();
        }

        bodies.Sort(parentsFirst);

        foreach (var collider in colliders)
        {
            var body = FindBody(collider.Object);
            // A collider with no body above it has null on both sides of the last test, so it
            // keeps its own static body from one pass to the next.
            if (collider.Shape == null || collider.Shape.Body.IsDestroyed || collider.Shape.Body.Component != body)
            {
                Detach(collider);
                Attach(collider, body);
            }

            collider.Visual = collider.Object.Get<Visual>();
            // Needs the shape, so it must follow Attach.
            HearStays(collider, body);
        }

        foreach (var joint in joints)
        {
            joint.MakeIfMissing();
        }
    }

    /// <summary>
    /// Searches from the object itself upwards. A body that isn't made yet or lives in another
    /// world is passed over and the search goes on above it; null means the collider needs a static
    /// body of its own.
    /// </summary>
    private Body2D? FindBody(SceneObject at)
    {
        for (var x = at; x != null; x = x.Parent)
        {
            if (x.Get<Body2D>() is { Body: { } physics } body && physics.World == Physics)
                return body;
        }

        return null;
    }

    private void Attach(Collider2D collider, Body2D? component)
    {
        var body = component?.Body;
        if (body == null)
        {
            // Only bodies of Body2D components were given listeners in Add, so this one needs them
            // here.
            body = Physics.CreateBody(BodyKind.Static);
            Listen(body);
        }

        // A circle of radius 0 gets no fixture, so trigger flag, material and placement are all
        // set before GiveOutline is called and nothing can touch a half-prepared shape.
        var shape = body.AddCircle(0);
        shape.Collider = collider;
        shape.IsTrigger = collider.IsTrigger;
        shape.Material = collider.Material ?? PhysicsMaterial.Default;
        collider.Shape = shape;
        collider.SeenMoves = collider.Object.Moves;
        Place(shape, collider.Object);
        collider.GiveOutline(shape);
    }

    private static void Detach(Collider2D collider)
    {
        if (collider.Shape is { } shape)
        {
            // A body without a component was made by Attach for this collider alone, so it goes
            // with the shape. A component's body may hold other shapes and stays.
            if (shape.Body.Component == null)
            {
                shape.Body.Destroy();
            }
            else
            {
                shape.Destroy();
            }

            collider.Shape = null;
        }
    }

    /// <summary>Outlines are placed against their body, so they keep still while the two move together.</summary>
    private static void Place(PhysicsShape shape, SceneObject at)
    {
        var m = at.Matrix;
        var placement = new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
        shape.Depth = m.M43;
        var holder = shape.Body.Component?.Object ?? at;
        var position = new Vector2(holder.Position.X, holder.Position.Y);
        float angle = holder.Angles.Z;
        // Only a collider's own static body is placed here; a component's body gets its place
        // through BodyPlace.
        if (holder == at && shape.Body.Component == null)
            shape.Body.Place(position, angle);

        // The frame holds turn and place but no scale, so the object's scale stays in the
        // placement. With the object at (5, 2) and the holder at (3, 2), turned by 90 degrees, the
        // world offset (2, 0) becomes (0, -2) on the body.
        var frame = Matrix3x2.CreateRotation(angle * Angle.ToRadians);
        frame.Translation = position;
        Matrix3x2.Invert(frame, out var inverse);
        placement *= inverse;
        // Setting Placement rebuilds the fixtures, so rounding noise must not count as a change.
        // The comparison is with the last placement applied, so tiny moves add up until they pass
        // the limit.
        if (!IsNear(placement, shape.Placement))
            shape.Placement = placement;
    }

    private static bool IsNear(in Matrix3x2 a, in Matrix3x2 b)
    {
        var d = a - b;
        return MathF.Abs(d.M11) + MathF.Abs(d.M12) + MathF.Abs(d.M21) + MathF.Abs(d.M22) + MathF.Abs(d.M31) + MathF.Abs(d.M32) < 1e-4f;
    }

    /// <summary>
    /// Call it once for each body; a second call would deliver each message twice.
    /// </summary>
    private void Listen(PhysicsBody body)
    {
        body.Entered += (in Contact c) => Tell(ContactPhase.Enter, c);
        body.Left += (in Contact c) => Tell(ContactPhase.Exit, c);
    }

    /// <summary>
    /// FollowTree calls this again on each pass, so a body that already wants stays is left alone.
    /// Handlers count on the collider's object or the body's object.
    /// </summary>
    private void HearStays(Collider2D collider, Body2D? body)
    {
        var physics = collider.Shape!.Body;
        if (!physics.WantsStay && (collider.Object.Get<IStayHandler>() ?? body?.Object.Get<IStayHandler>()) != null)
        {
            physics.Stayed += (in Contact c) => Tell(ContactPhase.Stay, c);
        }
    }

    /// <summary>
    /// If the component throws and the game catches it, the contact is accepted; otherwise the
    /// exception goes on to the caller.
    /// </summary>
    private bool Ask(Body2D body, in Contact contact)
    {
        try
        {
            return body.Accepts(contact);
        }
        catch (Exception e) when (game.CatchFailure(e))
        {
            game.Report($"A contact of \"{body.Object.FullPath}\"", e);
            return true;
        }
    }

    private void Tell(ContactPhase phase, in Contact contact)
    {
        if (contact.Self.Collider is not { } collider)
            return;

        Tell(phase, contact, collider.Object);

        // With a body on a car and the collider on its wheel, the wheel's handlers hear first,
        // then the car's. When both sit on one object, it is told once.
        if (contact.Self.Body.Component is { } body && body.Object != collider.Object)
        {
            Tell(phase, contact, body.Object);
        }
    }

    private void Tell(ContactPhase phase, in Contact contact, SceneObject receiver)
    {
        // Count is read anew each round, since a handler may add or remove components while the
        // loop runs.
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            var component = receiver.Components[i];
            if (!component.IsRunning)
                continue;

            // Caught for each component, so that one failing handler doesn't keep the message from
            // the rest.
            try
            {
                Tell(phase, contact, component);
            }
            catch (Exception e) when (game.CatchFailure(e))
            {
                game.Report($"{component.GetType().Name} of \"{receiver.FullPath}\"", e);
            }
        }
    }

    private static void Tell(ContactPhase phase, in Contact contact, Component component)
    {
        switch (phase)
        {
            case ContactPhase.Stay:
                (component as IStayHandler)?.Staying(contact);
                break;
            case ContactPhase.Enter when contact.IsTrigger:
                (component as ITriggerHandler)?.TriggerEntered(contact);
                break;
            case ContactPhase.Enter:
                (component as IContactHandler)?.ContactEntered(contact);
                break;
            // Only Exit gets here.
            default:
                if (contact.IsTrigger)
                {
                    (component as ITriggerHandler)?.TriggerLeft(contact);
                }
                else
                {
                    (component as IContactHandler)?.ContactLeft(contact);
                }
                break;
        }
    }
}

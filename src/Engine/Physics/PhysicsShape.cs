/*
 * Turns an outline, either corners or a centre with a radius, into solver fixtures on its body.
 * Rebuild is the centre of it: a change of outline, placement, trigger flag or enabled state drops
 * the old fixtures and makes new ones from the stored values. While the world is stepping, it only
 * marks the shape stale and registers the body, and RebuildIfStale does the work later. Piece and
 * GetBounds read the finished fixtures back in world coordinates for the queries.
 */
using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>A box, circle or polygon that belongs to a body: solid, or a trigger that only reports what passes.</summary>
public sealed class PhysicsShape
{
    /// <summary>
    /// PhysicsWorld sizes the buffers that Piece fills with a constant of its own, so the two must
    /// be changed together.
    /// </summary>
    private const int MostCorners = 8;

    private readonly List<Fixture> fixtures = [];
    private Vector2[] outline;
    /// <summary>
    /// Above 0, the shape is a circle around outline[0]; otherwise the outline is a polygon.
    /// </summary>
    private float radius;
    private bool stale;

    internal PhysicsShape(PhysicsBody body, int id, Vector2[] outline, float radius)
    {
        Body = body;
        Id = id;
        this.outline = outline;
        this.radius = radius;
        Rebuild();
    }

    public PhysicsBody Body { get; }

    /// <summary>The component that stands for this shape in the scene.</summary>
    public Collider2D? Collider { get; internal set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Point queries return the smallest depth first, and among equals the highest sorting order.</summary>
    public float Depth { get; set; }

    public int SortingOrder { get; set; }

    public PhysicsMaterial Material { get; set; } = PhysicsMaterial.Default;

    /// <summary>
    /// The initial value goes straight to the backing field, so Rebuild doesn't run before the
    /// constructor has set Body. The same holds for Placement.
    /// </summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Rebuild();
            }
        }
    } = true;

    /// <summary>
    /// Fixtures get their sensor flag only in Attach, so a change needs new ones.
    /// </summary>
    public bool IsTrigger
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Rebuild();
            }
        }
    }

    /// <summary>0 to 31; the world's matrix says which layers touch.</summary>
    public int Layer
    {
        get;
        set
        {
            // The cast turns a negative layer into a huge number, -1 into 4294967295, so one
            // comparison rejects both ends.
            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)value, (uint)LayerMatrix.Count - 1, nameof(value));
            field = value;
            ApplyLayer();
        }
    }

    /// <summary>Place, turn and scale on the body. A negative scale mirrors the outline.</summary>
    public Matrix3x2 Placement
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Rebuild();
            }
        }
    } = Matrix3x2.Identity;

    internal int Id { get; }

    internal int LastQuery { get; set; }

    /// <summary>
    /// False too for a shape that is disabled or scaled flat, as it has no fixtures then.
    /// </summary>
    internal bool IsInWorld => fixtures.Count > 0 && Body.IsInWorld;

    internal int PieceCount => fixtures.Count;

    public void MakeBox(Vector2 size, Vector2 centre = default)
    {
        var half = size / 2;
        MakePolygon([centre - half, centre + new Vector2(half.X, -half.Y), centre + half, centre + new Vector2(-half.X, half.Y)]);
    }

    /// <summary>
    /// With a radius of 0, Rebuild takes the polygon path, where a single corner gives no fixture.
    /// </summary>
    public void MakeCircle(float radius, Vector2 centre = default) => Reshape([centre], radius);

    /// <summary>Any simple polygon; hollows are allowed.</summary>
    public void MakePolygon(ReadOnlySpan<Vector2> corners) => Reshape(corners.ToArray(), 0);

    public void Destroy()
    {
        IsDestroyed = true;
        Body.Remove(this);
    }

    /// <summary>The corners of one convex piece in the world; their radius is the answer's second part.</summary>
    internal ReadOnlySpan<Vector2> Piece(int index, Span<Vector2> buffer, out float radius)
    {
        // The answer is a slice of the caller's buffer, so the next call with that buffer
        // overwrites it.
        var place = Body.Solver.GetTransform();
        if (fixtures[index].Shape is CircleShape circle)
        {
            radius = circle.Radius;
            buffer[0] = Transform.Multiply(circle.Position, ref place).ToNumerics();
            return buffer[..1];
        }

        radius = 0;
        var corners = ((PolygonShape)fixtures[index].Shape).Vertices;
        for (int i = 0; i < corners.Count; i++)
        {
            buffer[i] = Transform.Multiply(corners[i], ref place).ToNumerics();
        }

        return buffer[..corners.Count];
    }

    /// <summary>
    /// Without pieces the box stays inside out, min above max, so callers check IsInWorld first.
    /// </summary>
    internal void GetBounds(out Vector2 min, out Vector2 max)
    {
        min = new Vector2(float.MaxValue);
        max = new Vector2(float.MinValue);
        Span<Vector2> buffer = stackalloc Vector2[MostCorners];
        for (int i = 0; i < PieceCount; i++)
        {
            foreach (var corner in Piece(i, buffer, out float radius))
            {
                min = Vector2.Min(min, corner - new Vector2(radius));
                max = Vector2.Max(max, corner + new Vector2(radius));
            }
        }
    }

    /// <summary>
    /// New fixtures know nothing of layers, so Rebuild ends with this; the world also calls it when
    /// its matrix changes. Layer 3 becomes category bit 8.
    /// </summary>
    internal void ApplyLayer()
    {
        foreach (var fixture in fixtures)
        {
            fixture.CollisionCategories = (Category)(1u << Layer);
            fixture.CollidesWith = (Category)Body.World.Layers.MaskOf(Layer);
        }
    }

    internal void RebuildIfStale()
    {
        if (stale)
            Rebuild();
    }

    private void Detach()
    {
        foreach (var fixture in fixtures)
        {
            // A destroyed body's solver is left alone, but the list is still emptied so that
            // IsInWorld turns false.
            if (!Body.IsDestroyed)
                Body.Solver.Remove(fixture);
        }

        fixtures.Clear();
    }

    private void Reshape(Vector2[] outline, float radius)
    {
        this.outline = outline;
        this.radius = radius;
        Rebuild();
    }

    private void Rebuild()
    {
        // The solver allows no additions or removals during its step. Until the rebuild, the old
        // fixtures stay in use while outline and Placement already hold the new values; several
        // changes within one step end in a single rebuild.
        stale = Body.World.IsStepping;
        if (stale)
        {
            Body.World.ChangeAfterStep(Body);
            return;
        }

        Detach();

        if (Enabled && !Body.IsDestroyed)
        {
            if (radius > 0)
            {
                AddCircle();
            }
            else
            {
                AddPolygon();
            }

            ApplyLayer();
        }

        // Runs even when no fixture was made, because dropping the old ones changes the body's
        // mass too.
        Body.ApplyMass();
    }

    private void AddCircle()
    {
        // The rows' lengths are the scales along x and y. A circle can't become an ellipse, so the
        // larger one wins: radius 0.5 scaled by (2, 3) gives 1.5.
        float scale = MathF.Max(new Vector2(Placement.M11, Placement.M12).Length(), new Vector2(Placement.M21, Placement.M22).Length());
        if (radius * scale > 0)
        {
            Attach(new CircleShape(radius * scale, 1) { Position = Vector2.Transform(outline[0], Placement).ToSolver() });
        }
    }

    private void AddPolygon()
    {
        var corners = new Vertices(outline.Length);
        foreach (var corner in outline)
        {
            corners.Add(Vector2.Transform(corner, Placement).ToSolver());
        }

        if (corners.Count < 3 || corners.GetArea() < 1e-6f)
        {
            return; // scaled flat or turned edge-on: nothing to touch
        }

        // A mirroring placement reverses the winding, so the order is put right after the
        // transform, not before.
        corners.ForceCounterClockWise();

        if (corners.Count <= MostCorners && corners.IsConvex())
        {
            Attach(new PolygonShape(corners, 1));
            return;
        }

        // Hollow outlines and those with too many corners become several fixtures of this one
        // shape, which is why queries must guard against meeting it twice.
        foreach (var piece in Triangulate.ConvexPartition(corners, TriangulationAlgorithm.Earclip))
        {
            Attach(new PolygonShape(piece, 1));
        }
    }

    private void Attach(Shape shape)
    {
        // The world's ShapeOf casts Tag back to find the shape, so contacts and queries depend on
        // it.
        var fixture = new Fixture(shape) { Tag = this, IsSensor = IsTrigger };
        fixtures.Add(fixture);
        Body.Solver.Add(fixture);
    }
}

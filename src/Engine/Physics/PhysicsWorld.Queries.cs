/*
 * Answers questions about points, circles, boxes and casts in two passes. FindNear first brings
 * pending scene moves to the bodies, then gathers into near the shapes whose fixtures' bounds meet
 * a box; after that Holds or Cast tests the convex pieces of each candidate exactly. The lists
 * near and overlaps and the counter query are shared by all queries of a world, so one query must
 * end before the next begins. The world's step uses the same machinery through FindOverlaps to
 * find triggers that kinematic bodies meet.
 */
using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>What a cast or a ray met.</summary>
/// <param name="Shape">The shape that was met.</param>
/// <param name="Distance">The way to the touch; 0 when the start lies inside.</param>
/// <param name="Point">Where the surfaces meet.</param>
/// <param name="Normal">Out of the surface.</param>
/// <param name="Centre">Where the middle of the cast circle stands then.</param>
public readonly record struct CastHit(PhysicsShape Shape, float Distance, Vector2 Point, Vector2 Normal, Vector2 Centre);

/// <summary>Questions about what lies where. Lists are the caller's and are emptied first.</summary>
public sealed partial class PhysicsWorld
{
    public const uint AllLayers = uint.MaxValue;

    private const float LongestCast = 10_000;
    private const int MostCorners = 8;

    private static readonly Comparison<PhysicsShape> frontFirst = CompareFront;
    private static readonly Comparison<CastHit> nearFirst = (a, b) => a.Distance.CompareTo(b.Distance);

    /// <summary>
    /// Kept in a field so that a query doesn't create a new delegate each time.
    /// </summary>
    private readonly QueryReportFixtureDelegate collect;
    private readonly List<PhysicsShape> near = [];
    private readonly List<PhysicsShape> overlaps = [];
    private int query;

    /// <summary>The front shape at a point: smallest depth, then highest sorting order.</summary>
    public PhysicsShape? FirstAt(Vector2 point, uint layers = AllLayers)
    {
        // One pass that keeps the best so far finds the front shape without sorting or a list from
        // the caller.
        PhysicsShape? first = null;
        FindNear(point, point);

        foreach (var shape in near)
        {
            if (IsOn(shape, layers) && Holds(shape, [point], 0) && (first == null || CompareFront(shape, first) < 0))
            {
                first = shape;
            }
        }

        return first;
    }

    /// <summary>All shapes at a point, the front one first.</summary>
    public int AllAt(Vector2 point, List<PhysicsShape> found, uint layers = AllLayers) => AllInCircle(point, 0, found, layers);

    public int AllInCircle(Vector2 centre, float radius, List<PhysicsShape> found, uint layers = AllLayers)
    {
        FindNear(centre - new Vector2(radius), centre + new Vector2(radius));
        return Keep([centre], radius, found, layers);
    }

    public int AllInBox(Vector2 centre, Vector2 size, float angle, List<PhysicsShape> found, uint layers = AllLayers)
    {
        // The angle is in degrees. The two half axes are turned, and the sum of their absolute
        // values is half the upright box around them: size (4, 2) at 90 degrees gives right (0,
        // 2), up (-1, 0) and reach (1, 2).
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(angle));
        var right = Vector2.TransformNormal(new(size.X / 2, 0), turn);
        var up = Vector2.TransformNormal(new(0, size.Y / 2), turn);
        var reach = Vector2.Abs(right) + Vector2.Abs(up);
        FindNear(centre - reach, centre + reach);
        return Keep([centre - right - up, centre + right - up, centre + right + up, centre - right + up], 0, found, layers);
    }

    /// <summary>All shapes that a segment crosses, along the way.</summary>
    public int AllOnSegment(Vector2 from, Vector2 to, List<CastHit> hits, uint layers = AllLayers)
    {
        var way = to - from;
        // A segment without length has no direction, and normalizing zero would give NaN. Any unit
        // vector with length 0 turns it into a question about one point.
        return way == Vector2.Zero
            ? CircleCast(from, 0, Vector2.UnitX, 0, hits, layers)
            : CircleCast(from, 0, way, way.Length(), hits, layers);
    }

    /// <summary>Everything that a moving circle meets, nearest first. It doesn't stop at the first.</summary>
    public int CircleCast(Vector2 start, float radius, Vector2 direction, float length, List<CastHit> hits, uint layers = AllLayers)
    {
        // The direction may have any length except zero.
        direction = Vector2.Normalize(direction);
        // The cap also keeps an infinite length usable, since infinity times a zero component
        // would make the end NaN.
        length = MathF.Min(length, LongestCast);
        var end = start + (direction * length);
        // The box covers the whole sweep, widened by the radius on each side.
        FindNear(Vector2.Min(start, end) - new Vector2(radius), Vector2.Max(start, end) + new Vector2(radius));
        hits.Clear();

        foreach (var shape in near)
        {
            if (IsOn(shape, layers) && Cast(shape, start, radius, direction, length) is { } hit)
                hits.Add(hit);
        }

        hits.Sort(nearFirst);
        return hits.Count;
    }

    /// <summary>
    /// Negative means a is in front. Depth rises, while the other two keys are swapped to fall: at
    /// equal depth, sorting order 5 comes before 2. The id decides the remaining ties, as List.Sort
    /// doesn't keep equal items in order.
    /// </summary>
    internal static int CompareFront(PhysicsShape a, PhysicsShape b)
    {
        int order = a.Depth.CompareTo(b.Depth);
        order = order != 0 ? order : b.SortingOrder.CompareTo(a.SortingOrder);
        return order != 0 ? order : b.Id.CompareTo(a.Id);
    }

    /// <summary>
    /// Bit n of the mask stands for layer n.
    /// </summary>
    private static bool IsOn(PhysicsShape shape, uint layers) => (layers & (1u << shape.Layer)) != 0;

    /// <summary>
    /// One overlapping piece is enough, and a shape without pieces holds nothing.
    /// </summary>
    private static bool Holds(PhysicsShape shape, ReadOnlySpan<Vector2> outline, float radius)
    {
        Span<Vector2> buffer = stackalloc Vector2[MostCorners];
        for (int i = 0; i < shape.PieceCount; i++)
        {
            var corners = shape.Piece(i, buffer, out float ownRadius);
            if (Convex.Overlap(outline, radius, corners, ownRadius))
                return true;
        }

        return false;
    }

    private static CastHit? Cast(PhysicsShape shape, Vector2 start, float radius, Vector2 direction, float length)
    {
        CastHit? nearest = null;
        Span<Vector2> buffer = stackalloc Vector2[MostCorners];
        for (int i = 0; i < shape.PieceCount; i++)
        {
            var corners = shape.Piece(i, buffer, out float ownRadius);
            // Adding both radii lets the moving circle be treated as a point against a grown
            // piece. A negative result counts as a miss.
            float way = Convex.Cast(start, direction, length, corners, radius + ownRadius, out var normal);
            // The comparison is negated so that the first hit passes too: with nearest still null,
            // the inner test is false.
            if (way >= 0 && !(nearest?.Distance <= way))
            {
                var centre = start + (direction * way);
                // Centre is the circle's middle, Point the touch on its rim. A circle of radius 1
                // moving from (0, 0) along x to a wall at x = 5 goes 4, so Centre is (4, 0), the
                // normal (-1, 0) and Point (5, 0).
                nearest = new CastHit(shape, way, way > 0 ? centre - (normal * radius) : start, normal, centre);
            }
        }

        return nearest;
    }

    /// <summary>
    /// Reads near, so FindNear must have run just before for a box that covers the outline.
    /// </summary>
    private int Keep(ReadOnlySpan<Vector2> outline, float radius, List<PhysicsShape> found, uint layers)
    {
        found.Clear();
        foreach (var shape in near)
        {
            if (IsOn(shape, layers) && Holds(shape, outline, radius))
                found.Add(shape);
        }

        found.Sort(frontFirst);
        return found.Count;
    }

    private void FindOverlaps(PhysicsShape shape)
    {
        overlaps.Clear();
        if (!shape.IsInWorld)
            return;

        shape.GetBounds(out var min, out var max);
        // Skips FindNear on purpose: the step calls this before Moved, while the scene objects
        // still have their old places, and BeforeUse would bring those to the bodies.
        CollectNear(min, max);
        Span<Vector2> buffer = stackalloc Vector2[MostCorners];
        foreach (var other in near)
        {
            // Shapes of the same body are left out. The break keeps another shape from being added
            // once for each piece it meets; layers and triggers are left to the caller.
            for (int i = 0; other.Body != shape.Body && i < shape.PieceCount; i++)
            {
                var corners = shape.Piece(i, buffer, out float radius);
                if (Holds(other, corners, radius))
                {
                    overlaps.Add(other);
                    break;
                }
            }
        }
    }

    private void FindNear(Vector2 min, Vector2 max)
    {
        PrepareUse();
        CollectNear(min, max);
    }

    private void CollectNear(Vector2 min, Vector2 max)
    {
        near.Clear();
        // A new number makes the marks that earlier queries left on the shapes void, with no need
        // to reset them.
        query++;
        var bounds = new AABB(min.ToSolver(), max.ToSolver());
        solverWorld.QueryAABB(collect, ref bounds);
    }

    private bool Collect(Fixture fixture)
    {
        var shape = ShapeOf(fixture);
        // A shape of several pieces is reported once for each fixture, but only the first report
        // adds it.
        if (shape.LastQuery != query)
        {
            shape.LastQuery = query;
            near.Add(shape);
        }

        // False would end the solver's search early.
        return true;
    }
}

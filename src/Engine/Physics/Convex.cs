/*
 * Answers whether and where outlines meet, without keeping any state. Distance reads inside or
 * outside from the sign of Cross at each edge and measures the gap with NearestOnSegment. Overlap
 * relies on it when one side is a circle, and otherwise looks for a separating edge with Apart.
 * Cast tries each corner and edge and keeps the shortest way. The signs hold only for
 * counter-clockwise corners.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Distances, overlaps and casts of convex outlines. An outline is its corners, counter-clockwise, grown by a radius;
/// a circle is one corner with a radius.
/// </summary>
internal static class Convex
{
    public static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);

    /// <summary>From the point to the corners' hull; 0 inside.</summary>
    public static float Distance(Vector2 point, ReadOnlySpan<Vector2> corners)
    {
        if (corners.Length == 1)
            return Vector2.Distance(point, corners[0]);

        bool inside = true;
        float nearest = float.MaxValue;
        for (int i = 0, last = corners.Length - 1; i < corners.Length; last = i++)
        {
            // Left of or on every edge is inside, so a point on the border gives 0.
            inside &= Cross(corners[i] - corners[last], point - corners[last]) >= 0;
            nearest = MathF.Min(nearest, Vector2.DistanceSquared(point, NearestOnSegment(point, corners[last], corners[i])));
        }

        return inside ? 0 : MathF.Sqrt(nearest);
    }

    public static Vector2 NearestOnSegment(Vector2 point, Vector2 from, Vector2 to)
    {
        var along = to - from;
        float length = along.LengthSquared();
        // Clamping keeps the result on the segment: from (0, 0) to (4, 0), the point (6, 3) gives
        // 24 / 16 = 1.5, cut to 1, so (4, 0).
        return length == 0 ? from : from + (along * Math.Clamp(Vector2.Dot(point - from, along) / length, 0, 1));
    }

    public static bool Overlap(ReadOnlySpan<Vector2> a, float radiusA, ReadOnlySpan<Vector2> b, float radiusB)
    {
        if (a.Length == 1)
            return Distance(a[0], b) <= radiusA + radiusB;

        // Apart tries only the edges of its first outline, so both orders are needed.
        return b.Length == 1 ? Distance(b[0], a) <= radiusA + radiusB : !Apart(a, b) && !Apart(b, a);
    }

    /// <summary>Moves a circle along a unit direction until it touches the outline.</summary>
    /// <returns>The way it went, 0 when it starts inside; negative when it misses.</returns>
    public static float Cast(
        Vector2 start, Vector2 direction, float length, ReadOnlySpan<Vector2> corners, float radius, out Vector2 normal)
    {
        // Stays so for a start inside. After a miss it means nothing, as a hit beyond the length
        // may have replaced it.
        normal = -direction;
        if (Distance(start, corners) <= radius)
            return 0;

        float best = float.MaxValue;
        for (int i = 0, last = corners.Length - 1; i < corners.Length; last = i++)
        {
            CastAtCorner(start, direction, corners[i], radius, ref best, ref normal);
            if (corners.Length > 1)
            {
                CastAtEdge(start, direction, corners[last], corners[i], radius, ref best, ref normal);
            }
        }

        return best <= length ? best : -1;
    }

    private static void CastAtCorner(
        Vector2 start, Vector2 direction, Vector2 corner, float radius, ref float best, ref Vector2 normal)
    {
        var toStart = start - corner;
        float half = Vector2.Dot(toStart, direction);
        float root = (half * half) - toStart.LengthSquared() + (radius * radius);
        // Below zero the path passes the corner by more than the radius. With radius 0 the centre
        // would end on the corner, leaving no vector to normalize.
        if (root < 0 || radius == 0)
            return;

        // The smaller root is the first touch: from (-5, 0) along (1, 0) to a corner at (0, 0)
        // with radius 1, half is -5 and root is 1, so way is 4.
        float way = -half - MathF.Sqrt(root);
        if (way >= 0 && way < best)
        {
            best = way;
            normal = Vector2.Normalize(toStart + (direction * way));
        }
    }

    private static void CastAtEdge(
        Vector2 start, Vector2 direction, Vector2 from, Vector2 to, float radius, ref float best, ref Vector2 normal)
    {
        var edge = to - from;
        var outward = Vector2.Normalize(new Vector2(edge.Y, -edge.X));
        float closing = Vector2.Dot(direction, outward);
        if (closing >= 0)
            return;

        float way = (radius - Vector2.Dot(start - from, outward)) / closing;
        float along = Vector2.Dot(start + (direction * way) - from, edge);
        // Beyond the ends of the edge, the corners decide.
        if (way >= 0 && way < best && along >= 0 && along <= edge.LengthSquared())
        {
            best = way;
            normal = outward;
        }
    }

    private static bool Apart(ReadOnlySpan<Vector2> a, ReadOnlySpan<Vector2> b)
    {
        for (int i = 0, last = a.Length - 1; i < a.Length; last = i++)
        {
            var edge = a[i] - a[last];
            bool outside = true;
            foreach (var corner in b)
            {
                // Strictly below zero, so outlines that share a border overlap.
                outside &= Cross(edge, corner - a[last]) < 0;
            }

            if (outside)
                return true;
        }

        return false;
    }
}

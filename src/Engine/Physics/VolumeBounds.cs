/*
 * Holds a volume's shape in scene space and answers whether a ray hits it or another shape
 * overlaps it. Volume builds a new value through Of whenever its placement or measures change;
 * VolumeWorld then calls Cast for rays and Overlaps for pairs. A Radius above 0 selects the sphere
 * maths everywhere, and a box has Radius 0. Overlaps goes from the cheap test to the dear one:
 * upright boxes first, then nearest points for spheres or separating axes for two boxes.
 */
using System.Numerics;

namespace Engine;

/// <summary>A turned box, given by its middle and its three half edges, or a sphere.</summary>
internal readonly record struct VolumeBounds(Vector3 Middle, Vector3 X, Vector3 Y, Vector3 Z, float Radius)
{
    /// <summary>Makes boxes a hair larger, so that rounding never parts two that touch.</summary>
    private const float Touching = 1.00001f;

    /// <summary>
    /// Half size of the upright box around the shape. Half edges (1,1,0), (-1,1,0) and (0,0,1)
    /// reach (2,2,1).
    /// </summary>
    private Vector3 Reach => Radius > 0 ? new Vector3(Radius) : Vector3.Abs(X) + Vector3.Abs(Y) + Vector3.Abs(Z);

    public static VolumeBounds Of(in Matrix4x4 placement, Vector3 centre, Vector3 size, float radius)
    {
        var middle = Vector3.Transform(centre, placement);
        // TransformNormal leaves out the translation, so the half edges turn and scale but stay
        // relative to the middle.
        var x = Vector3.TransformNormal(new Vector3(size.X / 2, 0, 0), placement);
        var y = Vector3.TransformNormal(new Vector3(0, size.Y / 2, 0), placement);
        var z = Vector3.TransformNormal(new Vector3(0, 0, size.Z / 2), placement);
        if (radius <= 0)
            return new(middle, x, y, z, 0);

        var right = new Vector3(placement.M11, placement.M12, placement.M13);
        var up = new Vector3(placement.M21, placement.M22, placement.M23);
        var away = new Vector3(placement.M31, placement.M32, placement.M33);
        // A sphere stays round under uneven scale and takes the largest: radius 0.5 at scale
        // (1,2,3) becomes 1.5.
        return new(middle, x, y, z, radius * MathF.Max(right.Length(), MathF.Max(up.Length(), away.Length())));
    }

    /// <summary>The way along a ray to the surface; negative when it misses or starts inside.</summary>
    public float Cast(in Ray ray)
    {
        var direction = ray.Way;
        var toMiddle = Middle - ray.Start;
        if (Radius > 0)
        {
            // Needs a direction of length 1. With the middle 5 straight ahead and radius 1, half
            // is 5, root is 1 and the way is 4.
            float half = Vector3.Dot(toMiddle, direction);
            float root = (half * half) - toMiddle.LengthSquared() + (Radius * Radius);
            return root < 0 ? -1 : half - MathF.Sqrt(root);
        }

        float enter = float.MinValue;
        float leave = float.MaxValue;
        return Slab(toMiddle, direction, X, ref enter, ref leave)
            && Slab(toMiddle, direction, Y, ref enter, ref leave)
            && Slab(toMiddle, direction, Z, ref enter, ref leave) ? enter : -1;
    }

    public bool Overlaps(in VolumeBounds other)
    {
        var between = other.Middle - Middle;
        var far = Vector3.Abs(between) - ((Reach + other.Reach) * Touching);
        if (far.X > 0 || far.Y > 0 || far.Z > 0)
            return false;

        if (Radius > 0 || other.Radius > 0)
        {
            // Nearest gives a sphere's middle, so this one's Radius is added; for a box it is 0.
            return other.Radius > 0
                ? Vector3.Distance(other.Middle, Nearest(other.Middle)) <= other.Radius + Radius
                : Vector3.Distance(Middle, other.Nearest(Middle)) <= Radius;
        }

        // Two boxes are apart if one of 15 axes parts them: three edges of each and nine cross
        // products. The sign of between doesn't matter, as Apart takes the absolute value.
        return !ApartAlongFaces(other, between) && !other.ApartAlongFaces(this, between) && !ApartAlongEdges(other, between);
    }

    /// <summary>The nearest point of a box; of a sphere its middle.</summary>
    private Vector3 Nearest(Vector3 point)
    {
        if (Radius > 0)
            return Middle;

        var offset = point - Middle;
        return Middle + Along(offset, X) + Along(offset, Y) + Along(offset, Z);
    }

    private static Vector3 Along(Vector3 offset, Vector3 half)
    {
        float length = half.LengthSquared();
        // The share of the half edge is held to -1..1, which keeps the point in the box. An edge
        // of length 0 would divide by zero.
        return length == 0 ? Vector3.Zero : half * Math.Clamp(Vector3.Dot(offset, half) / length, -1, 1);
    }

    private static bool Slab(Vector3 toMiddle, Vector3 direction, Vector3 half, ref float enter, ref float leave)
    {
        // Distances along the half edge, all multiplied by its length. That cancels out, and spares the root.
        float edge = half.LengthSquared();
        float middle = Vector3.Dot(toMiddle, half);
        float speed = Vector3.Dot(direction, half);
        // A ray parallel to the two faces never crosses them, so it passes only if it starts
        // between them.
        if (MathF.Abs(speed) < 1e-9f)
            return MathF.Abs(middle) <= edge;

        // For a half edge of length 2 whose middle lies 10 ahead, edge is 4, middle 20 and speed
        // 2, so near is 8 and far 12. A negative speed swaps them, hence Min and Max below.
        float near = (middle - edge) / speed;
        float far = (middle + edge) / speed;
        enter = MathF.Max(enter, MathF.Min(near, far));
        leave = MathF.Min(leave, MathF.Max(near, far));
        return enter <= leave;
    }

    private bool ApartAlongFaces(in VolumeBounds other, Vector3 between) =>
        Apart(other, between, X) || Apart(other, between, Y) || Apart(other, between, Z);

    private bool ApartAlongEdges(in VolumeBounds other, Vector3 between) =>
        ApartAlongEdge(other, between, X) || ApartAlongEdge(other, between, Y) || ApartAlongEdge(other, between, Z);

    private bool ApartAlongEdge(in VolumeBounds other, Vector3 between, Vector3 edge) =>
        Apart(other, between, Vector3.Cross(edge, other.X))
        || Apart(other, between, Vector3.Cross(edge, other.Y))
        || Apart(other, between, Vector3.Cross(edge, other.Z));

    /// <summary>
    /// The axis needs no unit length, as both sides grow with it. Parallel edges give a zero axis,
    /// where 0 &gt; 0 parts nothing.
    /// </summary>
    private bool Apart(in VolumeBounds other, Vector3 between, Vector3 axis) =>
        MathF.Abs(Vector3.Dot(between, axis)) > (Shadow(axis) + other.Shadow(axis)) * Touching;

    private float Shadow(Vector3 axis) =>
        MathF.Abs(Vector3.Dot(X, axis)) + MathF.Abs(Vector3.Dot(Y, axis)) + MathF.Abs(Vector3.Dot(Z, axis));
}

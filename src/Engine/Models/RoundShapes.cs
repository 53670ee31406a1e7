using System.Numerics;

namespace Engine;

/// <summary>Shapes drawn by a line: turned on a lathe, bent as a tube, or cut from an outline.</summary>
public static class RoundShapes
{
    private const float SharpCorner = .6f;

    /// <summary>Turns a profile of (radius, height) points around the y axis. Bends of more than about 50 degrees stay sharp.</summary>
    public static void Lathe(this MeshBuilder mesh, ReadOnlySpan<Vector2> profile, int sides, float arc = 360)
    {
        Vector2? before = null;
        int[] previous = Array.Empty<int>();
        for (int i = 0; i + 1 < profile.Length; i++)
        {
            var normal = Outward(profile[i], profile[i + 1]);
            var next = i + 2 < profile.Length ? Outward(profile[i + 1], profile[i + 2]) : normal;
            if (before == null || Vector2.Dot(before.Value, normal) < SharpCorner)
                previous = Ring(mesh, profile[i], normal, sides, arc);

            var joined = Vector2.Dot(normal, next) < SharpCorner ? normal : Vector2.Normalize(normal + next);
            int[] ring = Ring(mesh, profile[i + 1], joined, sides, arc);
            for (int side = 0; side < sides; side++)
                mesh.Quad(previous[side], previous[side + 1], ring[side + 1], ring[side]);

            previous = ring;
            before = normal;
        }
    }

    /// <summary>A tube with round ends along a line of points that it follows smoothly. Radii are spread evenly over its length.</summary>
    public static void Tube(this MeshBuilder mesh, ReadOnlySpan<Vector3> points, ReadOnlySpan<float> radii, int sides, int steps)
    {
        int count = points.Length == 2 ? steps : (points.Length - 1) * steps;
        var side = Vector3.Zero;
        int[] previous = Array.Empty<int>();
        const int CapRings = 2;
        for (int i = -CapRings; i <= count + CapRings; i++)
        {
            float t = Math.Clamp(i / (float)count, 0, 1);
            var center = Along(points, t);
            var ahead = Vector3.Normalize(Along(points, t + .01f) - Along(points, t - .01f));
            side = side == Vector3.Zero ? Across(ahead) : Vector3.Normalize(side - ahead * Vector3.Dot(side, ahead));
            float radius = Spread(radii, t);
            int cap = i < 0 ? -i : Math.Max(i - count, 0);
            float tilt = cap * MathF.PI / 2 / CapRings * (i < 0 ? -1 : 1);
            var other = Vector3.Cross(ahead, side);
            int[] ring = new int[sides + 1];
            for (int k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(k % sides * MathF.Tau / sides);
                var normal = (side * cos + other * sin) * MathF.Cos(tilt) + ahead * MathF.Sin(tilt);
                ring[k] = mesh.Add(center + normal * radius, normal, new Vector2(k / (float)sides, t));
                if (k > 0 && previous.Length > 0)
                    mesh.Quad(previous[k - 1], previous[k], ring[k], ring[k - 1]);
            }

            previous = ring;
        }
    }

    /// <summary>
    /// Cuts an outline in the x-y plane out of soft material: <paramref name="depth"/> thick, its faces raised by
    /// <paramref name="pillow"/>. The outline must be visible as a whole from its middle.
    /// </summary>
    public static void Cut(this MeshBuilder mesh, ReadOnlySpan<Vector2> outline, float depth, float pillow)
    {
        var middle = Vector2.Zero;
        foreach (var point in outline)
            middle += point / outline.Length;

        CutFace(mesh, outline, middle, -1, depth / 2, pillow);
        CutFace(mesh, outline, middle, 1, depth / 2, pillow);
    }

    /// <summary>One face with its half of the rim: a fan around the middle, then a ring that leads to the edge.</summary>
    private static void CutFace(MeshBuilder mesh, ReadOnlySpan<Vector2> outline, Vector2 middle, int face, float half, float pillow)
    {
        int count = outline.Length;
        var forward = new Vector3(0, 0, face);
        int center = mesh.Add(new Vector3(middle, face * (half + pillow)), forward, new Vector2(.5f));
        int[] inner = new int[count], rim = new int[count], edge = new int[count];
        for (int i = 0; i < count; i++)
        {
            var across = Outward(outline[(i + count - 1) % count], outline[(i + 1) % count]);
            var outward = new Vector3(Vector2.Dot(across, outline[i] - middle) < 0 ? -across : across, 0);
            var slope = pillow > 0 ? outward : Vector3.Zero;
            inner[i] = mesh.Add(new Vector3(Vector2.Lerp(middle, outline[i], .65f), face * (half + pillow * .75f)), forward + slope * .25f);
            rim[i] = mesh.Add(new Vector3(outline[i], face * half), forward + slope * .8f);
            edge[i] = mesh.Add(new Vector3(outline[i], 0), outward);
        }

        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            mesh.Triangle(center, inner[i], inner[next]);
            mesh.Quad(inner[i], inner[next], rim[next], rim[i]);
            mesh.Quad(rim[i], rim[next], edge[next], edge[i]);
        }
    }

    /// <summary>A flat round disc facing up, from full colour in the middle to <paramref name="edge"/> opacity at its rim.</summary>
    public static void Disc(this MeshBuilder mesh, Vector2 radius, int sides, float edge)
    {
        int center = mesh.Add(Vector3.Zero, Vector3.UnitY, new Vector2(.5f));
        int firstInner = 0, firstOuter = 0, inner = 0, outer = 0;
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var place = new Vector3(cos * radius.X, 0, sin * radius.Y);
            var picture = new Vector2(cos, -sin) / 2;
            int nextInner = i == sides
                ? firstInner
                : mesh.Add(place * .6f, Vector3.UnitY, picture * .6f + new Vector2(.5f), (1 + edge * 2) / 3);
            int nextOuter = i == sides ? firstOuter : mesh.Add(place, Vector3.UnitY, picture + new Vector2(.5f), edge);
            if (i == 0)
            {
                firstInner = nextInner;
                firstOuter = nextOuter;
            }
            else
            {
                mesh.Triangle(center, inner, nextInner);
                mesh.Quad(inner, nextInner, nextOuter, outer);
            }

            inner = nextInner;
            outer = nextOuter;
        }
    }

    /// <summary>An upright card facing -z, towards the viewer, that a picture fills.</summary>
    public static void Card(this MeshBuilder mesh, Vector2 size)
    {
        int Corner(float x, float y) =>
            mesh.Add(new Vector3((x - .5f) * size.X, (y - .5f) * size.Y, 0), -Vector3.UnitZ, new Vector2(x, 1 - y));

        mesh.Quad(Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1));
    }

    private static int[] Ring(MeshBuilder mesh, Vector2 point, Vector2 normal, int sides, float arc)
    {
        int[] ring = new int[sides + 1];
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos((arc == 360 ? i % sides : i) * arc / 360 * MathF.Tau / sides);
            ring[i] = mesh.Add(new Vector3(point.X * sin, point.Y, point.X * cos), new Vector3(normal.X * sin, normal.Y, normal.X * cos));
        }

        return ring;
    }

    /// <summary>The outer side of a profile that runs from the bottom up.</summary>
    private static Vector2 Outward(Vector2 from, Vector2 to)
    {
        var along = to - from;
        return along == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new Vector2(along.Y, -along.X));
    }

    private static Vector3 Across(Vector3 ahead) =>
        Vector3.Normalize(Vector3.Cross(ahead, MathF.Abs(ahead.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY));

    private static float Spread(ReadOnlySpan<float> values, float t)
    {
        float at = t * (values.Length - 1);
        int i = Math.Min((int)at, Math.Max(values.Length - 2, 0));
        return values.Length == 1 ? values[0] : float.Lerp(values[i], values[i + 1], at - i);
    }

    /// <summary>A point of the smooth curve through all points; beyond its ends it runs on straight.</summary>
    private static Vector3 Along(ReadOnlySpan<Vector3> points, float t)
    {
        int last = points.Length - 1;
        float at = t * last;
        int i = Math.Clamp((int)MathF.Floor(at), 0, last - 1);
        Vector3 b = points[i], c = points[i + 1];
        if (last == 1 || at < 0 || at > last)
            return b + (c - b) * (at - i);

        Vector3 a = i > 0 ? points[i - 1] : 2 * b - c, d = i + 2 <= last ? points[i + 2] : 2 * c - b;
        return Curve.At(a, b, c, d, at - i);
    }
}

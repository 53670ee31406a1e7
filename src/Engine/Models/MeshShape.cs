using System.Numerics;

namespace Engine;

/// <summary>The triangles of one shape in a mesh. A closed one hides what lies within it.</summary>
internal sealed class MeshShape
{
    /// <summary>Rounding mustn't take what lies on the outside for hidden.</summary>
    private const float Skin = 1e-3f;

    /// <summary>The planes of the triangles, facing outwards. What lies behind all of them is inside, whatever the body's form.</summary>
    private readonly Vector4[] sides;
    private readonly uint joints;
    private readonly Bounds box = Bounds.None;

    /// <param name="first">The number of its first index; it reaches to the last one.</param>
    public MeshShape(ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> indices, int first, bool hides)
    {
        First = first;
        End = indices.Length;
        joints = corners[indices[first]].Joints;
        sides = hides ? new Vector4[(End - first) / 3] : [];
        for (int i = first; i < End; i += 3)
        {
            Vector3 a = corners[indices[i]].Position, b = corners[indices[i + 1]].Position, c = corners[indices[i + 2]].Position;
            box = box.With(a).With(b).With(c);
            if (!hides)
                continue;

            var outwards = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            sides[(i - first) / 3] = new Vector4(outwards, -Vector3.Dot(outwards, a));
        }
    }

    public int First { get; }

    public int End { get; }

    public bool MayHide(MeshShape other)
    {
        var shared = Vector3.Min(box.Max, other.box.Max) - Vector3.Max(box.Min, other.box.Min);
        return sides.Length > 0 && shared is { X: >= 0, Y: >= 0, Z: >= 0 };
    }

    /// <summary>Whether a corner lies within the body and moves along with it.</summary>
    public bool Holds(in Vertex corner)
    {
        var place = corner.Position;
        if (corner.Joints != joints || place != Vector3.Clamp(place, box.Min, box.Max))
            return false;

        var point = new Vector4(place, 1);
        foreach (var side in sides)
        {
            if (Vector4.Dot(side, point) > -Skin)
                return false;
        }

        return true;
    }
}

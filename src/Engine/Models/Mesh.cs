using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a mesh, as the GPU reads it.</summary>
/// <param name="Normal">Three signed bytes.</param>
/// <param name="Color">Red, green, blue and opacity, a byte each.</param>
/// <param name="Joints">Two joint numbers and the weight of the second, a byte each.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public readonly record struct Vertex(Vector3 Position, uint Normal, uint Color, uint Joints, Vector2 Picture);

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static readonly Bounds None = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this box after it was moved, turned and scaled.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        if (IsEmpty)
            return this;
        var center = Vector3.Transform(Center, matrix);
        var half = Size / 2;
        var reach = new Vector3(
            Reach(half, matrix.M11, matrix.M21, matrix.M31),
            Reach(half, matrix.M12, matrix.M22, matrix.M32),
            Reach(half, matrix.M13, matrix.M23, matrix.M33));
        return new Bounds(center - reach, center + reach);
    }

    private static float Reach(Vector3 half, float x, float y, float z) =>
        MathF.Abs(half.X * x) + MathF.Abs(half.Y * y) + MathF.Abs(half.Z * z);
}

/// <summary>Triangles ready for drawing. Once made, a mesh never changes, so that the GPU's copy stays right.</summary>
public sealed class Mesh(Vertex[] vertices, ushort[] indices, Bounds bounds)
{
    public Vertex[] Vertices { get; } = vertices;

    public ushort[] Indices { get; } = indices;

    /// <summary>The box around the mesh in its pose of rest.</summary>
    public Bounds Bounds { get; } = bounds;

    public int TriangleCount => Indices.Length / 3;
}

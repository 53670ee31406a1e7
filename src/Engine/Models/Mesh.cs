using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a mesh, as the GPU reads it.</summary>
/// <param name="Normal">Three signed bytes.</param>
/// <param name="Color">Red, green, blue and opacity, a byte each.</param>
/// <param name="Joints">Two joint numbers and the weight of the second, a byte each.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public readonly record struct Vertex(Vector3 Position, uint Normal, uint Color, uint Joints, Vector2 Picture);

/// <summary>Triangles ready for drawing. Once made, a mesh never changes, so that the GPU's copy stays right.</summary>
public sealed class Mesh(Vertex[] vertices, ushort[] indices, Bounds bounds)
{
    public Vertex[] Vertices { get; } = vertices;

    public ushort[] Indices { get; } = indices;

    /// <summary>The box around the mesh in its pose of rest.</summary>
    public Bounds Bounds { get; } = bounds;

    public int TriangleCount => Indices.Length / 3;
}

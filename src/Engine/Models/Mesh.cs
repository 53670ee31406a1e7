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
/// <param name="hidden">How many triangles, the last ones, lie where nobody can look.</param>
public sealed class Mesh(Vertex[] vertices, ushort[] indices, Bounds bounds, int hidden = 0)
{
    public Vertex[] Vertices { get; } = vertices;

    public ushort[] Indices { get; } = indices;

    /// <summary>The box around the mesh in its pose of rest.</summary>
    public Bounds Bounds { get; } = bounds;

    /// <summary>The triangles that can be seen. Those behind them in <see cref="Indices"/> only throw shadows.</summary>
    public int TriangleCount => Indices.Length / 3 - hidden;
}

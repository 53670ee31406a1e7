/*
 * Builds one mesh for the whole board from the cells' local places and colours, and replaces the
 * earlier mesh on each call. Triangles share no vertices, so each cell adds 18, all in its own
 * colour.
 */
using System.Numerics;
using Engine;
using GameScene;

/// <summary>The board's floor: six triangles for each place, in the place's colour.</summary>
public sealed class HexMesh : Component
{
    private static readonly Vector3 towardsViewer = -Vector3.UnitZ;

    /// <summary>Null until the board has been laid.</summary>
    public Mesh? hexMesh { get; private set; }

    public List<Vector3> vertices { get; } = [];

    public List<Vector4> colors { get; } = [];

    public List<int> triangles { get; } = [];

    public void Triangulate(IReadOnlyList<HexCell> cells)
    {
        // The lists start empty together with the new builder, since their count serves below as
        // its vertex number.
        vertices.Clear();
        colors.Clear();
        triangles.Clear();

        var builder = new MeshBuilder();
        foreach (var cell in cells)
        {
            builder.Paint = new Paint(cell.color, cell.color, 0, 1);
            var centre = cell.LocalPlace;
            for (int corner = 0; corner < 6; corner++)
            {
                // The second cell begins at 18, so its first triangle joins 18, 19 and 20.
                int first = vertices.Count;
                var one = HexMetrics.corners[corner];
                // Corner 5 reads entry 6, the repeated first corner, which closes the hexagon.
                var next = HexMetrics.corners[corner + 1];
                foreach (var point in (ReadOnlySpan<Vector3>)[centre, centre + one, centre + next])
                {
                    vertices.Add(point);
                    colors.Add(cell.color);
                    triangles.Add(builder.Add(point, towardsViewer));
                }

                builder.Triangle(first, first + 1, first + 2);
            }
        }

        hexMesh = builder.Build();
    }
}

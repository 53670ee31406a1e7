using System.Numerics;
using Engine;

namespace RedidAdidovOzara;

/// <summary>Places an object's children in rows that grow upwards.</summary>
public sealed class Grid : Component
{
    /// <summary>Children in a row; 0 for a single row, -1 for a single column that grows downwards.</summary>
    public int col { get; set; } = 1;

    public Vector3 startPos { get; set; }

    public float distanceX { get; set; } = 1;

    public float distanceY { get; set; } = 1;

    public void grid()
    {
        foreach (var (i, child) in Object.Children.Index())
        {
            var (x, y) = col switch { 0 => (i, 0), < 0 => (0, -i), _ => (i % col, i / col) };
            child.Position = startPos + new Vector3(distanceX * x, distanceY * y, 0);
        }
    }

    protected override void Created() => grid();
}

using System.Numerics;
using Engine;

namespace RedidAdidovOzara;

public enum Axis { Horizontal, Vertical }

/// <summary>Places an object's children in rows or columns that grow to the right and downwards.</summary>
public sealed class mjtool_ObjGrid : Component
{
    /// <summary>Places them as soon as the template is made.</summary>
    public bool AutoGrid { get; set; }

    public Axis StartAxis { get; set; }

    public int AxisCount { get; set; } = 2;

    public Vector2 cellSize { get; set; } = Vector2.One;

    public Vector3 StartOffset { get; set; }

    public void Grid()
    {
        Log.Info("排列");
        foreach (var (i, child) in Object.Children.Index())
        {
            var (across, along) = Math.DivRem(i, Math.Max(1, AxisCount));
            var (x, y) = StartAxis == Axis.Horizontal ? (along, across) : (across, along);
            child.Position = StartOffset + new Vector3(cellSize.X * x, -cellSize.Y * y, 0);
        }
    }

    protected override void Created()
    {
        if (AutoGrid)
            Grid();
    }
}

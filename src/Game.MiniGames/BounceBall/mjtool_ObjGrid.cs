using System.Numerics;
using Engine;

namespace BounceBallScene;

public enum Axis { Horizontal, Vertical }

/// <summary>An aid for laying out templates: puts its children on a grid that fills rightwards and downwards.</summary>
[PublicAPI]
public sealed class mjtool_ObjGrid : Component
{
    public bool AutoGrid;
    public Axis StartAxis;
    public int AxisCount = 2;
    public Vector2 cellSize = Vector2.One;
    public Vector3 StartOffset;

    protected override void Created()
    {
        for (int i = 0; AutoGrid && i < Object.Children.Count; i++)
        {
            var (across, along) = Math.DivRem(i, Math.Max(1, AxisCount));
            var cell = StartAxis == Axis.Horizontal ? new Vector2(along, -across) : new Vector2(across, -along);
            Object.Children[i].Position = new Vector3(cell * cellSize, 0) + StartOffset;
        }
    }
}

using System.Numerics;
using Engine;
using static Davo3VScene.GroundToy;

namespace Davo3VScene;

/// <summary>The nearest wall on each side of a toy, found with two rays a side along the toy's edges.</summary>
public sealed class ToyWallBounds(Vector3 toySize)
{
    private const float Far = 1000;
    private const uint DefaultLayer = 1;
    private const int X = 0, Z = 2;

    private readonly Side[] sides = InitBoundParam();
    private readonly List<VolumeHit> hits = [];
    private readonly List<(string Wall, float At)> ahead = [];

    /// <summary>The first position on the grid at which the toy's edge reaches a wall.</summary>
    /// <param name="half">Half the toy's size.</param>
    /// <param name="cells">Cells to a unit.</param>
    /// <param name="forward">Whether the wall lies towards greater numbers.</param>
    /// <param name="wall">The position of the wall's face.</param>
    public static float CalculateBoundPosition(float half, float cells, bool forward, float wall)
    {
        double reached = Math.Round(forward ? wall - half : wall + half, 2, MidpointRounding.AwayFromZero) * cells;
        return (float)(forward ? Math.Ceiling(reached) : Math.Floor(reached)) / cells;
    }

    public float GetBoundPositionX(bool right) => CalculateBoundPosition(
        toySize.X / 2, DragToyTool.CELL_DRAG_STEP_X, right, SideOf(right ? BoundDirectionEnum.Right : BoundDirectionEnum.Left).Bound);

    public float GetBoundPositionZ(bool up) => CalculateBoundPosition(
        toySize.Z / 2, DragToyTool.CELL_DRAG_STEP_Z, up, SideOf(up ? BoundDirectionEnum.Up : BoundDirectionEnum.Down).Bound);

    public void RayTouchWallPoint(SceneObject origin)
    {
        for (int i = 0; i < sides.Length; i += 2)
        {
            Look(origin, sides[i], opposite: sides[i + 1]);
            Look(origin, sides[i + 1], opposite: sides[i]);
        }
    }

    /// <summary>
    /// No wall is known yet on any side. The order is that of <see cref="BoundDirectionEnum"/>, in which opposite sides follow each other.
    /// </summary>
    private static Side[] InitBoundParam() => [new(X, -1), new(X, 1), new(Z, 1), new(Z, -1)];

    private static bool IsOnTerrain(int axis, float at) =>
        axis == X ? MathF.Abs(at) < YardGroundTool.terrainW : at > YardGroundTool.terrainDown && at < YardGroundTool.terrainUp;

    private Side SideOf(BoundDirectionEnum direction) => sides[(int)direction];

    /// <summary>Looks for the nearest wall on a side. What was found there before stays until other walls are seen.</summary>
    private void Look(SceneObject origin, Side side, Side opposite)
    {
        var from = origin.Position;

        // A toy may stand up to a cell inside a wall. The middle of a small one is past its face then, and must still find it.
        from[side.Axis] -= side.Sign * MathF.Max(0, DragToyTool.CellSize[side.Axis] - (toySize[side.Axis] / 2));
        var edge = Vector3.Zero.WithElement(Z - side.Axis, toySize[Z - side.Axis] / 2);
        ahead.Clear();
        Cast(origin.World, from - edge, side, opposite);
        Cast(origin.World, from + edge, side, opposite);
        if (ahead.Count == 0)
            return;

        string walls = string.Concat(ahead.Select(hit => hit.Wall).Distinct());
        if (walls != side.Walls)
        {
            side.Walls = walls;
            side.Bound = side.Sign * Far;
        }

        foreach (var (_, at) in ahead)
        {
            if (side.IsBeyond(side.Bound, at) || !side.IsBeyond(side.Bound, from[side.Axis]))
                side.Bound = at;
        }
    }

    private void Cast(World world, Vector3 from, Side side, Side opposite)
    {
        world.Physics.Volumes.Cast(new Ray(from, Vector3.Zero.WithElement(side.Axis, side.Sign)), Far, hits, DefaultLayer);
        foreach (var hit in hits)
        {
            float at = hit.Point[side.Axis];
            if (hit.Volume.Collider?.Object is { Tag: MainView.TAG_GROUND_BG } wall && IsOnTerrain(side.Axis, at)
                && side.IsBeyond(at, from[side.Axis]) && side.IsBeyond(at, opposite.Bound))
                ahead.Add((wall.Name, at));
        }
    }

    private sealed class Side(int axis, int sign)
    {
        public int Axis => axis;

        public int Sign => sign;

        /// <summary>Where the nearest wall begins; far away while none is known.</summary>
        public float Bound { get; set; } = sign * Far;

        /// <summary>The names of the walls that were last found on this side.</summary>
        public string Walls { get; set; } = "";

        public bool IsBeyond(float one, float other) => (one - other) * sign > 0;
    }
}

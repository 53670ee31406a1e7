using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>The board's geometry and physics layers.</summary>
public static class Field
{
    public const int Columns = 11;
    public const int TopRow = 6;
    public const int LosingRow = -6;
    public const float BallRadius = 0.15f;
    public const int BallLayer = 24;
    public const int WallLayer = 25;
    public const int BottomLayer = 26;

    private const float Cell = 0.98f;
    private const float FlattestAim = 5 * Angle.ToRadians;
    private static readonly Vector3 offsetPos = new(-4.91f, 0.57f, 0);

    public static Vector3 PlaceOf(Vector2 cell) => new Vector3(cell * Cell, 0) + offsetPos;

    /// <summary>The direction of a shot at a point. It always leads upwards: a point below the line counts as its mirror image.</summary>
    public static Vector2 Aim(Vector2 from, Vector2 at)
    {
        float angle = Math.Clamp(MathF.Abs(MathF.Atan2(at.Y - from.Y, at.X - from.X)), FlattestAim, MathF.PI - FlattestAim);
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }

    /// <summary>Moves an object one step towards a goal, and returns whether it is there.</summary>
    public static bool StepTowards(this SceneObject mover, Vector3 goal, float step)
    {
        var way = goal - mover.Position;
        bool arrives = way.Length() <= step;
        mover.Position = arrives ? goal : mover.Position + Vector3.Normalize(way) * step;
        return arrives;
    }

    /// <summary>The nearest solid thing in the way of a ball, other than the one that it starts from.</summary>
    public static CastHit? FirstSolid(List<CastHit> hits)
    {
        foreach (var hit in hits)
        {
            if (hit.Distance > 0.001f && !hit.Shape.IsTrigger && hit.Shape.Layer != BallLayer)
                return hit;
        }

        return null;
    }
}

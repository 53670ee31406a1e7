using System.Numerics;

namespace KVX;

/// <summary>
/// Where a dragged object may go. Borders lie on both sides of the middle; 0 is none. All ways to drag an object by the pointer keep to
/// these rules.
/// </summary>
internal static class DragBorders
{
    /// <summary>For a drag along one axis: the object stops at the border.</summary>
    public static Vector3 OnAxis(Vector3 now, Vector3 wanted, int axis, float border)
    {
        float to = wanted[axis];
        return now.WithElement(axis, IsOver(to, border) ? MathF.CopySign(border, to) : to);
    }

    /// <summary>For a drag along both axes: on an axis where the border is passed, the object stays where it is.</summary>
    public static Vector3 OnPlane(Vector3 now, Vector3 wanted, float borderX, float borderY) => new(
        IsOver(wanted.X, borderX) ? now.X : wanted.X,
        IsOver(wanted.Y, borderY) ? now.Y : wanted.Y,
        now.Z);

    private static bool IsOver(float to, float border) => border > 0 && MathF.Abs(to) >= border;
}

using System.Numerics;

namespace Engine;

/// <summary>Finds the point of an object that lies under a point of the screen.</summary>
public static class PointerGeometry
{
    /// <summary>Where the line of sight through a screen point meets the plane of an object, in the object's own coordinates.</summary>
    public static Vector2 PointOn(this Camera camera, SceneObject o, Vector2 screenPoint)
    {
        camera.TryPointOn(o, screenPoint, out var point);
        return point;
    }

    /// <summary>The same. False when the line doesn't meet the plane: the object is seen from its edge, or has no extent.</summary>
    public static bool TryPointOn(this Camera camera, SceneObject o, Vector2 screenPoint, out Vector2 point)
    {
        point = default;
        if (!Matrix4x4.Invert(o.Matrix, out var inverse))
            return false;

        var ray = camera.RayAt(screenPoint);
        var start = Vector3.Transform(ray.Start, inverse);
        var way = Vector3.TransformNormal(ray.Way, inverse);
        bool meets = MathF.Abs(way.Z) >= 1e-9f;
        var at = meets ? start - way * (start.Z / way.Z) : start;
        point = new Vector2(at.X, at.Y);
        return meets;
    }
}

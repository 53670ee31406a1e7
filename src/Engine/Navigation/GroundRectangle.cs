using System.Numerics;

namespace Engine;

/// <summary>A level rectangle that lies on the ground, turned about its middle by a yaw in degrees.</summary>
public readonly record struct GroundRectangle(Vector3 Middle, Vector2 Size, float Yaw = 0)
{
    internal Vector2 Right
    {
        get
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Yaw));
            return new Vector2(cos, -sin);
        }
    }

    /// <summary>A corner or any other point; x and z run from -1 to 1.</summary>
    public Vector3 At(float x, float z)
    {
        var right = Right;
        var forward = new Vector2(-right.Y, right.X);
        var offset = (right * (x * Size.X / 2)) + (forward * (z * Size.Y / 2));
        return Middle + new Vector3(offset.X, 0, offset.Y);
    }
}

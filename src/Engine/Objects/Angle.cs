/*
 * Turns angles in degrees into a quaternion and back. Of gives the same turn as went into
 * Rotation, but not always the same numbers: (100, 0, 0) comes back as (80, 180, 180).
 */
using System.Numerics;

namespace Engine;

/// <summary>Angles in degrees as content and rules give them: turned about z, then x, then y.</summary>
public static class Angle
{
    public const float ToRadians = MathF.PI / 180;

    public static Quaternion Rotation(Vector3 degrees)
    {
        var r = degrees * ToRadians;
        return Quaternion.CreateFromYawPitchRoll(r.Y, r.X, r.Z);
    }

    public static Vector3 Of(Quaternion q)
    {
        float sine = 2 * (q.W * q.X - q.Y * q.Z);
        Vector3 r;
        if (MathF.Abs(sine) > 0.99999f)
        {
            // With x at a quarter turn, y and z turn about the same axis, so z is set to 0 and y
            // takes the whole turn.
            r = new Vector3(MathF.CopySign(MathF.PI / 2, sine), 2 * MathF.Atan2(q.Y, q.W), 0);
        }
        else
        {
            r = new Vector3(
                MathF.Asin(sine),
                MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        }

        r /= ToRadians;
        return new Vector3(Positive(r.X), Positive(r.Y), Positive(r.Z));
    }

    private static float Positive(float degrees)
    {
        float x = degrees % 360;
        // Rounding noise such as -0.00005 becomes 0 here, not 359.99995.
        if (MathF.Abs(x) < 1e-4f)
            return 0;

        return x < 0 ? x + 360 : x;
    }
}

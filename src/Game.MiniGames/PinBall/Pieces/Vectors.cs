/*
 * Vector arithmetic shared by the aiming, the bounce walls and the holes.
 */
using System.Numerics;

namespace PinBallScene;

internal static class Vectors
{
    public static Vector2 AtMost(this Vector2 vector, float length) => vector.Length() > length ? vector.WithLength(length) : vector;

    /// <summary>
    /// A zero vector comes back as it is, since normalizing it would give NaN.
    /// </summary>
    public static Vector2 WithLength(this Vector2 vector, float length) => vector == default ? vector : Vector2.Normalize(vector) * length;

    public static float Cross(this Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}

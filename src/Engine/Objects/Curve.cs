using System.Numerics;

namespace Engine;

internal static class Curve
{
    /// <summary>A smooth way from the second point to the third, which comes from the first and goes on to the fourth.</summary>
    public static Vector3 At(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share) =>
        0.5f * (2 * b + (c - a) * share + (2 * a - 5 * b + 4 * c - d) * (share * share)
            + (3 * b - a - 3 * c + d) * (share * share * share));

    public static Vector2 At(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float share)
    {
        var place = At(new Vector3(a, 0), new(b, 0), new(c, 0), new(d, 0), share);
        return new(place.X, place.Y);
    }
}

/*
 * Leads a value through a list of points so that equal shares of the way cover equal distances.
 * The first call of Value lays the route from the start value and sums up the distances along it.
 * Each call then looks up the leg that holds the wanted distance and interpolates there.
 */
using System.Numerics;

namespace Engine;

/// <summary>Goes through several points at an even pace, straight or in one curve.</summary>
internal sealed class PathTween(SceneObject owner, Channel channel, IReadOnlyList<Vector3> points, float seconds, bool curved)
    : Tween(owner, owner, channel, new Vector4(points[^1], 0), seconds)
{
    private const int StepsPerLeg = 12;

    private Vector3[]? stops;
    private float[] lengths = [];

    protected override Vector4 Value(Vector4 from, Vector4 to, float way)
    {
        // Laid only now, as the start value is read when the tween begins.
        stops ??= Lay(new Vector3(from.X, from.Y, from.Z));
        float wanted = way * lengths[^1];
        int next = 1;
        while (next < stops.Length - 1 && lengths[next] < wanted)
            next++;

        float leg = lengths[next] - lengths[next - 1];
        // Lerp doesn't clamp, so an ease that overshoots runs on along the first or last leg. A
        // leg without length would divide by zero.
        return new Vector4(Vector3.Lerp(stops[next - 1], stops[next], leg <= 0 ? 1 : (wanted - lengths[next - 1]) / leg), 0);
    }

    private Vector3[] Lay(Vector3 from)
    {
        Vector3[] corners = [from, .. points];
        var result = curved ? Smooth(corners) : corners;
        lengths = new float[result.Length];
        for (int i = 1; i < result.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(result[i - 1], result[i]);

        return result;
    }

    private static Vector3[] Smooth(Vector3[] corners)
    {
        var result = new Vector3[(corners.Length - 1) * StepsPerLeg + 1];
        for (int i = 0; i < result.Length; i++)
        {
            // Three corners give 25 points; the last, i = 24, stays on leg 1 at share 1 and so
            // hits the final corner.
            int leg = Math.Min(i / StepsPerLeg, corners.Length - 2);
            var before = corners[Math.Max(leg - 1, 0)];
            var after = corners[Math.Min(leg + 2, corners.Length - 1)];
            result[i] = Curve.At(before, corners[leg], corners[leg + 1], after, i / (float)StepsPerLeg - leg);
        }

        return result;
    }
}

/*
 * Bends the line into a quadratic Bézier curve, whereas Tick sets it to two end points.
 */
using System.Numerics;
using Engine;

public sealed partial class FishingLine
{
    private const int CurvePoints = 100;

    /// <summary>Draws the line as a fixed curve.</summary>
    [PublicAPI]
    public void MakeLine()
    {
        Vector3 from = new(0, Eye, 0), over = new(1, Eye, 0), to = new(3.6f, 6.6f, 0);
        // t runs from 0 to 0.99, so the curve ends just short of its last point.
        Object.Get<Line>()!.Points = [.. Enumerable.Range(0, CurvePoints).Select(i => i / (float)CurvePoints)
            .Select(t => Vector3.Lerp(Vector3.Lerp(from, over, t), Vector3.Lerp(over, to, t), t))];
    }
}

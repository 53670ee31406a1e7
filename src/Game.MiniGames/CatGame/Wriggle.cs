using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>Ends every attempt: a cat that lies still hops, and one that stays up too long slips through the scenery.</summary>
internal sealed class Wriggle(Body2D[] segments)
{
    private const float StillWithin = 0.3f;
    private const float LongestStay = 20;
    private const float LongestSlip = 10;

    private Vector3 restingPlace;
    private float stillTime;
    private float freeTime;

    public int Count { get; private set; }

    /// <summary>Runs while the cat neither hangs nor lies in the tank.</summary>
    public void Step(float seconds, float patience)
    {
        var middle = segments[segments.Length / 2].Object.Position;
        if (Vector3.Distance(middle, restingPlace) > StillWithin)
        {
            restingPlace = middle;
            stillTime = 0;
        }

        if ((stillTime += seconds) > patience)
            Hop(towardsRight: middle.X < 0 == (Count % 2 == 0));
        if ((freeTime += seconds) < LongestStay)
            return;

        int layer = freeTime < LongestStay + LongestSlip ? Layer.Slipping : Layer.Falling;
        foreach (var segment in segments)
            segment.Object.Layer = layer;
    }

    private void Hop(bool towardsRight)
    {
        stillTime = 0;
        Count++;

        foreach (var segment in segments)
        {
            segment.IsAwake = true;
            segment.Velocity = new Vector2(towardsRight ? 2.2f : -2.2f, 4);
        }
    }
}

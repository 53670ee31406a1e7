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

    /// <summary>The seconds for which the cat has lain there.</summary>
    private float stillTime;

    /// <summary>The seconds that it has neither hung nor lain in the tank, in all.</summary>
    private float freeTime;

    /// <summary>How often it has hopped.</summary>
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

        stillTime += seconds;
        if (stillTime > patience)
        {
            // Towards the middle of the room first, then to and fro.
            bool isLeft = middle.X < 0;
            Hop(towardsRight: Count % 2 == 0 ? isLeft : !isLeft);
        }

        freeTime += seconds;
        if (freeTime < LongestStay)
            return;

        // For some seconds it slips through the scenery; if that doesn't free it, it falls through everything.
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

using System.Numerics;

namespace Engine;

/// <summary>Notes when something flat moves so fast across the screen that it would look rough with fewer pictures.</summary>
internal sealed class Haste(World world)
{
    /// <summary>The share of the screen's width in a tick. At this pace a thing crosses the screen within three seconds.</summary>
    private const float FastWay = 1 / 180f;

    /// <summary>Between two movements that belong together there may be such a pause.</summary>
    private const int TicksUntilCalm = 30;

    /// <summary>What wasn't drawn for longer has come anew, and its last place says nothing.</summary>
    private const int LongestGap = 4;

    private long lastFast;

    public bool IsCalm => world.Time.Ticks - lastFast > TicksUntilCalm;

    /// <summary>To be called for each thing that is drawn.</summary>
    public void See(in FlatThing flat, float width)
    {
        var visual = flat.Visual;
        var bounds = visual.Bounds;
        var corner = flat.Matrix.MapPoint(bounds.Left, bounds.Top);
        var place = new Vector2(corner.X, corner.Y);
        long passed = world.Time.Ticks - visual.SeenAt;
        if (passed is > 0 and <= LongestGap && Vector2.Distance(place, visual.SeenCorner) > width * FastWay * passed)
            lastFast = world.Time.Ticks;

        visual.SeenCorner = place;
        visual.SeenAt = world.Time.Ticks;
    }
}

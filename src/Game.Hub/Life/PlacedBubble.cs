using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// A speech bubble that stays in the part of the screen that the hub's buttons leave free, and moves above older bubbles that it would
/// cover. It hides when there is no room for it, or when its speaker isn't in sight. Places are relative to the middle of the screen, with
/// y up.
/// </summary>
public abstract class PlacedBubble : Component
{
    private const float Gap = 26;
    private const float Glide = 0.2f;

    private static readonly PerWorld<List<PlacedBubble>> shown = new(() => []);

    private float? lift;

    /// <summary>The part of the screen that the hub's buttons leave free.</summary>
    public static Area Free { get; } = new(new Vector2(-416, -730), new Vector2(416, 610));

    /// <summary>The area that the bubble takes on the screen; null while it hides.</summary>
    [NotASetting]
    public Area? Place { get; private set; }

    protected override void Enabled()
    {
        lift = null;
        shown.Value.Add(this);
    }

    protected override void Disabled()
    {
        Place = null;
        shown.Value.Remove(this);
    }

    /// <summary>
    /// Finds a place for the bubble. Returns how far it is to be drawn from the wanted place in this frame; null when it has to hide.
    /// </summary>
    /// <param name="wanted">The lower left corner of the place above the speaker.</param>
    protected Vector2? Settle(Vector2 speaker, Vector2 wanted, Vector2 size)
    {
        bool isInSight = MathF.Abs(speaker.X) < World.Screen.X / 2 && speaker.Y > Free.Min.Y - 100 && speaker.Y < Free.Max.Y + 100;
        Place = isInSight ? FindRoom(Vector2.Clamp(wanted, Free.Min, Free.Max - size), size) : null;
        if (Place is not { } place)
            return null;

        var shift = place.Min - wanted;
        lift = float.Lerp(lift ?? shift.Y, shift.Y, Glide);
        return shift with { Y = lift.Value };
    }

    /// <summary>How far to the side the bubble has to go where something else hangs that takes taps; 0 where nothing does.</summary>
    protected virtual float StepAside(Area place) => 0;

    private Area? FindRoom(Vector2 corner, Vector2 size)
    {
        while (corner.Y + size.Y <= Free.Max.Y + 1)
        {
            var place = new Area(corner, corner + size);
            if (OlderOneAt(place) is { } taken)
            {
                corner.Y = taken.Max.Y + Gap;
                continue;
            }

            var aside = new Vector2(StepAside(place), 0);
            var beside = new Area(place.Min + aside, place.Max + aside);
            if (OlderOneAt(beside) == null)
                return beside;

            corner.Y += Gap;
        }

        return null;
    }

    private Area? OlderOneAt(Area place)
    {
        foreach (var other in shown.Value)
        {
            if (other == this)
                break;
            if (other.Place is { } taken && taken.Overlaps(place))
                return taken;
        }

        return null;
    }

    public readonly record struct Area(Vector2 Min, Vector2 Max)
    {
        public bool Contains(Vector2 point) => point.X > Min.X && point.X < Max.X && point.Y > Min.Y && point.Y < Max.Y;

        public bool Overlaps(Area other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;
    }
}

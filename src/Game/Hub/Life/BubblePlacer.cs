using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Keeps a speech bubble in the middle of the screen that the hub's buttons leave free, and above older bubbles that it would cover.
/// Its parent follows the speaker, counted from the middle of the screen. A bubble without room or without a speaker in sight hides.
/// </summary>
public sealed class BubblePlacer : Component
{
    private const float Gap = 26;
    private const float TailMargin = 56;
    private const float Glide = 0.2f;

    private static readonly PerWorld<List<BubblePlacer>> shown = new(() => []);

    private float? lift;

    /// <summary>The free middle, from the middle of the screen with y up.</summary>
    public static Area Free { get; } = new(new Vector2(-416, -730), new Vector2(416, 610));

    /// <summary>Where the bubble belongs; null while it hides.</summary>
    [NotASetting]
    public Area? Place { get; private set; }

    private SceneObject Bubble => field ??= Object.Need("customerBubble");

    private SceneObject Tail => field ??= Object.Need("customerBubbleA");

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

    protected override void LateTick()
    {
        var speaker = Object.Parent!.Rect!.Offset;
        var size = Bubble.Rect!.Size;
        var wanted = speaker + Bubble.Rect.Offset - new Vector2(size.X / 2, 0);
        bool isInSight = MathF.Abs(speaker.X) < World.Screen.X / 2 && speaker.Y > Free.Min.Y - 100 && speaker.Y < Free.Max.Y + 100;
        Place = isInSight ? FindRoom(Vector2.Clamp(wanted, Free.Min, Free.Max - size), size) : null;
        Bubble.LocalScale = Tail.LocalScale = Place != null ? Vector3.One : Vector3.Zero;
        if (Place is not { } place) return;

        var shift = place.Min - wanted;
        lift = float.Lerp(lift ?? shift.Y, shift.Y, Glide);
        Object.Rect!.Offset = shift with { Y = lift.Value };
        float reach = MathF.Max((size.X / 2) - TailMargin, 0);
        Tail.Rect!.Offset = Tail.Rect.Offset with { X = Math.Clamp(-shift.X, -reach, reach) };
    }

    private Area? FindRoom(Vector2 corner, Vector2 size)
    {
        while (corner.Y + size.Y <= Free.Max.Y + 1)
        {
            var place = new Area(corner, corner + size);
            if (OlderOneAt(place) is not { } taken) return place;
            corner.Y = taken.Max.Y + Gap;
        }
        return null;
    }

    private Area? OlderOneAt(Area place)
    {
        foreach (var other in shown.Value)
        {
            if (other == this) break;
            if (other.Place is { } taken && taken.Overlaps(place)) return taken;
        }
        return null;
    }

    public readonly record struct Area(Vector2 Min, Vector2 Max)
    {
        public bool Overlaps(Area other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;
    }
}

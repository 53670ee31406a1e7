using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// The guests who can take the cat that the player carries. Each has a paw on their lap, and the one on whose lap the cat would land has a
/// larger one.
/// </summary>
internal sealed class FreeLaps(CustomerCyc3D cafe, Camera camera)
{
    private const string Mark = "du/yard/lap";
    private const float Larger = 1.5f, Growing = 12;

    /// <summary>Pixels by which the pointer may miss the middle of a guest, and the cat above it the middle of a lap.</summary>
    private const float NearGuest = 150, NearLap = 100;

    /// <summary>From the height of the lap to the feet and to the head.</summary>
    private static readonly Vector3 down = new(0, -2.4f, 0), up = new(0, 2.3f, 0);

    /// <summary>The middle of a cat that hangs from the player's hand, above the floor.</summary>
    private static readonly Vector3 hanging = new(0, 5.5f, 0);

    /// <summary>So far towards the camera, arms and table don't hide the paw.</summary>
    private static readonly Vector3 before = new(0, 1.1f, -2.5f);

    private readonly Dictionary<BarCustomer3D, SceneObject> marks = [];
    private Vector2 pointer;
    private Vector3 floor;

    /// <summary>The guest on whose lap the cat lands when the player lets go of it now.</summary>
    public BarCustomer3D? Chosen { get; private set; }

    private IEnumerable<BarCustomer3D> Guests => cafe.Guests.All.Select(entry => entry.obj.Alive()).OfType<BarCustomer3D>();

    /// <param name="above">The point of the floor that the pointer means. The cat hangs above it.</param>
    public void Follow(Vector2 at, Vector3 above)
    {
        pointer = at;
        floor = above;
        Chosen = FindMeant(guest => guest.HasFreeLap);
        foreach (var guest in Guests.Where(guest => guest.HasFreeLap && !marks.ContainsKey(guest)))
            marks[guest] = MakeMark(guest);

        foreach (var (guest, mark) in marks)
        {
            mark.ActiveSelf = guest.Alive() is { HasFreeLap: true };
            var pop = mark.Need("pop");
            float size = guest == Chosen ? Larger : 1;
            pop.LocalScale = Vector3.Lerp(pop.LocalScale, new Vector3(size), Math.Min(Growing * cafe.World.Time.Delta, 1));
        }
    }

    /// <summary>Takes the paws away, as the player has let go of the cat.</summary>
    public void Clear()
    {
        foreach (var mark in marks.Values)
            mark.Alive()?.Destroy();

        marks.Clear();
    }

    /// <summary>
    /// Tells why the cat has landed on the floor. The guest says it whom the player meant. Otherwise this returns what the cat says.
    /// </summary>
    public string? ExplainMiss()
    {
        if (FindMeant(guest => !guest.HasFreeLap && guest.customerType != BarCustomer3D.PasserBy) is { } busy)
        {
            busy.CatPlay.DeclineCat();
            return null;
        }

        return Guests.Any(guest => guest.HasFreeLap) ? "我要坐腿上" : "等人坐下来";
    }

    private SceneObject MakeMark(BarCustomer3D guest)
    {
        var mark = cafe.World.Templates.Make(Mark, cafe.Object);
        mark.Position = guest.CatPlay.Lap + before;
        mark.Get<starAC>()!.starplay();
        return mark;
    }

    /// <summary>
    /// Finds the guest at whom the player aims: the one under the pointer, else the one whom it barely misses, else the one before whom the
    /// cat hangs, as some aim with the cat and not with the pointer.
    /// </summary>
    private BarCustomer3D? FindMeant(Func<BarCustomer3D, bool> isMeant)
    {
        foreach (var hit in cafe.World.Pointer.Hits)
        {
            if (hit.Object.Get<BarCustomer3D>() is { } touched && isMeant(touched))
                return touched;
        }

        var cat = OnScreen(floor + hanging);
        return Nearest(guest => FromBody(guest, pointer), NearGuest)
            ?? Nearest(guest => Vector2.Distance(OnScreen(guest.CatPlay.Lap), cat), NearLap);

        BarCustomer3D? Nearest(Func<BarCustomer3D, float> distance, float reach) =>
            Guests.Where(isMeant).MinBy(distance) is { } nearest && distance(nearest) < reach ? nearest : null;
    }

    private float FromBody(BarCustomer3D guest, Vector2 pointer)
    {
        // A guest on a chair reaches from their back to the knees.
        var middle = guest.CatPlay.Lap with { X = (guest.Object.Position.X + guest.CatPlay.Lap.X) / 2 };
        var low = OnScreen(middle + down);
        var high = OnScreen(middle + up);
        float share = Math.Clamp(Vector2.Dot(pointer - low, high - low) / (high - low).LengthSquared(), 0, 1);
        return Vector2.Distance(pointer, Vector2.Lerp(low, high, share));
    }

    private Vector2 OnScreen(Vector3 point) => camera.WorldToScreen(point).AsVector2();
}

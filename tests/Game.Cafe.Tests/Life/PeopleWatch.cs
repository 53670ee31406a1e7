/*
 * Watches the people of a cafe from one call of Look to the next. Each look compares living guests
 * and clerks with the place and state remembered from the look before, and fails the test at the
 * first broken rule. On some ticks it also compares the cafe's lists of taken seats, pastimes and
 * bar places with what the guests themselves claim. The memory in `last` means something only
 * while looks follow closely, so a test that lets time pass unwatched calls Forget, or an ordinary
 * walk would count as a jump.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using static CustomerState;

namespace Game.Tests.Hub;

/// <summary>Follows guests and staff, and fails at the first who sticks, jumps, stands in furniture or keeps a place.</summary>
internal sealed class PeopleWatch(CustomerCyc3D cafe)
{
    private const float LongestStep = 0.3f;

    /// <summary>
    /// Since is the second of the last move or change of state, so the time that has passed from it
    /// is how long somebody has stood still.
    /// </summary>
    private readonly Dictionary<Person, (Vector3 Place, int State, double Since)> last = [];

    /// <summary>The states that somebody was in.</summary>
    public SortedSet<string> Seen { get; } = [];

    private World World => cafe.World;

    public void Look()
    {
        foreach (var entry in cafe.customer_list)
        {
            if (entry.obj.Alive() is { } guest)
                Watch(guest, guest.m_state, LongestStay(guest), IsOnFoot(guest));
        }

        foreach (var slot in cafe.clerk_list)
        {
            if (slot.obj is { } clerk)
                Watch(clerk, clerk.m_state, clerk.m_state is ClerkState.None or ClerkState.Waiting ? 300 : 40, true);
        }

        // Runs only when a look falls on a tick that 30 divides; looks at other ticks skip the
        // places.
        if (World.Time.Ticks % 30 == 0)
            CheckPlaces();
    }

    /// <summary>For a time in which nobody looks.</summary>
    public void Forget() => last.Clear();

    /// <summary>Seconds. A guest at the bar may have seven orders before theirs.</summary>
    private static float LongestStay(BarCustomer3D guest) => guest.m_state switch
    {
        Dining => 126,
        Order => 90,
        PlayArcGame => 62,
        PlayPiano => 48,
        SitPlayWithCat => 120,
        _ => guest.IsWalking ? 3 : 35,
    };

    /// <summary>
    /// False switches off the two furniture checks in Watch, which a diner or a seated pianist
    /// would fail.
    /// </summary>
    private static bool IsOnFoot(BarCustomer3D guest) => guest.n_state != Dining && (guest.m_state != PlayPiano || guest.IsWalking);

    /// <summary>
    /// Zero stands for no place and is dropped. Duplicates stay, so two guests on seat 3 give [3,
    /// 3] against [3] and fail.
    /// </summary>
    private static void Holds(Places places, IEnumerable<int> held) =>
        Assert.Equal(held.Where(id => id != 0).Order(), Enumerable.Range(1, places.Count).Where(places.IsTaken));

    private void Watch(Person person, Enum state, float longestStay, bool isOnFoot)
    {
        var place = person.Object.Position;
        double now = World.Time.Now;
        int number = Convert.ToInt32(state);
        // Somebody new gets their own place and state -1: the step is 0, but the state counts as
        // changed, which starts the clock.
        var was = last.GetValueOrDefault(person, (Place: place, State: -1, Since: now));
        float step = Vector3.Distance(place, was.Place);
        if (number != was.State)
            Seen.Add(state.ToString());
        if (step > 0 || number != was.State)
            was.Since = now;

        // The first true condition names the fault. The state before this look sets the allowance:
        // up to 1 after Dining, else 0.3.
        string? fault = step > (was.State == (int)Dining ? 1 : LongestStep) ? $"jumped by {step}"
            : now - was.Since > longestStay ? "stands for ever"
            : place.Y < 0.45f ? "is below the floor"
            : isOnFoot && !World.Navigation.TryFindNearest(place, 0.6f, NavigationMap.AllAreas, out _) ? "is in a thing"
            : isOnFoot && IsInSeat(place) ? "walks through a seat"
            : null;
        if (fault != null)
            Assert.Fail($"{person.GetType().Name} {person.Name} {fault} at {place}, in {state}, second {now:0}");

        last[person] = (place, number, was.Since);
    }

    private bool IsInSeat(Vector3 place)
    {
        for (int id = 1; id <= cafe.StoreChairs.Count; id++)
        {
            // Ids count from 1, Seats from 0. Y is cleared to measure along the floor alone.
            if (cafe.StoreChairs.Exists(id) && ((cafe.Layout.Seats[id - 1].Spot.Place - place) with { Y = 0 }).Length() < 0.6f)
                return true;
        }

        return false;
    }

    private void CheckPlaces()
    {
        var guests = cafe.customer_list.Select(entry => entry.obj.Alive()).OfType<BarCustomer3D>().ToList();
        var seats = guests.Select(guest => guest.seatID).Where(seat => seat != 0).ToList();
        // A guest whose seat takes the table also blocks the seat opposite, so both must be marked
        // as taken.
        Holds(cafe.StoreChairs, [.. seats, .. seats.Where(seat => cafe.Layout.Seats[seat - 1].TakesTable).Select(CafePlaces.Opposite)]);
        Holds(cafe.StoreEvent, guests.Select(guest => guest.Pastimes.eventID));
        Holds(cafe.BarOrder, guests.Select(guest => guest.barID));
        Assert.All(guests, guest => Assert.True(guest.barID == 0 || guest.n_state is ComeIn or Order));
        Assert.All(guests, guest => Assert.True(guest.Pastimes.eventID == 0 || guest.m_state is >= PlayPiano and <= LookCatTree));
        Assert.All(guests, guest => Assert.InRange(guest.Meal.PayNums, 0, 1));
        Assert.All(Enumerable.Range(1, cafe.StoreChairs.Count).Except(seats), seat => Assert.Null(cafe.Tables.PlateOf(seat).Alive()));
        Assert.Equal(guests.Count, cafe.Object.Need("Frame_Cust").Children.Count);
    }
}

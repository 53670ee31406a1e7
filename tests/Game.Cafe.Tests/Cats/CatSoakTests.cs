/*
 * Runs a crowded cafe for minutes of simulated time and fails at the first cat or guest that
 * misbehaves. On each tick the Watch methods compare everyone with the record of the tick before,
 * and once a second CheckSpots and CheckPlaces compare the places marked as taken with those who
 * claim them. Between the stretches an upset disturbs the scene, such as another shop or a cleared
 * and refilled cafe. A second test measures how often quiet cats allocate memory.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;
using Xunit.Abstractions;

namespace Game.Tests.Hub.Cats;

/// <summary>A full shop, watched tick by tick. <c>SOAK_MINUTES=60</c> makes it the hour that it should stand, and
/// <c>SOAK_SEED=11</c> another one.</summary>
public sealed class CatSoakTests(ITestOutputHelper output)
{
    /// <summary>
    /// Without the variable, or with one that is no whole number, the run takes 6 minutes with seed
    /// 1.
    /// </summary>
    private static readonly int minutes = Asked("SOAK_MINUTES") ?? 6, seed = Asked("SOAK_SEED") ?? 1;

    /// <summary>The longest that a cat waits for a guest, and that one sits which offers its hearts.</summary>
    private const float LongestWait = 185, LongestRest = 55;

    /// <summary>
    /// Since is the second of the last move or change of state. The key is the object and not its
    /// id, so a cat that is made anew starts with a fresh record.
    /// </summary>
    private readonly Dictionary<YardCat3D, (Vector3 Place, CatState State, double Since)> last = [];
    private readonly Dictionary<BarCustomer3D, (Vector3 Place, CustomerState State, double Since)> lastOfGuests = [];
    private readonly SortedSet<string> seen = [];

    [Fact]
    public void No_cat_or_guest_gets_stuck_jumps_sinks_into_things_or_keeps_a_spot()
    {
        using var stage = new CatStage(isStill: false, series: 3);
        stage.World.Seed(seed);
        Action[] upsets =
        [
            () => LifeStage.OpenShop(ShopType.Cold), () => Interrupt(stage), () => LifeStage.OpenShop(ShopType.Zodizi), () => Guide(stage),
        ];
        // One stretch more than there are upsets, so that the last upset is watched too. At 60
        // ticks a second, 6 minutes are 21600 ticks: 10800 for the first stretch and 2700 for each
        // of the four others.
        for (int part = 0; part <= upsets.Length; part++)
        {
            HubCatSamples.CallAll();
            Assert.Equal(27, stage.Director.Cats.Count());

            // The first stretch is the longest, so that cats change sides and guests come and go.
            for (int tick = 0; tick < minutes * 3600 / (part == 0 ? 2 : 8); tick++)
            {
                stage.World.Tick();
                foreach (var entry in stage.Director.cat_list)
                    Watch(entry.obj!, stage.World);

                // Entries whose guest has no living object are passed over.
                var guests = stage.Cafe.customer_list.Select(entry => entry.obj.Alive()).OfType<BarCustomer3D>().ToList();
                guests.ForEach(guest => Watch(guest, stage.World));
                if (tick % 60 != 0)
                    continue;

                CheckSpots(stage);
                CheckPlaces(stage.Cafe.StoreChairs, guests.SelectMany(guest => SeatsTakenBy(guest.seatID, stage.Cafe)));
                CheckPlaces(stage.Cafe.StoreEvent, guests.Select(guest => guest.Pastimes.eventID));
            }

            if (part < upsets.Length)
                upsets[part]();
        }

        output.WriteLine(string.Join(" ", seen));
        // Cats that did nothing would break no rule either, so the run only counts if each of
        // these states has occurred.
        Assert.Superset(new SortedSet<string> { "Eat", "PlayToy", "Sleep", "Shit", "Climber", "WaitPlay1", "PlayWithCust1" }, seen);
    }

    [Fact]
    public void Cats_make_garbage_only_when_they_begin_something()
    {
        using var stage = new CatStage();
        stage.Cafe.Clear(guestsReturn: false);
        // CatStage sets this to float.MaxValue to keep the cats without orders; 1 lets them have
        // orders again.
        stage.Director.catTimeRunR = 1;
        stage.World.Advance(40);
        // At most one tick in six may allocate, after 40 seconds in which the cats get going.
        Assert.InRange(stage.Hub.World.CountWastefulTicks(1200), 0, 200);
    }

    private static int? Asked(string variable) =>
        int.TryParse(Environment.GetEnvironmentVariable(variable), out int asked) ? asked : null;

    private static void Interrupt(CatStage stage)
    {
        stage.Director.Clear(guestsReturn: true);
        stage.World.Advance(1);
        Assert.Empty(stage.World.FindAll<YardCat3D>());
        stage.Director.Fill(guestsReturn: true);
        stage.World.Tick();
    }

    private static void Guide(CatStage stage)
    {
        stage.Cafe.CatCloths_StartGuide();
        stage.World.Advance(6);
        stage.Cafe.CatCloths_OverGuide();
        stage.World.Advance(3);
    }

    /// <summary>
    /// Each holder other than 0 must be a present cat that is on its way to the spot or using it. A
    /// spot that a cat forgot to free shows up as a holder in some other state, or as an id that
    /// the dictionary lacks.
    /// </summary>
    private static void CheckSpots(CatStage stage)
    {
        var spots = stage.Director.Spots;
        var cats = stage.Director.Cats.ToDictionary(cat => cat.catID);
        Holds(spots.bowl_InUse, CatState.ComeToEat, CatState.Eat);
        Holds(spots.wc_InUse, CatState.ComeToShit, CatState.Shit);
        Holds(spots.catClimber_InUse, CatState.ComeToClimber, CatState.Climber);
        Holds(spots.playArea_InUse, CatState.ComeToWaitPlay1, CatState.WaitPlay1, CatState.PlayWithCust1);
        Holds(spots.toy_list.Select(toy => toy.CatId), CatState.ComeToPlay, CatState.PlayToy);
        Holds(spots.nest_list.Select(nest => nest.CatId), CatState.ComeToSleep, CatState.Sleep);
        // A toy or bed without a cat may not be marked as in use, or it would turn cats away for
        // good.
        Assert.All(spots.toy_list.Concat(spots.nest_list), toy => Assert.True(toy.CatId > 0 || !toy.obj!.IsPlay));

        void Holds(IEnumerable<int> holders, params CatState[] states) =>
            Assert.All(holders.Where(id => id != 0), id => Assert.Contains(cats[id].actionState, states));
    }

    /// <summary>
    /// Seats are numbered from 1, and one that takes the whole table blocks the seat opposite as
    /// well. A guest without a seat gives 0, which CheckPlaces drops.
    /// </summary>
    private static int[] SeatsTakenBy(int seat, CustomerCyc3D cafe) =>
        seat > 0 && cafe.Layout.Seats[seat - 1].TakesTable ? [seat, CafePlaces.Opposite(seat)] : [seat];

    /// <summary>
    /// Compares both ways: ids 4, 0 and 2 ask for exactly places 2 and 4 to be taken. A place held
    /// twice fails too, since the sorted ids keep their duplicates.
    /// </summary>
    private static void CheckPlaces(Places places, IEnumerable<int> held) =>
        Assert.Equal(held.Where(id => id != 0).Order(), Enumerable.Range(1, places.Count).Where(places.IsTaken));

    private void Watch(BarCustomer3D guest, World world)
    {
        var place = guest.Object.Position;
        var state = guest.m_state;
        double now = world.Time.Now;
        // A guest seen for the first time is compared with itself, so it has neither jumped nor
        // waited.
        var was = lastOfGuests.GetValueOrDefault(guest, (Place: place, State: state, Since: now));
        float step = Vector3.Distance(place, was.Place);
        string? fault = step > 0.7f ? $"jumped by {step}"
            : now - was.Since > (state is CustomerState.Order or CustomerState.Dining ? 300 : 70) ? "stands for ever"
            : place.Y < 0 ? "is below the floor"
            : guest.IsWalking && !world.Navigation.TryFindNearest(place, 1, NavigationMap.AllAreas, out _) ? "is in a thing"
            : null;
        if (fault != null)
            Assert.Fail($"Guest {guest.customerID} {fault} at {place}, {was.State} to {state}, second {now:0}");

        // Any movement or change of state starts the clock again. A guest who stands still in one
        // state from second 10 fails after second 80, or after 310 while ordering or dining.
        lastOfGuests[guest] = (place, state, step > 0 || state != was.State ? now : was.Since);
    }

    /// <summary>
    /// The time limit goes by the state before this tick. When a wait of 180 seconds for a guest
    /// ends, the new state's limit of 55 would otherwise condemn the cat on the very tick it moves
    /// on.
    /// </summary>
    private void Watch(YardCat3D cat, World world)
    {
        var place = cat.Object.Position;
        var state = cat.actionState;
        double now = world.Time.Now;
        // A new cat starts from None, so that its first state is also noted in seen.
        var was = last.GetValueOrDefault(cat, (Place: place, State: CatState.None, Since: now));
        float step = Vector3.Distance(place, was.Place);
        if (state != was.State)
            seen.Add(state.ToString());

        // Only a cat on the ground must be near walkable floor. One in a leap or with its agent
        // off may be on a shelf or in a bed, and a sitting one has a second to settle.
        bool isWalking = cat is { action: CatAct.Walk or CatAct.Run, Legs.IsJumping: false } && cat.Get<NavigationAgent>()!.IsOn;
        bool isResting = cat is { IsStrollState: true, action: CatAct.Sit } && step == 0 && state == was.State && now - was.Since > 1;

        // From the highest shelf a cat lands a little faster than anything else moves.
        string? fault = step > (cat.Legs.IsJumping ? 0.8f : 0.7f) ? $"jumped by {step}"
            : now - was.Since > (was.State == CatState.WaitPlay1 ? LongestWait : LongestRest) ? "stands for ever"
            : place.Y < CatGround.FloorAt(place) - 0.35f ? "is below the floor"
            : (isWalking || isResting) && !world.Navigation.TryFindNearest(place, 0.6f, NavigationMap.AllAreas, out _) ? "is in a thing"
            : null;
        if (fault != null)
            Assert.Fail($"Cat {cat.catID} {fault} at {place}, {was.State} to {state}, second {now:0}");

        last[cat] = (place, state, step > 0 || state != was.State ? now : was.Since);
    }
}

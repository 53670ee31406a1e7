/*
 * Fills the street from a single list of the people present. Started seats two guests, the first
 * ticks send in one stroller each, and from then on a countdown brings the others. Person_list
 * keeps an id from being drawn while its person is here, and PersonLeave frees it again.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

/// <summary>The life in the street of shops: two who sit before the cafe, and people who walk by.</summary>
public sealed class OutDoorPerson : Component
{
    private const int FirstCrowd = 3;

    private static readonly (int Id, Spot Seat)[] seated =
        [(36, new(new Vector3(-74.1f, 200, 96.6f), 105)), (44, new(new Vector3(-67.7f, 200, 96.6f), 252))];

    private readonly List<PersonData> Person_list = [];
    private float untilNext;

    /// <summary>How many of the first crowd are still to come. One comes in each tick, as all at once would be a hitch.</summary>
    private int crowdToCome = FirstCrowd;

    /// <summary>Whether new people come along the street.</summary>
    public bool IsOutDoor { get; set; } = true;

    public void PersonLeave(int id)
    {
        // An id that isn't in the list is ignored, so a second call for the same person does
        // nothing.
        if (Person_list.Find(person => person.id == id) is not { } leaving)
            return;

        Person_list.Remove(leaving);
        leaving.obj.Object.Destroy();
    }

    protected override void Started() => CreatCustomerStrolling_FirstView();

    protected override void Tick()
    {
        if (crowdToCome > 0)
        {
            crowdToCome--;
            Customer_Strolling(behind: (float)Function.RandomDoubleNum(0, 100));
            return;
        }

        // Only later arrivals stop here, as the first crowd has returned above. The countdown
        // keeps its value until the street opens again.
        if (!IsOutDoor)
            return;

        untilNext -= World.Time.Delta;
        if (untilNext <= 0)
            Customer_Strolling(behind: 0);
    }

    private void CreatCustomerStrolling_FirstView()
    {
        foreach (var (id, seat) in seated)
            SitWithCup(AddCustomerPrefabs(id), seat);
    }

    private void SitWithCup(BarCustomer3D guest, Spot seat)
    {
        // Must come before the cup is made, because PersonHands builds the name of a cup's
        // template from plateNo.
        guest.plateNo = Dishes.PlateFor(Dishes.Coffee);
        guest.StandAt(seat);
        guest.SetqunziDynamicBone(false);
        guest.Act("eat23", from: World.Random.NextSingle());
        guest.CreatHandObj(PersonHands.Cup, PersonHands.Drinking, PersonHands.Right);
    }

    private void Customer_Strolling(float behind)
    {
        // Set before the draw, so that when it yields nobody the next try waits as well, instead
        // of coming in the next tick.
        untilNext = Function.GetRandomNum(5, 11);
        if (GetNestCustomerStrolling() is > 0 and var id)
            AddCustomerPrefabs(id).CustomerToStrolling_outDoor(behind);
    }

    private int GetNestCustomerStrolling() => BarCustomer3D.DrawAnybodyBut(Person_list.Select(person => person.id));

    private BarCustomer3D AddCustomerPrefabs(int id)
    {
        var person = BarCustomer3D.Make(id, BarCustomer3D.PasserBy, Object.Need("Frame_Person"));
        Person_list.Add(new PersonData(id, person));
        return person;
    }

    private sealed record PersonData(int id, BarCustomer3D obj);
}

/*
 * Seats two fixed guests once at the start, then keeps people walking by: Tick counts untilNext
 * down and sends the next one when it runs out. Person_list holds the ids in use, so that nobody
 * is in the street twice, and a walker's id returns to the draw on arrival.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

/// <summary>The life in the street of shops: two who sit before the cafe, and people who walk by.</summary>
public sealed class OutDoorPerson : Component
{
    private const int FirstCrowd = 3;

    private static readonly Lane pavement = new(-100, 20, 200, 85, 93);
    private static readonly (int Id, Spot Seat)[] seated =
        [(36, new(new Vector3(-74.1f, 200, 96.6f), 105)), (44, new(new Vector3(-67.7f, 200, 96.6f), 252))];

    private readonly List<int> Person_list = [];
    private float untilNext;

    protected override void Started()
    {
        foreach (var (id, seat) in seated) SitWithCup(Add(id), seat);
        // The first walkers start up to 100 along a lane 120 long, so each still has at least 20
        // to go.
        for (int i = 0; i < FirstCrowd; i++) Customer_Strolling(behind: (float)Function.RandomDoubleNum(0, 100));
    }

    protected override void Tick()
    {
        if ((untilNext -= World.Time.Delta) <= 0) Customer_Strolling(behind: 0);
    }

    private void SitWithCup(BarCustomer3D guest, Spot seat)
    {
        guest.plateNo = Dishes.PlateFor(Dishes.Coffee);
        guest.StandAt(seat);
        guest.SetqunziDynamicBone(false);
        guest.Act("eat23", from: World.Random.NextSingle());
        guest.CreatHandObj(PersonHands.Cup, PersonHands.Drinking, PersonHands.Right);
    }

    private void Customer_Strolling(float behind)
    {
        // Set before the draw, so that when nobody is left the next try waits its turn instead of
        // coming at every tick.
        untilNext = Function.GetRandomNum(5, 11);
        if (BarCustomer3D.DrawAnybodyBut(Person_list) is not (> 0 and var id)) return;
        var walker = Add(id);
        // Must precede Stroll, which starts the walk.
        walker.Get<NavigationAgent>()!.Areas = "street";
        walker.Stroll(pavement, () => PersonLeave(walker), behind);
    }

    private BarCustomer3D Add(int id)
    {
        Person_list.Add(id);
        return BarCustomer3D.Make(id, BarCustomer3D.PasserBy, Object.Need("Frame_Person"));
    }

    private void PersonLeave(BarCustomer3D walker)
    {
        Person_list.Remove(walker.customerID);
        walker.Object.Destroy();
    }
}

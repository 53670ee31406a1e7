using System.Numerics;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static CustomerCyc3D;
using static CustomerState;

namespace Davo3VScene;

/// <summary>
/// Decides which guests come, when, and what they order, and who passes by outside. The player's own guests (the regulars) come again and
/// again; strangers and passers-by are forgotten when they go.
/// </summary>
public sealed class CafeGuests(CustomerCyc3D cafe)
{
    /// <summary>The longest and the shortest time between two guests, in seconds.</summary>
    public const int LongestPause = 15;
    private const int ShortestPause = 12;

    /// <summary>The chance that a guest begins to chat with somebody at the same table, in percent.</summary>
    private const int Talkative = 58;

    private static readonly Vector3 door = new(-77, 0.5f, 35);

    // People who stand in the table of guests only because stories name them.
    private static readonly int[] neverSeen = [888, 999], neverVisiting = [72, 73];

    /// <summary>When this player was last in each of the shops.</summary>
    private static readonly KVX.Rule.PerPlayer<Dictionary<ShopType, long>> lastVisits = new(() => []);

    private float untilNextGuest;
    private float untilNextStroller;

    private static CustomerSourceDataProxy CustomerTable => ProxyCollection.customerSourceProxy;

    /// <summary>The regulars of the open shop, wherever they are, and the strangers and passers-by who are there.</summary>
    public List<CustomerData> All { get; } = [];

    /// <summary>What the guests were doing when the cafe was last cleared.</summary>
    public List<CustomerActionData> Visits { get; private set; } = [];

    /// <summary>How many guests take up room, seated or still on their way to a seat.</summary>
    public int Count
    {
        get
        {
            int count = 0;
            foreach (var guest in All)
            {
                if (guest.obj is { inRestaurant: true })
                    count++;
            }

            return count;
        }
    }

    /// <summary>Begins a new list when a shop opens. Its first guest comes at once.</summary>
    public void ReadRegulars()
    {
        All.Clear();
        AddNewRegulars();
        untilNextGuest = 0;
    }

    /// <summary>
    /// Notes regulars who were won since the shop opened, so that they come, too. One who is there as a stranger comes back from now on.
    /// </summary>
    public void AddNewRegulars()
    {
        foreach (var owned in ProxyCollection.bagProxy.data.ownedCustomer.datas)
        {
            if (CustomerTable.GetData(owned.id)?.shopType != cafe.Shop)
                continue;

            int id = Cell.Number(owned.id);
            if (All.Find(known => known.id == id) is { } known)
                known.InBag = true;
            else
                All.Add(new CustomerData(id, InBag: true));
        }
    }

    /// <summary>Lets the next guest in when it is time, or else somebody pass by.</summary>
    public void Tick(float seconds)
    {
        // A clerk at the door calls the guests in. Without one, they come from time to time.
        bool hasComeIn = cafe.Staff.Greeter == null && LetNextIn(seconds) != 0;
        if (!hasComeIn)
            LetNextPass(seconds);
    }

    /// <returns>The id of the regular who has come; 0 for nobody.</returns>
    internal int LetNextIn(float seconds)
    {
        untilNextGuest -= seconds;
        if (untilNextGuest > 0 || Count >= cafe.Places.Room || cafe.Places.IsBarFull(nearOnly: true))
            return 0;

        int next = DrawRegular();
        if (next == 0)
            return 0;

        Bring(new(next, ComeIn));
        untilNextGuest = Function.GetRandomNum(ShortestPause, LongestPause);
        return next;
    }

    internal void LetNextPass(float seconds)
    {
        untilNextStroller -= seconds;
        if (untilNextStroller > 0)
            return;

        untilNextStroller = Function.GetRandomNum(5, 11);
        int stranger = DrawPasserBy();
        if (stranger != 0)
            PassBy(stranger);
    }

    internal void PassBy(int id)
    {
        var stroller = MakeFigure(id, BarCustomer3D.PasserBy);
        All.Add(new CustomerData(id, InBag: false) { obj = stroller });
        stroller.PlayCustomerTotalAction(Strolling);
    }

    /// <summary>Calls somebody in from the street: a regular first, and a stranger once these are all here.</summary>
    /// <returns>False if somebody came and found no place.</returns>
    public bool CallIn()
    {
        int id = DrawRegular();
        if (id == 0)
            id = DrawVisitor();
        if (id == 0)
            return true;

        bool hasPlace = !cafe.Places.IsBarFull(nearOnly: false) && Count <= cafe.Places.Room;
        Bring(new(id, hasPlace ? ComeIn : ComeInAndNoPlace));
        return hasPlace;
    }

    /// <summary>
    /// The id of a random regular who isn't in the cafe; 0 when all are. It is called in each frame, so it makes no list.
    /// </summary>
    internal int DrawRegular()
    {
        int id = 0;
        int away = 0;
        foreach (var guest in All)
        {
            if (guest is not { InShop: false, obj: null })
                continue;

            // The second replaces the first in one of two cases, the third the one before in one of three: so all are equally likely.
            away++;
            if (cafe.World.Random.Next(away) == 0)
                id = guest.id;
        }

        return id;
    }

    internal int DrawVisitor() => DrawStranger(neverVisiting);

    internal int DrawPasserBy() => DrawStranger([]);

    private int DrawStranger(int[] without) =>
        BarCustomer3D.DrawAnybodyBut([.. neverSeen, .. without, .. All.Select(guest => guest.id)]);

    /// <summary>Puts a guest into the cafe, at the point of the visit that is given.</summary>
    internal void Bring(CustomerActionData visit)
    {
        var entry = All.Find(known => known.id == visit.id);
        if (entry == null)
        {
            entry = new CustomerData(visit.id, InBag: false);
            All.Add(entry);
        }

        var guest = MakeFigure(visit.id, entry.InBag ? BarCustomer3D.Regular : BarCustomer3D.Stranger);
        entry.obj = guest;
        entry.InShop = true;
        guest.StandAt(visit.pos ?? new Spot(door, 0));
        guest.Resume(visit);
    }

    internal BarCustomer3D MakeFigure(int id, int type)
    {
        var guest = BarCustomer3D.Make(id, type, cafe.Object.Need("Frame_Cust"));
        guest.customerCyc = cafe;
        guest.OnTap(Define.UI.CustomerDetailDialog, id.ToString());
        return guest;
    }

    /// <summary>What a guest orders of a kind of food: their favourite if the shop has it, else any dish of that kind.</summary>
    public OrderData ChooseDish(int id, int foodType)
    {
        var offered = cafe.zhantai1.GetOutFood(foodType);
        if (offered.Count == 0)
            return new OrderData(0, isLikeOrder: false, 1);

        var row = CustomerTable.GetData(id.ToString());
        int favourite = Cell.Number(foodType is Dishes.Bread or Dishes.IceCream ? row?.cakeId : row?.drinkId);
        int dish = offered.Contains(favourite) ? favourite : Function.AnyOf(offered);
        return new OrderData(dish, dish == favourite, ZodiziHouseZhantai.PriceOf(dish));
    }

    /// <summary>Lets the guest on the other seat of the table, by chance, chat with one who has just sat down.</summary>
    public void LetChat(BarCustomer3D guest)
    {
        // Somebody who is still on the way to the seat has booked it already.
        var neighbour = All.Find(other => other.obj?.seatID == CafePlaces.Opposite(guest.seatID))?.obj;
        if (neighbour?.Meal.action != CustomerAct.Sit || !Function.IsInRate(Talkative))
            return;

        neighbour.Meal.ChatOnSeat();
        if (Function.IsInRate(Talkative))
            guest.Meal.ChatOnSeat();
    }

    /// <summary>Sends the first guest who waits with a dish in hand to the seat that has become free.</summary>
    public void OfferFreeSeat() => All.Find(guest => guest.obj?.n_state == SeatedAndNoPlace)?.obj!.PlayCustomerTotalAction(Seated);

    public void Leave(BarCustomer3D guest)
    {
        guest.Object.Destroy();
        if (All.Find(known => known.obj == guest) is not { } entry)
            return;

        entry.obj = null;
        entry.InShop = false;
        if (!entry.InBag)
            All.Remove(entry);
    }

    public BarCustomer3D? Find(int id) => All.Find(guest => guest.id == id)?.obj;

    /// <summary>
    /// A guest who can take a cat and won't get up soon, if possible one whom the player sees on entering. Null while nobody can.
    /// </summary>
    public BarCustomer3D? FindLap()
    {
        const float LongEnough = 15;
        return All.Select(entry => entry.obj).OfType<BarCustomer3D>()
            .Where(guest => guest.HasFreeLap && guest.Meal.n_stateTime > LongEnough)
            .MaxBy(guest => (guest.IsInFirstView, guest.Meal.n_stateTime));
    }

    /// <summary>The guest on whose lap a cat lands when the player lets go of it above a point.</summary>
    public BarCustomer3D? FindLapAt(Vector3 point) => All
        .Find(entry => entry.obj is { HasFreeLap: true } guest
            && Vector3.Distance(guest.Object.Position, point with { Y = 0.5f }) < 2)?.obj;

    /// <summary>Notes what all guests are doing before the cafe is cleared, and when that was.</summary>
    public void NoteVisits()
    {
        Visits = ListVisits();
        NoteLeaving();
    }

    internal List<CustomerActionData> ListVisits() => [.. All.Where(guest => guest.InShop).Select(guest => guest.obj!.Snapshot())];

    public void NoteLeaving() => lastVisits.Value[cafe.Shop] = KVX.Rule.Time.current;

    /// <summary>Takes all guests out of the scene.</summary>
    /// <param name="areToReturn">Whether those who are in the cafe come back with <see cref="FillShop"/>.</param>
    public void Remove(bool areToReturn)
    {
        foreach (var guest in All)
        {
            guest.obj.Alive()?.Object.DestroyNow();
            guest.obj = null;
            guest.InShop = guest.InShop && areToReturn;
        }

        All.RemoveAll(guest => !guest.InShop && !guest.InBag);
    }

    /// <summary>Brings back the guests who are to return, and others to a shop that opens anew.</summary>
    public void FillShop(bool onlyReturning)
    {
        // Guests who had a seat get it back before others look for a free one.
        foreach (var visit in Visits.Where(IsToReturn).OrderBy(visit => visit.state == SeatedAndNoPlace))
            Bring(visit);
        if (!onlyReturning)
            SeatNewGuests();
    }

    private bool IsToReturn(CustomerActionData visit) => All.Exists(guest => guest.id == visit.id && guest.InShop);

    /// <summary>Half of the places are taken already when a shop opens: by one guest who orders, and by others who are eating.</summary>
    private void SeatNewGuests()
    {
        int unpaid = CountNewSinceLeft();
        for (int i = 0; i < cafe.Places.Room / 2; i++)
        {
            int id = DrawRegular();
            if (id == 0)
                return;

            if (i == 0)
                Bring(new(id, Order));
            else if (i <= unpaid)
                Bring(new(id, Dining));
            else
                Bring(new(id, Dining, targetId2: Dishes.GetRandomFoodTypeToPlateNo(cafe.Shop)));
        }
    }

    /// <summary>
    /// How many guests can have come since the player was last in this shop, or at least since the game was closed. Any others who sit
    /// there have paid already. Otherwise a player who goes to and fro between the shops, or in and out of the game, would earn more than
    /// one who stays.
    /// </summary>
    private int CountNewSinceLeft()
    {
        long closed = Cell.Long(ProxyCollection.userProxy.data.lastOfflineTimestamp);
        long left = lastVisits.Value.GetValueOrDefault(cafe.Shop, closed);
        return (int)Math.Clamp((KVX.Rule.Time.current - left) / LongestPause, 0, cafe.Places.Room);
    }
}

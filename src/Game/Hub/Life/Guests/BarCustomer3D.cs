/*
 * Drives a guest's visit as a chain of states. PlayCustomerTotalAction clears what was going on,
 * sets both states and starts the step; the callback at the end of a walk or wait calls it again
 * with the next state. The usual way is ComeIn, Order, Seated, Dining, Leave, where the step from
 * Order to Seated waits for TakeOrder. A pastime changes m_state alone, so n_state still tells
 * where to go on afterwards. barID and seatID are bookings with the cafe, 0 for none.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static CustomerMessageBlock;
using static CustomerState;

/// <summary>A guest: comes in, orders at the bar, carries the dish to a seat, pays, eats and goes.</summary>
public sealed partial class BarCustomer3D : Person
{
    /// <summary>Kinds of guests: one whom the player owns, any other, and one who doesn't come in.</summary>
    public const int Regular = 1, Stranger = 2, PasserBy = 3;

    private const float Patience = 29;
    /// <summary>
    /// The z where the cafe begins: greater values are outside, as is DoorVec with its 35.
    /// </summary>
    private const float Threshold = 16.5f;

    private static readonly int[] girls =
    [
        5, 9, 11, 12, 14, 16, 18, 19, 20, 31, 32, 33, 34, 35, 36, 39, 40, 41, 42, 43, 45, 46, 49, 50, 54, 55, 56, 57, 58, 60, 65, 66, 67, 68, 69, 70, 71,
        72, 74, 1019,
    ];

    private static readonly Spot DoorVec = new(new Vector3(-40, 0.5f, 35));
    private static readonly string[] waysToWait = ["stand", "stand", "peek", "sway", "phone"];

    private int barID;
    /// <summary>
    /// Kept so that a guest who comes back from a pastime walks to the place already booked,
    /// without booking another.
    /// </summary>
    private Spot barSpot;
    /// <summary>
    /// Set when the walk to the bar begins beyond Threshold and cleared on crossing it, so that the
    /// greeting is tried once.
    /// </summary>
    private bool isOutside;

    public int customerID { get; private set; }

    public int customerType { get; private set; }

    /// <summary>How far the visit has come.</summary>
    public CustomerState n_state { get; private set; }

    /// <summary>The same, or what the guest does in between.</summary>
    [NotASetting]
    public CustomerState m_state { get; internal set; }

    /// <summary>Whether the guest keeps another from coming. Shortly before the meal ends they no longer do.</summary>
    public bool inRestaurant { get; private set; }

    [NotASetting]
    public OrderData Orderfood { get; set; }

    public int plateNo { get; private set; }

    public int seatID { get; private set; }

    public CustomerMessageBlock? MessageBlock { get; private set; }

    public GuestCatPlay CatPlay => field ??= new GuestCatPlay(this);

    /// <summary>
    /// A cat in the arms goes before a dish: only without one does the base choose by what is
    /// carried.
    /// </summary>
    protected override (string Walking, string Standing) Bearing =>
        CatPlay.holdCat switch { 1 => ("walkWithCat1", "holdCat1"), 2 => ("walkWithCat2", "holdCat2"), _ => base.Bearing };

    /// <summary>
    /// Needs customerCyc to be set before any step of a visit. People in the street have none and
    /// must not get here.
    /// </summary>
    private CustomerCyc3D Cafe => customerCyc!;

    private bool IsInGuide => Cafe.guiding != GuideType.None;

    /// <summary>
    /// Leaves customerCyc unset; whoever wants the guest to visit a cafe sets it before the first
    /// state.
    /// </summary>
    public static BarCustomer3D Make(int id, int type, SceneObject parent)
    {
        var guest = Make<BarCustomer3D>("cust" + id, id.ToString(), parent);
        (guest.customerID, guest.customerType, guest.gender) = (id, type, girls.Contains(id) ? Girl : Boy);
        return guest;
    }

    /// <summary>Any guest of the table; 0 when none is left.</summary>
    public static int DrawAnybodyBut(IEnumerable<int> known) =>
        ProxyCollection.customerSourceProxy.data!.datas.Select(row => Cell.Number(row.id)).Except(known).ToList() is { Count: > 0 } others
            ? Function.AnyOf(others)
            : 0;

    /// <param name="hasTransition">False puts the guest at the bar or on the seat at once.</param>
    /// <param name="modeId">The place at the bar or the seat; 0 for any that is free.</param>
    public void PlayCustomerTotalAction(CustomerState state, bool hasTransition = true, int modeId = 0)
    {
        // Whatever the last state left running has to end before the new one starts, or its
        // callback could push the visit on from a stage already left.
        StopRoutines();
        EndPastime();
        CatPlay.Abandon();
        (n_state, m_state) = (state, state);
        // Who finds no place on coming in isn't counted until a later try turns them to ComeIn.
        inRestaurant = state is ComeIn or Order or Seated or Dining or SeatedAndNoPlace;
        switch (state)
        {
            case ComeIn:
                CustomerToBar(modeId);
                break;
            case Order:
                // Only a guest put here at once books now; one who walked has held the place since
                // ComeIn.
                if (!hasTransition) StandAt(GetBarVec(modeId));
                CustomerWaitOrder();
                break;
            case Seated:
                CustomerToSeat(modeId);
                break;
            case Dining:
                CustomerDining(hasTransition, modeId);
                break;
            case Leave:
                CustomerToLeave();
                break;
            case ComeInAndNoPlace:
                GoTo(Near(StoreLayout.Lobby[0]) with { Yaw = ToViewer }, CustomerComeInAndNoPlace, keep: 1);
                break;
            case SeatedAndNoPlace:
                TakeDish(plateNo);
                GoTo(Near(Function.AnyOf(StoreLayout.Lobby)), CustomerSeatedAndNoPlace, keep: 1);
                break;
        }
    }

    /// <summary>The dish is ready.</summary>
    public void TakeOrder(int plate, int seat)
    {
        // Set before the change of state, because CustomerToSeat makes the carried dish from it.
        plateNo = plate;
        if (Orderfood.isLikeOrder) ExpressionOn();
        PlayCustomerTotalAction(Seated, modeId: seat);
        RandomMessageOn(CustMessageAction.GetFood, Orderfood.orderId);
    }

    /// <summary>Who has sat down but not paid yet comes back on the way to the seat, so that the meal is paid once.</summary>
    public CustomerCyc3D.CustomerActionData Snapshot() => new(
        customerID, n_state == Dining && !hasPaid ? Seated : n_state, barID + seatID, plateNo,
        new Spot(n_state == Dining ? Seat.Beside : Object.LocalPosition, Object.LocalAngles.Y));

    /// <summary>
    /// Takes targetId as the place at the bar or the seat: Snapshot may add the two, since barID is
    /// cleared before a seat is booked. An unpaid diner on seat 4 is stored as Seated with 4, and
    /// so walks to seat 4 again and pays there.
    /// </summary>
    public void Resume(CustomerCyc3D.CustomerActionData action)
    {
        // Dining without a plate is a guest to be found in mid-meal, so a plate that suits the
        // shop is drawn.
        bool isFoundEating = action is { state: Dining, targetId2: 0 };
        plateNo = isFoundEating ? Dishes.GetRandomFoodTypeToPlateNo((ShopType)Cafe.StoreID) : action.targetId2;
        if (plateNo != 0) Orderfood = Cafe.GetTempMenuPrice(customerID, Dishes.PlateNoToFoodType(plateNo));
        // Snapshot stores unpaid diners as Seated, so a stored Dining means paid.
        hasPaid = action.state == Dining;
        PlayCustomerTotalAction(action.state, hasTransition: false, action.targetId);
        if (isFoundEating) CreatCoinsOnTable(isShown: false);
    }

    protected override void Tick()
    {
        base.Tick();
        if (m_state == Dining && !IsInGuide) CountMeal();
        if (!isOutside || Object.LocalPosition.Z > Threshold) return;
        isOutside = false;
        RandomMessageOn(CustMessageAction.ComeIn);
    }

    protected override void Destroyed() => MessageBlock.Alive()?.Object.Destroy();

    /// <summary>
    /// Shifts the place by up to 5 along x and z, so that those who wait don't all stand on one
    /// point.
    /// </summary>
    private static Spot Near(Spot spot) => spot with { Place = spot.Place + new Vector3(Between(-5, 5), 0, Between(-5, 5)) };

    /// <summary>Books the place. Where none is free, the guest shares the first. Few stand quite straight.</summary>
    private Spot GetBarVec(int wanted)
    {
        barID = wanted != 0 ? wanted : Cafe.GetEmptyBarOrder();
        Cafe.BarOrder.Take(barID);
        // Places count from 1 and the list from 0: 3 gives index 2, and both 0 and 1 give index 0.
        var spot = Cafe.Layout.Bar[Math.Max(barID, 1) - 1];
        return Function.IsInRate(25) ? spot : spot with { Yaw = spot.Yaw + Between(-30, 30) };
    }

    private void CustomerToBar(int wanted)
    {
        isOutside = Object.LocalPosition.Z > Threshold;
        barSpot = GetBarVec(wanted);
        GoToBar();
        if (!IsInGuide) CatPlay.CustomerAndCatEvent();
    }

    private void GoToBar() => GoTo(barSpot, () => PlayCustomerTotalAction(Order));

    private void CustomerWaitOrder()
    {
        string pose = Function.AnyOf(waysToWait);
        // Starting at a random point keeps guests side by side from moving in step.
        Act(pose, from: World.Random.NextSingle());
        if (pose == "phone") Hold(LeftHand, "phone");
        Cafe.TakeOrder(this);
        RandomMessageOn(CustMessageAction.Order, Orderfood.orderId);
        After(Patience, () => RandomMessageOn(CustMessageAction.WaitingBar));
    }

    private void CustomerToSeat(int wanted)
    {
        // The bar is given up before a seat is sought, so even a guest without a seat makes room
        // for the next order.
        Cafe.BarOrder.Free(barID);
        barID = 0;
        if (!BookSeat(wanted))
        {
            PlayCustomerTotalAction(SeatedAndNoPlace);
            return;
        }
        TakeDish(plateNo);
        GoTo(Spot.Facing(Seat.Beside, Seat.Plate), () => PlayCustomerTotalAction(Dining));
    }

    private bool BookSeat(int wanted) => (seatID = wanted != 0 ? Cafe.SetSeatInfo(wanted) : Cafe.GetEmptySeat()) != 0;

    private void CustomerToLeave()
    {
        // Leaving can begin at the bar or at a table, so both are given back. The plate is looked
        // up by seatID and must go before that is cleared.
        Cafe.BarOrder.Free(barID);
        Cafe.FreeSeat(seatID);
        Cafe.PlateOf(seatID)?.Destroy();
        (barID, seatID) = (0, 0);
        // n_state stays Leave during the pastime, so ReturnToTotalState goes straight to GoHome.
        if (!IsInGuide && CustomerEvent(Cafe.GetRandomCustomerEvent())) return;
        GoHome();
        CatPlay.CustomerAndCatEvent();
    }

    private void GoHome() => GoTo(DoorVec, () => Cafe.CustomerLeave(this), keep: 2);

    private void CustomerComeInAndNoPlace()
    {
        // Looks again on reaching the lobby, as a place may have come free during the walk.
        if (!Cafe.IsBarIsFull(nearOnly: false) && Cafe.customers_num < Cafe.tables_num)
        {
            PlayCustomerTotalAction(ComeIn);
            return;
        }
        RandomMessageOn(CustMessageAction.NoPlace, always: true);
        Act("sad");
        After(2, () => PlayCustomerTotalAction(Leave));
    }

    private void CustomerSeatedAndNoPlace()
    {
        // Tries for a seat again. On failure this call has already gone back to SeatedAndNoPlace
        // with seatID 0, which is why the check comes after it; the guest wanders the lobby until
        // a seat is free.
        PlayCustomerTotalAction(Seated);
        if (seatID == 0) RandomMessageOn(CustMessageAction.NoPlace);
    }

    internal void RandomMessageOn(CustMessageAction occasion, int about = 0, bool always = false) =>
        Bubble()?.RandomMessage(occasion, about, always);

    internal void ExpressionOn() => Bubble()?.ExpressionOn();

    /// <summary>
    /// Made at the first need and then kept. Null in a guide or with messages off, which turns the
    /// two methods above into no-ops.
    /// </summary>
    private CustomerMessageBlock? Bubble() => Cafe.messageOn && !IsInGuide ? MessageBlock ??= CustomerMessageBlock.Over(this) : null;
}

/*
 * Runs a guest's meal as a countdown with changing poses. CustomerDining starts it: with a
 * transition the movement calls DesPlate, HaveASeat_Pay and HaveASeat_end, without one the guest
 * is set on the seat at once. Settle then sets isSitting, after which CountMeal changes poses
 * until the time is nearly up and calls GetUp; LeaveSeat_Over ends the stay. Poses go through
 * Take, which sets movement, pace and what is in the hands together.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using static CustomerMessageBlock;
using static CustomerState;

/// <summary>The guest at the table, from putting the dish down to getting up.</summary>
public sealed partial class BarCustomer3D
{
    private const float DiningTime = 120, DiningTimeOfEachSeat = 7, QuickDiningTime = 25;
    private const float GettingUp = 1.2f, LastPose = 5, MakingRoom = 10;
    private const float Sliding = 0.6f;
    private const int LastLevelOfBeginners = 7;

    private SeatedPose pose = SeatedPose.JustSeated;
    private float mealLeft;
    private float poseLeft;
    private bool isSitting;
    private bool hasPaid;
    private bool hasChatted;

    /// <summary>From which side they sat down: 1 or 2, and 2 more on a high stool.</summary>
    public int seatMode => (Seat.Beside.Z < Seat.Spot.Place.Z == (seatID % 2 == 1) ? 1 : 2) + (Seat.Spot.Place.Y > Spot.Floor ? 2 : 0);

    /// <summary>Whether the player can put a cat there.</summary>
    public bool HasFreeLap => isSitting && m_state == Dining && seatMode <= 2;

    private Seat Seat => Cafe.Layout.Seats[seatID - 1];

    private int FoodType => Dishes.PlateNoToFoodType(plateNo);

    public long CalculateCoins(OrderData order)
    {
        // Only regulars tip, and one without a saved entry tips 0. A price of 20 with a tip of 3
        // comes to 23, or 46 for a liked order. A sum of 1 or less is replaced by the shop's least
        // amount, 1 or 14.
        long tip = customerType == Regular ? ProxyCollection.bagProxy.data!.ownedCustomer.GetData(customerID.ToString())?.tip ?? 0 : 0;
        long coins = (order.Price + tip) * (order.isLikeOrder ? 2 : 1);
        return coins > 1 ? coins : Cafe.StoreID == (int)ShopType.Zodizi ? 1 : 14;
    }

    public void ChatOnSeat()
    {
        if (!isSitting || hasChatted || m_state != Dining) return;
        hasChatted = true;
        Take(SeatedPose.Chat());
    }

    /// <summary>Told by the movement, as are the three that follow: the dish touches the table.</summary>
    public void DesPlate()
    {
        DropDish();
        Cafe.PutPlate(seatID, plateNo);
        SlideTo(Seat.Spot, Sliding);
    }

    public void HaveASeat_Pay()
    {
        // Set before the way out for guides, so a guide's guest counts as having paid though no
        // coins are laid.
        hasPaid = true;
        if (IsInGuide) return;
        CreatCoinsOnTable(isShown: true);
        ProxyCollection.bagProxy.CustomerEatAddLikable(customerID.ToString());
    }

    public void HaveASeat_end()
    {
        Settle();
        if (!IsInGuide) Cafe.SeatOn(this);
    }

    public void LeaveSeat_Over()
    {
        RandomMessageOn(CustMessageAction.Seat_end);
        PlayCustomerTotalAction(Leave);
        Cafe.CustSeatedOver();
    }

    /// <summary>Puts down what is in their hands for another movement.</summary>
    internal void PauseMeal(string movement) => Take(new SeatedPose(movement, SeatedPose.Kind.Resting, 0, 0), pace: 1);

    internal void ResumeMeal() => Take(SeatedPose.JustSeated.Next(FoodType));

    /// <summary>Beginners whose task needs a busy cafe get guests who are quick.</summary>
    private static bool IsInHurry() => KVX.Rule.ShopUnlock.Level <= LastLevelOfBeginners
        && (TaskType)KVX.Rule.Task.GetFirstMainTask().taskType
            is TaskType.Count_Reset_Waiter_SpeedUp or TaskType.Count_Reset_GatherTipOnDesk or TaskType.History_Waiter_WorlkQuickly;

    private void CustomerDining(bool hasTransition, int seat)
    {
        // In seconds: a tables_num of 10 gives 70, while 18 would give 126 and is held to 120.
        mealLeft = IsInHurry() ? QuickDiningTime : Math.Min(DiningTimeOfEachSeat * Cafe.tables_num, DiningTime);
        if (hasTransition)
        {
            Act("putPlateDown");
        }
        else
        {
            // Seat is looked up by seatID, so booking has to come before the lines that place the
            // guest and the dish.
            BookSeat(seat);
            if (plateNo == 0) plateNo = Dishes.GetRandomFoodTypeToPlateNo((ShopType)Cafe.StoreID);
            mealLeft *= Between(0.5f, 1);
            StandAt(Seat.Spot);
            Cafe.PutPlate(seatID, plateNo);
            Settle();
        }
        RandomMessageOn(CustMessageAction.Seat_start);
    }

    private void Settle()
    {
        isSitting = true;
        Take(pose.Next(FoodType));
    }

    private void CreatCoinsOnTable(bool isShown) => Cafe.AddCoinsOnTable(seatID, CalculateCoins(Orderfood), isShown);

    private void CountMeal()
    {
        mealLeft -= World.Time.Delta;
        // With less than 10 seconds left this turns false, and &= cannot turn it back.
        inRestaurant &= mealLeft >= MakingRoom;
        // The time already runs while the dish is put down, but a guest who has not settled, or is
        // getting up, must not be sent off.
        if (!isSitting) return;
        // Poses stop changing in the last 5 seconds. At 1.2 the guest gets up, and only once, as
        // GetUp clears isSitting.
        if (mealLeft <= GettingUp)
        {
            GetUp();
        }
        else if (mealLeft > LastPose && (poseLeft -= World.Time.Delta) < 0)
        {
            Take(pose.Next(FoodType));
            RandomMessageOn(CustMessageAction.Seat_on);
        }
    }

    private void Take(SeatedPose next, float? pace = null)
    {
        (pose, poseLeft, Body.Speed) = (next, Between(next.Shortest, next.Longest), pace ?? Between(0.5f, 1));
        Act(next.State);
        // The old thing leaves the hands before the new one is taken. A part of the dish that is
        // held is hidden on the plate, and the next pose without it shows it again.
        DesHandObj();
        if (next.Held is { } held) Hold(held == "phone" ? LeftHand : RightHand, held == "kafeibei" ? held + plateNo : held);
        var dish = Cafe.PlateOf(seatID)?.Find("taocha");
        dish?.Find("bei")?.ActiveSelf = next.Held != "kafeibei";
        dish?.Find("xuegao")?.ActiveSelf = next.Held != "xuegao";
    }

    private void GetUp()
    {
        (isSitting, Body.Speed) = (false, 1);
        // The speed is back at 1 by now, or the guest would rise at the pace drawn for the last
        // pose.
        DesHandObj();
        Cafe.PlateOf(seatID)?.Find("taocha")?.Destroy();
        Act("eatOver");
        SlideTo(Spot.Facing(Seat.Beside, Seat.Plate), Sliding);
    }
}

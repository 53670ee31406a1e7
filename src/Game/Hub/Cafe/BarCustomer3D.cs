using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>A guest of the cafe.</summary>
public sealed class BarCustomer3D : Person
{
    private const float PettingDistance = 3.7f;
    private const float PettingTime = 10.167f;

    // From here the guest doesn't hide the cook from the player.
    private static readonly (Vector3, float) bar = (new(-45.6f, 0.55f, 10.3f), 45);
    private static readonly (Vector3, float) street = (new(-40, 0.5f, 35), 90);
    private static readonly Vector3 besideSeat = new(0, 0, 1.8f);

    public int customerID { get; set; }

    /// <summary>1 for somebody who comes to eat.</summary>
    public int customerType { get; set; }

    /// <summary>The seat that the guest has, counted from 1.</summary>
    public int seatID { get; set; }

    /// <summary>The dish that the guest has got.</summary>
    public int plateNo { get; set; } = 3;

    [NotASetting]
    public CustomerState m_state { get; private set; }

    /// <param name="modeId">With <see cref="CustomerState.Seated"/> the seat to take.</param>
    public void PlayCustomerTotalAction(CustomerState state, int modeId = 0)
    {
        StopRoutines();
        m_state = state;
        switch (state)
        {
            case CustomerState.ComeIn:
                GoTo(bar, Order);
                break;
            case CustomerState.Seated:
                GoToSeat(modeId);
                break;
            case CustomerState.Dining:
                Dine();
                break;
            case CustomerState.Leave:
                GoTo(street, Object.Destroy);
                break;
        }
    }

    /// <summary>Walks there and stays.</summary>
    public void SetWalkToPosition(Vector3 place, Vector3 rotation)
    {
        m_state = CustomerState.WalkTo;
        GoTo((place, rotation.Y));
    }

    public void ani_standMode(int mode)
    {
        Body.SetInt("standMode", mode);
        Act("stand");
    }

    /// <summary>Goes to a cat that waits for it, and strokes it for a while.</summary>
    /// <param name="mode">One of the five ways to play.</param>
    public void EventOfPlayWithCat(YardCat3D cat, int mode)
    {
        m_state = CustomerState.PlayWithCat1 + mode - 1;
        var way = (cat.Object.Position - Object.Position) with { Y = 0 };
        targetRx = new Vector3(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
        MoveCustomer(cat.Object.Position, EmptyHanded, PettingDistance, () =>
        {
            if (cat.Alive() is not { actionState: CatState.WaitPlay1 }) return;
            Act("pet");
            // Heads are large: a cat that sits too near makes room.
            cat.StandAt(Object.LocalPosition + (Vector3.Normalize(way) * PettingDistance), targetRx.Y + (ToViewer * 0.6f));
            cat.ShowHearts();
            After(PettingTime, () => Act("stand"));
        });
    }

    private void Order()
    {
        m_state = CustomerState.Order;
        Act("wave");
        customerCyc.ClerkStartWork(this);
    }

    private void GoToSeat(int seat)
    {
        seatID = seat;
        TakeDish(plateNo);
        var (place, yaw) = CustomerCyc3D.SeatAt(seatID);
        GoTo((place + besideSeat, yaw), () => PlayCustomerTotalAction(CustomerState.Dining));
    }

    private void Dine()
    {
        var (place, yaw) = CustomerCyc3D.SeatAt(seatID);
        StandAt(place, yaw);
        DropDish();
        customerCyc.PutDishOnTable(seatID, plateNo);
        Act("eat");
    }
}

public enum CustomerState
{
    None = 0,
    ComeIn = 1,
    Order = 2,
    Seated = 3,
    Dining = 4,
    Leave = 5,
    PlayWithCat1 = 20,
    PlayWithCat2 = 21,
    PlayWithCat3 = 22,
    PlayWithCat4 = 23,
    PlayWithCat5 = 24,
    WalkTo = 50,
}

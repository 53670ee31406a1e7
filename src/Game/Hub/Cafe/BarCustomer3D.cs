using System.Numerics;
using Davo3VScene;

/// <summary>A guest of the cafe.</summary>
public sealed class BarCustomer3D : Walker
{
    private static readonly Vector3 bar = new(-41.7f, 0.55f, 8);
    private static readonly Vector3 door = new(-53.5f, 0.55f, 32);

    public int customerID { get; set; }

    /// <summary>The seat that the guest has, counted from 1.</summary>
    public int seatID { get; set; }

    public CustomerCyc3D customerCyc { get; set; } = null!;

    protected override string Movements => "Models/Guest";

    public void PlayCustomerTotalAction(CustomerState state)
    {
        switch (state)
        {
            case CustomerState.ComeIn:
                Walk(bar, () => customerCyc.TakeOrder(this));
                break;
            case CustomerState.Seated:
                var beside = customerCyc.SeatAt(seatID).Place + new Vector3(0, 0, 1.5f);
                Walk(beside, () => PlayCustomerTotalAction(CustomerState.Dining));
                break;
            case CustomerState.Dining:
                var (place, yaw) = customerCyc.SeatAt(seatID);
                StandAt(place, yaw);
                Act("eat");
                break;
            case CustomerState.Leave:
                Walk(door, Object.Destroy);
                break;
        }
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
}

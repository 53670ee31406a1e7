using Davo3VScene;
using Engine;
using Gloabal;

/// <summary>Somebody of the staff. Their badge on the screen shows how far the work is.</summary>
public sealed class BarClerk3D : Person
{
    /// <summary>Jobs.</summary>
    public const int Waiter = 1, Cook = 2;

    private const float CookingTime = 5;
    private const float CheeringTime = 1.6f;
    private const float Hurried = 5;
    private const int FirstCup = 4, Cups = 3;

    private BarCustomer3D? guest;

    public int clerkID { get; set; }

    public int clerkJob { get; set; }

    /// <summary>The place at the bar; 0 for somebody who works before it.</summary>
    public int location { get; set; }

    public int clerkShape { get; set; }

    [NotASetting]
    public ClerkRate? CookingRate { get; set; }

    /// <summary>Seen while the player helps.</summary>
    [NotASetting]
    public SceneObject? accelerating_animation { get; set; }

    /// <summary>Seen when work is done with the player's help.</summary>
    [NotASetting]
    public SceneObject? accelerated_animation { get; set; }

    /// <summary>Makes what a guest has ordered.</summary>
    public void Clerk2ToWork(BarCustomer3D guest)
    {
        this.guest = guest;
        GoTo(CustomerCyc3D.ClerkPlace(CustomerCyc3D.Machine), () =>
        {
            Act("cook");
            CookingRateStart(CookingTime);
        });
    }

    public void CookingRateStart(float seconds)
    {
        CookingRate?.StartCooking(seconds);
        if (clerkJob == Cook && customerCyc.guiding == GuideType.BeginGame)
        {
            customerCyc.BeginGame_guidingCondition_onOrOff1();
        }
    }

    /// <summary>The player begins or ceases to help.</summary>
    public void SpeedUp(bool isOn)
    {
        Body.Speed = isOn ? Hurried : 1;
        accelerating_animation?.ActiveSelf = isOn;
    }

    /// <param name="accelerated">The player has lent a hand.</param>
    public void CookingOver(bool accelerated)
    {
        if (!accelerated)
        {
            Serve();
            return;
        }
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Waiter_SpeedUp, 1);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Waiter_WorlkQuickly, clerkID.ToString(), 1);
        accelerated_animation?.ActiveSelf = true;
        Face(ToViewer);
        Act("cheer");
        After(CheeringTime, () =>
        {
            accelerated_animation?.ActiveSelf = false;
            Serve();
        });
    }

    private void Serve()
    {
        if (guest.Alive() is not { } served) return;
        int plateNo = FirstCup + World.Random.Next(Cups);
        TakeDish(plateNo);
        GoTo(CustomerCyc3D.ClerkPlace(CustomerCyc3D.Serving), () =>
        {
            DropDish();
            Run(customerCyc.CookingOver(served, plateNo));
            GoTo(CustomerCyc3D.ClerkPlace(CustomerCyc3D.Waiting));
        });
    }
}

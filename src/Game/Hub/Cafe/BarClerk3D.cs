using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>Somebody of the staff. A cook's badge on the screen shows how far a dish is.</summary>
public sealed class BarClerk3D : Walker
{
    private const float CookingTime = 5;

    private static readonly Vector3 machine = new(-41.3f, 0.55f, 16.6f);
    private static readonly Vector3 counter = new(-39.7f, 0.55f, 14.7f);

    private BarCustomer3D? guest;

    public CustomerCyc3D customerCyc { get; set; } = null!;

    [NotASetting]
    public ClerkRate? CookingRate { get; set; }

    protected override string Movements => "Models/Guest";

    /// <summary>Makes what a guest has ordered.</summary>
    public void Cook(BarCustomer3D guest)
    {
        this.guest = guest;
        Walk(machine, () =>
        {
            Object.LocalAngles = Vector3.Zero;
            Act("cook");
            CookingRateStart(CookingTime);
        });
    }

    public void CookingRateStart(float seconds)
    {
        CookingRate?.StartCooking(seconds);
        customerCyc.BeginGame_guidingCondition_onOrOff1();
    }

    /// <param name="accelerated">The player has lent a hand.</param>
    public void CookingOver(bool accelerated)
    {
        Walk(counter, () =>
        {
            Object.LocalAngles = new Vector3(0, 180, 0);
            if (accelerated) Act("cheer");
        });
        if (guest.Alive() is { } served)
        {
            customerCyc.CookingOver(served);
        }
    }

    protected override void LateTick() => CookingRate.Alive()?.Advance();
}

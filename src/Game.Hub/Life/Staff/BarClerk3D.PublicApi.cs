using System.Collections;
using Engine;

public sealed partial class BarClerk3D
{
    /// <summary>What the clerk at the door does at present: greeting, which includes a tour of the shop, or calling guests in.</summary>
    public ClerkState n_state => clerkJob != Waiter ? ClerkState.None
        : m_state == ClerkState.AttractCustomer ? ClerkState.AttractCustomer
        : ClerkState.Welcome;

    [PublicAPI]
    public void RandomMessageOn()
    {
        if (customerCyc is { messageOn: true } cafe)
            cafe.RandomCustomerMessageOn(clerkID);
    }

    /// <summary>Lets the clerk hurry for some seconds.</summary>
    [PublicAPI]
    public IEnumerator PersonSpeedUP(float time)
    {
        Body.Speed = Hurried;
        yield return Wait.Seconds(time);
        if (Body.Speed == Hurried)
            Body.Speed = 1;
    }

    /// <summary>Shows the badge as busy. This and the method below change only its look.</summary>
    [PublicAPI]
    public void CookingRateOn() => CookingRate?.PanelOnClerkRateMode(ClerkRate.ClerkRateMode.RateOn);

    [PublicAPI]
    public void CookingRateHide() => CookingRate?.PanelOnClerkRateMode(ClerkRate.ClerkRateMode.RateOff);
}

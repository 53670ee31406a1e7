using Engine;

/// <summary>Lets the badge of a clerk run for as long as the clerk is there, also while the badge is hidden.</summary>
public sealed class ClerkRateUpdate : Component
{
    public void RateUpdate() => Get<BarClerk3D>()?.CookingRate?.ClerkRateUpdate();

    protected override void Tick() => RateUpdate();
}

using Engine;

public sealed partial class CookingRate
{
    [PublicAPI]
    public void SpeedUp(float time) => cookingSecond += time;

    [PublicAPI]
    public void PanelOnState(bool isOn) => panel.ActiveSelf = isOn;

    [PublicAPI]
    public void SetClick1() => OnTap(clerk => clerk.ClickAttractCustomer_SpeedUp());

    [PublicAPI]
    public void SetClick2() => OnTap(clerk => clerk.ClickCooking_SpeedUp());

    [PublicAPI]
    private void OnTap(Action<BarClerk3D> hurry) => panel.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
    {
        if (Clerk is not { } clerk)
            return;

        hurry(clerk);
        Object.Need<Particles>("speedUP_ani").Play();
    };
}

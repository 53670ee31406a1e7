/*
 * Passes on further animator events: leaving works even mid-blend, but hands are emptied only once
 * poses have settled.
 */
using Davo3VScene;

public sealed partial class CustomerAni
{
    [PublicAPI]
    public void LeaveSeat() => LeaveSeat_end();

    [PublicAPI]
    public void DesPhone() => SettledGuest?.DesHandObj();

    [PublicAPI]
    public void DesSpoon() => SettledGuest?.PutDown(LifeSound.Spoon);

    [PublicAPI]
    public void DesPopsicle() => SettledGuest?.DesHandObj();
}

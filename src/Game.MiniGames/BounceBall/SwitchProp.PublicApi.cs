/*
 * Flips the lock picture's IsOn, leaving isLock and CanHit alone.
 */
namespace BounceBallScene;

public sealed partial class SwitchProp
{
    [PublicAPI]
    public void ChangeShowState() => Lock.IsOn = !Lock.IsOn;
}

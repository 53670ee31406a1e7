/*
 * Flips isLock at each RoundEnd, and Apply copies it to the picture and CanHit together, so they
 * agree.
 */
using Engine;

namespace BounceBallScene;

/// <summary>Locks its square against balls in every second round.</summary>
public sealed partial class SwitchProp : PropBase
{
    private bool isLock;

    private Sprite Lock => obj.Need<Sprite>("prop/0");

    public override void ShowProp()
    {
        // CanDown compares the whole code, so 3 holds like a nail, while 13 may fall.
        if (propType < 10)
            Show("prop", (int)PropType.NAIL);

        Show("prop/0", 32);
        Show("prop/1", 12);
        Show("prop/2", 22);
        Apply();
    }

    public override void RoundEnd()
    {
        isLock = !isLock;
        Apply();
    }

    private void Apply()
    {
        Lock.Object.ActiveSelf = isLock;
        baseKuai.CanHit = !isLock;
    }
}

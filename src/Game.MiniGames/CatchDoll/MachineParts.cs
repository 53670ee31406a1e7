using System.Collections;
using Engine;

namespace CatchDollScene;

/// <summary>The grab button.</summary>
public sealed class zhua1 : Component, IPointerHandler
{
    public PointerKinds Wants => PointerKinds.Down;

    public void Handle(PointerEvent happening) => ShakingZhuaZi.Instance.OpenClaw();
}

/// <summary>The flap above the machine. It lets new eggs in, and frees the claw when they have settled.</summary>
public sealed class CatchDollTopDoor : Component, IContactHandler
{
    private Routine? cycle;

    public void ContactEntered(in Contact contact)
    {
        // One cycle for a whole pool: a second would free the claw in the middle of a catch.
        if (contact.Other.Collider?.Object.Tag == CatchDollSceneMain.EggTag && cycle is not { IsDone: false })
            cycle = Run(CloseDoor());
    }

    private IEnumerator CloseDoor()
    {
        var box = Get<BoxCollider2D>()!;
        yield return Wait.Seconds(0.2f);
        box.IsOn = false;
        yield return Wait.Seconds(3);
        box.IsOn = CatchDollSceneMain.Instance.canClaw = true;
    }
}

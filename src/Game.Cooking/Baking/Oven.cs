using System.Collections;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>The oven with its door. The cake's rising and browning is a timeline, whose clock is the baking time.</summary>
public sealed class Oven : Component
{
    private const float TouchesReturn = 2, JustRight = 4, GivesUp = 6;

    private bool isBaking;

    public Timeline Cake { get; set; } = null!;

    /// <summary>Lies in front of the cake inside, so it is off while the door stands open after a bake.</summary>
    public Collider2D ovenCollider { get; set; } = null!;

    public bool OvenIsOpen { get; private set; }

    public float Seconds => Cake.Time;

    public void Open() => SetDoor(open: true);

    public void Close() => SetDoor(open: false);

    public void StopBaking() => isBaking = false;

    /// <summary>Bakes until the player touches the oven. A second bake adds to the first; a led player's cake never burns.</summary>
    public IEnumerator bake(DessertKitchen kitchen)
    {
        var light = Object.Need("光");
        var steam = Object.Need<Particles>("蒸汽");
        kitchen.TouchOff = isBaking = true;
        yield return Wait.Seconds(0.3f);
        Close();
        yield return Wait.Seconds(0.2f);
        if (Seconds < GivesUp)
            Cake.Play();

        light.ActiveSelf = true;
        kitchen.StartLoop("Batter");
        yield return Wait.Until(() => Seconds > TouchesReturn);
        kitchen.TouchOff = false;
        steam.Play();

        while (isBaking && Seconds <= GivesUp)
        {
            if (kitchen.Help.CompelHelp && Seconds > JustRight)
                Cake.Pause();

            yield return null;
        }

        kitchen.StopLoop();
        Cake.Pause();
        steam.Stop();
        light.ActiveSelf = ovenCollider.IsOn = isBaking = false;
        Open();
    }

    private void SetDoor(bool open)
    {
        if (open == OvenIsOpen)
            return;

        OvenIsOpen = open;
        Get<Timeline>()!.Play(open ? "open" : "close");
        AudioComponent.PlayClipAtPoint(open ? "Oven_Open" : "Oven_Close");
    }
}

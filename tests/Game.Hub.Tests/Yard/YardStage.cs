/*
 * Gives the yard's tests short ways to the player's data, the camera, the ground and the clock.
 * The data properties ask the game's proxies at each call, so they belong to whichever stage is
 * up. Tapping builds on looking: the camera is moved first, then the tap goes to the thing.
 */
using Davo3VScene;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Shortcuts of the yard's tests.</summary>
internal static class YardStage
{
    public static BagProxy Bag => ProxyCollection.bagProxy;

    public static OwnedFishingData Pond => ProxyCollection.GetFacade().InstanceProxy<OwnedFishingDataProxy>().data;

    public static OwnedPlantData Box => ProxyCollection.GetFacade().InstanceProxy<OwnedPlantDataProxy>().data;

    /// <summary>
    /// Adds up the counts of the stacks, not the number of stacks: 3 of one material and 4 of
    /// another give 7.
    /// </summary>
    public static long Materials => Bag.data.ownedCookingMaterial.datas.Sum(material => material.count);

    public static void LookAt(this HubStage hub, float x)
    {
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, x);
        hub.World.Advance(0.2);
    }

    public static void TapInYard(this HubStage hub, string thing)
    {
        // Find must succeed here, since its position steers the camera; a wrong name fails on this
        // line rather than at the tap.
        hub.LookAt(hub.World.Find("ground/" + thing)!.Position.X);
        hub.TapWorld("ground/" + thing, 0.7);
    }

    /// <summary>Sets the machine's clock to a second of the game's.</summary>
    public static void SetClock(long second) =>
        ((ManualClock)World.Current.Time.Host).Now += TimeSpan.FromSeconds(second - KVX.Rule.Time.current);

    /// <summary>Lets time pass, and the timers notice.</summary>
    public static void Pass(this HubStage hub, double seconds)
    {
        hub.Clock.Pass(seconds);
        hub.World.Advance(1.1);
    }
}

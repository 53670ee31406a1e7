using Dialog3D;
using Engine;
using Gloabal;

namespace Gallery;

/// <summary>When the hub looks different: in the evening, and after the last main task.</summary>
public static class HubSamples
{
    private const int Dinner = 20;

    /// <summary>Before the hub opens: the street has had all that it asked for.</summary>
    public static void FinishTasks()
    {
        KVX.Rule.Task.UnlockShopTask();
        ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
    }

    /// <summary>Before the hub opens: it is evening, and the lamps are lit.</summary>
    public static void Evening()
    {
        var clock = (ManualClock)World.Current.Time.Host;
        clock.Now = clock.Now.Date.AddHours(Dinner);
    }
}

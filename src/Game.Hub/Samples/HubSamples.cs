using Engine;

namespace Gallery;

/// <summary>The hours at which the hub looks different.</summary>
public static class HubSamples
{
    private const int Dinner = 20;

    /// <summary>Before the hub opens: it is evening, and the lamps are lit.</summary>
    public static void Evening()
    {
        var clock = (ManualClock)World.Current.Time.Host;
        clock.Now = clock.Now.Date.AddHours(Dinner);
    }
}

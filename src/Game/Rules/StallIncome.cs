using CookingScene;
using Engine;
using Gloabal;

namespace KVX.Rule;

/// <summary>What the player's stall in the tower earns by itself, and whether it can still be left for a better one.</summary>
public static class StallIncome
{
    private static readonly PerWorld<StallMatchSourceDataProxy> floors = new(() => new(StallMatchSourceDataProxy.NAME, null));

    private static UserProxy User => ProxyCollection.userProxy;

    public static StallMatchSourceDataProxy Floors => floors.Value;

    /// <summary>Seconds after which a stall that nobody looks after stops earning.</summary>
    public static int LongestEarning => (User.data != null && User.isVip ? 8 : 4) * Time.TIME_ONE_HOUR;

    /// <summary>
    /// The gold that a floor brings in an hour. It grows with the player's shop, as its prices do: whoever climbs slowly would soon find
    /// nothing in it.
    /// </summary>
    public static int PerHour(StallMatchSourceInfo floor) => (int)Math.Max(floor.inCome, Task.ReadAmount(floor.growing, digits: 3));
}
